using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;

namespace Skirmish.Templates.Kit;

// Cards of rewards, units and products.
public static partial class UiKit
{
    /// <summary><paramref name="amountIcon"/> is shown before the amount, such as "Token" on the card of a unit.</summary>
    public static RewardCard RewardCard(Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? amountIcon = null) =>
        CreateRewardCard(color, picture, amount, amountIcon, Large).At(Box(228, 252));

    /// <summary>The wide, low reward card of lists.</summary>
    public static RewardCard ListRewardCard(Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? amountIcon = null) =>
        CreateRewardCard(color, picture, amount, amountIcon, Medium).At(Box(236, 176));

    public static RewardCard LargeRewardCard(Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? amountIcon = null) =>
        CreateRewardCard(color, picture, amount, amountIcon, Heading with { Size = 64 }).At(Box(360, 330));

    public static UnitCard UnitCard(Plate rarity, ImageSlot picture, LabelSlot name, LabelSlot level)
    {
        var card = new UnitCard
        {
            Background = rarity,
            Button = new Button(),
            Picture = picture.Fit(Stretch(14, 34, 14, 104)),
            Title = name.Fit(Medium, BottomStrip(46, y: 84, margin: 8)),
            Level = level.Fit(Small, Stretch(6, 0, 6, 0)),
            Tokens = ProgressBar(Green).At(BottomStrip(36, y: 38, margin: 14)),
        };
        var surface = Decoration(null, Stretch());
        return card.At(Box(228, 300)).With(card.Button).Has(
                surface.Has(CardMask().Has(Rays(Top(112).Sized(340, 340), Color.White, 0.42f, rayOpacity: 0.2f))),
                card.Picture,
                Decoration(Pill, TopLeft(58, 26).Sized(108, 40)).Has(card.Level).HiddenIn(UnitCardState.Locked),
                card.Title,
                card.Tokens,
                Art("Up", TopRight(26, 28).Sized(56, 62)).With(TimelinePresets.Pulse().PlayOnEnable())
                    .VisibleIn(UnitCardState.Upgradable),
                Art("Lock", TopRight(26, 28).Sized(62, 62)).VisibleIn(UnitCardState.Locked),
                HoverHighlight())
            .OnState((UnitCardState state) =>
            {
                var isLocked = state == UnitCardState.Locked;
                surface.Sprite = CardSurface(isLocked ? Locked : card.Background);
                card.Picture.SetGreyscale(isLocked);
            });
    }

    /// <summary>A shop item. The picture and its light grow with <paramref name="tier"/>, from 0 to 2.</summary>
    public static Image ProductCard(Plate color, ImageSlot picture, LabelSlot amount, Button price, int tier = 0) =>
        Panel(CardSurface(color), Box(318, 312),
            CardMask().Has(
                Rays(Top(100).Sized(460, 460), Color.Lerp(color.Top, Color.White, 0.6f),
                    0.45f + tier * 0.12f, 0.12f + tier * 0.12f),
                Decoration(new Plate(Ink.WithAlpha(0), Ink.WithAlpha(0.4f)) { Radius = 0 }, Fraction(0, 0, 1, 0.5f))),
            picture.Fit(Top(92 - tier * 5).Sized(170 + tier * 58, 128 + tier * 26)),
            Sparkles(Top(90).Sized(270, 140), 2 + tier, 46),
            amount.Fit(Large, Bottom(130).Sized(290, 64)),
            price.At(Bottom(56)).WithWidth(286));

    private static RewardCard CreateRewardCard(
        Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? icon, TextPreset preset)
    {
        var stripHeight = preset.Size * 1.3f;
        var pictureArea = Stretch(18, 8, 18, stripHeight + 6);
        var stripArea = BottomStrip(stripHeight, y: stripHeight / 2);
        var (surface, strip) = (Panel(color, Stretch()), Decoration(new Plate(Color.White) { Radius = 0 }, stripArea));
        var light = Rays(Box(preset.Size * 7.5f, preset.Size * 7.5f), Color.White, 0.42f, preset.Size > Large.Size ? 0.5f : 0.2f);

        var card = new RewardCard { Background = color, Picture = picture.Fit(pictureArea), Amount = amount.Label };
        return card.Has(
                Glow(Fraction(-0.5f, -0.55f, 1.5f, 1.55f), WarmLight).VisibleIn(RewardState.Ready),
                Decoration(new Plate(Color.White) { Radius = 40 }, Stretch(-10)).VisibleIn(RewardState.Ready),
                surface.Has(CardMask().Has(Group(pictureArea, light).HiddenIn(RewardState.Taken), strip)),
                card.Picture,
                Group(Stretch(8, 0, 8, 6), Amount(icon, amount, preset).At(stripArea)),
                Group(pictureArea, Art("Check", Box(104, 96))).VisibleIn(RewardState.Taken),
                Art("Lock", TopRight(12, 16).Sized(62, 62)).VisibleIn(RewardState.Locked),
                Group(Stretch(), Sparkles(pictureArea, 3, 44), Badge()).VisibleIn(RewardState.Ready))
            .OnState((RewardState state) =>
            {
                var isTaken = state == RewardState.Taken;
                var shown = isTaken ? TakenSurface : state == RewardState.Ready ? Gold : card.Background;
                surface.Sprite = CardSurface(shown);
                strip.Color = shown.Shade(0.8f).WithAlpha(0.62f);
                card.Picture.Color = isTaken ? Color.Hex("#B0B8D880") : Color.White;
                card.Amount.Styled(preset.On(shown) with { Color = isTaken ? Muted : Color.White });
            });
    }
}
