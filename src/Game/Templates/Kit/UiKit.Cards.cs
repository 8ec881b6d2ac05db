/*
 * Builds card controls by nesting panels, masks, light and text from the rest of the kit. The
 * public reward variants choose a text preset and a size and share CreateRewardCard, which derives
 * its proportions from the preset. Reward and unit cards return an object that keeps references to
 * their changeable parts: VisibleIn and HiddenIn tie some parts to a state, and the OnState
 * callback repaints others. The product card has no state and adjusts to its sibling rank instead.
 * Light and patterns that must end at the card's edge go inside CardMask.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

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

    /// <summary>
    /// The preset's size of 64 also drives the layout in CreateRewardCard: the strip becomes 64 *
    /// 1.3 = 83.2 high, which leaves the picture 330 - 8 - 89.2 = 232.8 of the card's height.
    /// </summary>
    public static RewardCard LargeRewardCard(Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? amountIcon = null) =>
        CreateRewardCard(color, picture, amount, amountIcon, Heading with { Size = 64 }).At(Box(360, 330));

    /// <summary>The back of a reward card that is not revealed yet.</summary>
    public static Control CardBack(Plate color)
    {
        var frame = new Plate(Color.Clear) { Radius = 20, BorderWidth = 5, BorderColor = Color.White.WithAlpha(0.45f) };
        var pattern = Honeycomb(Stretch(), Color.White.WithAlpha(0.14f), tileWidth: 150);
        // The glow is a sibling of the panel because it spans 2.4 times the card, from -0.7 to
        // 1.7, and the mask would cut it off. The rays, 420 wide on a card of 228, need that mask.
        return Group(Box(228, 252),
            Glow(Fraction(-0.7f, -0.7f, 1.7f, 1.7f), color.Top),
            Panel(CardSurface(color), Stretch(),
                CardMask().Has(pattern, Rays(Box(420, 420), Color.White, 0.4f)),
                Decoration(frame, Stretch(16)),
                Decoration(Ornaments.Hexagon(color), Box(132, 146)).Has(Text(Title, Stretch(), "?"))));
    }

    public static UnitCard UnitCard(Plate rarity, ImageSlot picture, LabelSlot name, LabelSlot level)
    {
        // Measured up from the bottom edge, the token bar takes 20 to 56 and the name 61 to 107,
        // so the picture's bottom inset of 104 ends it about where the name begins. Change the
        // three together.
        var card = new UnitCard
        {
            Background = rarity,
            Button = new Button(),
            Picture = picture.Fit(Stretch(14, 34, 14, 104)),
            Title = name.Fit(Medium, BottomStrip(46, y: 84, margin: 8)),
            Level = level.Fit(Small, Stretch(6, 0, 6, 0)),
            Tokens = ProgressBar(Green).At(BottomStrip(36, y: 38, margin: 14)),
        };
        // Starts without a sprite, because the surface depends on the state and the callback below
        // assigns it.
        var surface = Decoration(null, Stretch());
        // The "Up" and "Lock" pictures can share the top right corner because they are tied to
        // different states.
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
                // Uses the plate that the card holds when the callback runs, not the one passed at
                // creation.
                surface.Sprite = CardSurface(isLocked ? Locked : card.Background);
                card.Picture.SetGreyscale(isLocked);
            });
    }

    /// <summary>
    /// The face of a shop item, with room for a price button at the bottom. It fills its parent. The picture and its light grow
    /// with the parent's sibling index.
    /// </summary>
    public static Image ProductCard(Plate color, ImageSlot picture, LabelSlot name, LabelSlot amount)
    {
        var rays = Rays(Top(146).Sized(520, 520), Color.Lerp(color.Top, Color.White, 0.6f), 0.7f, 0.36f);
        var sparkles = Sparkles(Top(136).Sized(280, 150), 6, 46);
        return Panel(CardSurface(color), Stretch(),
                CardMask().Has(rays, Decoration(new Plate(Ink.WithAlpha(0), Ink.WithAlpha(0.4f)) { Radius = 0 },
                    Fraction(0, 0, 1, 0.5f))),
                picture.Fit(Top(140).Sized(264, 190)),
                sparkles,
                name.Fit(Small.On(color) with { Color = Cream }, Top(30).Sized(290, 42)),
                amount.Fit(Large with { Size = 50 }, Bottom(132).Sized(290, 66)))
            .With(new SiblingRank(rank =>
            {
                // The square root makes low ranks grow faster: rank 0.25 gives 0.7 + 0.36 * 0.5 =
                // 0.88, where a linear step would give 0.79. A negative rank would make the root
                // NaN.
                picture.Image.Scaled(float.Lerp(0.7f, 1.06f, MathF.Sqrt(rank)));
                rays.Scaled(float.Lerp(0.75f, 1.2f, rank));
                // Rank 0 leaves two sparkles active, rank 0.3 gives a limit of 3.2 and thus four,
                // and rank 1 shows the six made above. Anything else added to this group would be
                // counted and switched too.
                foreach (var (i, sparkle) in sparkles.Object.Children.Index()) sparkle.SetActive(i < 2 + rank * 4);
            }));
    }

    /// <summary>Small text on a dark, translucent plate, so that coloured words are readable on any card.</summary>
    public static Image Plaque(Place place, LabelSlot text) =>
        Decoration(new Plate(Ink.WithAlpha(0.72f)) { Radius = 22 }, place).Has(text.Fit(Small, Stretch(8)));

    private static RewardCard CreateRewardCard(
        Plate color, ImageSlot picture, LabelSlot amount, ImageSlot? icon, TextPreset preset)
    {
        // The strip and the picture's bottom inset both follow from the text size, so the picture
        // ends 6 above the strip with any preset.
        var stripHeight = preset.Size * 1.3f;
        var pictureArea = Stretch(18, 8, 18, stripHeight + 6);
        var stripArea = BottomStrip(stripHeight, y: stripHeight / 2);
        var surface = Panel(color, Stretch());
        var strip = Decoration(new Plate(Color.White) { Radius = 0 }, stripArea);
        // Presets larger than Large get the stronger rays. RewardCard passes Large itself and so
        // stays at 0.2.
        var light = Rays(Box(preset.Size * 7.5f, preset.Size * 7.5f), Color.White, 0.42f, preset.Size > Large.Size ? 0.5f : 0.2f);

        var card = new RewardCard { Background = color, Picture = picture.Fit(pictureArea), Amount = amount.Label };
        // The parts for Ready that come before the surface reach beyond it, so they show as a rim
        // around the card. The strip has square corners and relies on the mask to follow the
        // card's rounding.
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
                // States other than Taken and Ready, such as Locked, fall back to the card's own
                // plate. The strip and the amount take their colours from this result.
                var shown = isTaken ? TakenSurface : state == RewardState.Ready ? Gold : card.Background;
                surface.Sprite = CardSurface(shown);
                strip.Color = shown.Shade(0.8f).WithAlpha(0.62f);
                // A white tint leaves the picture unchanged, which undoes the faded look when a
                // card leaves Taken.
                card.Picture.Color = isTaken ? Color.Hex("#B0B8D880") : Color.White;
                card.Amount.Styled(preset.On(shown) with { Color = isTaken ? Muted : Color.White });
            });
    }
}
