using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

public enum AbilityButtonState { Cooldown, Ready, Dead }

// The auto-battle's head bar and unit cards.
public static partial class UiKit
{
    /// <summary>
    /// Both sides with their pictures and combat powers. <paramref name="balance"/> stands between them, below the title.
    /// </summary>
    public static Image VersusBar(LabelSlot title, ImageSlot player, LabelSlot playerPower, ImageSlot enemy, LabelSlot enemyPower,
        Control balance)
    {
        return Panel(BarSurface with { Radius = 44 }, Top(110).Sized(1020, 156).AtWindow(),
                title.Fit(Large, Top(42).Sized(320, 60)),
                Portrait(Blue, player, 164).At(Left(84)), Power(playerPower).At(Left(290, 32)),
                Portrait(Red, enemy, 164).At(Right(84)), Power(enemyPower).At(Right(290, 32)),
                balance.At(BottomStrip(44, 46, margin: 190)))
            .Wide(Top(110 * HudScale).Sized(1240, 156).AtWindow(), HudScale);

        static Row Power(LabelSlot power) => Amount("Power", power, Large).WithWidth(230);
    }

    /// <summary>The share of both sides' health, with crossed swords where they meet.</summary>
    public static Control HealthBalance(float playerShare)
    {
        var fill = Decoration(Blue with { Radius = 14, ShadowOpacity = 0 }, Stretch());
        (fill.FillMode, fill.FillAmount) = (FillMode.Bar, playerShare);
        return Group(Stretch(), Panel(ProgressTrack, Stretch(-4)),
            Decoration(Red with { Radius = 14, ShadowOpacity = 0 }, Stretch()), fill,
            Art("Swords", Anchor(playerShare, 0.5f).Sized(84, 84)));
    }

    /// <summary>
    /// A unit in the fight: its picture, health and ability, which the whole card triggers. A ready card is gold and raised.
    /// </summary>
    /// <param name="cooldown">The remaining part of the cooldown, from 1 to 0.</param>
    public static Button UnitAbilityCard(Plate rarity, ImageSlot unit, ImageSlot ability, float health, AbilityButtonState state,
        float cooldown = 0, string seconds = "")
    {
        var (isReady, isDead) = (state == AbilityButtonState.Ready, state == AbilityButtonState.Dead);
        var surface = isReady ? Gold : isDead ? Locked : rarity;
        var shade = new Image { Sprite = new Plate(Ink.WithAlpha(0.62f)) { Radius = 26 }, FillMode = FillMode.Clockwise };
        shade.FillAmount = cooldown;
        var picture = unit.Fit(Stretch(4, 34, 4, 34));
        var bar = ProgressBar(health < 0.35f ? Red : Green, health, height: 30).At(BottomStrip(30, y: 30, margin: 10));
        var card = new Button().At(Box(162, 214)).Has(
            Group(Stretch(), Glow(Stretch(-70), WarmLight), Decoration(new Plate(Color.White) { Radius = 36 }, Stretch(-8)))
                .Shown(isReady),
            Panel(CardSurface(surface), Stretch(),
                CardMask().Has(Rays(Center(0, 14).Sized(300, 300), Color.White, 0.5f, 0.25f)), picture),
            shade.At(Stretch(4, 4, 4, 8)).Shown(cooldown > 0),
            Text(Heading with { Size = 64 }, Center(0, 12).Sized(150, 90), seconds).Shown(seconds != ""),
            bar.Shown(!isDead),
            Group(isReady ? TopLeft(81, 2) : TopLeft(32, 22), ability.Fit(isReady ? Box(96, 96) : Box(68, 68))).Shown(!isDead),
            HoverHighlight());
        if (isDead) picture.Greyed().Colored(Color.Hex("#8890B0"));
        return card;
    }

    /// <summary>A chest that a level unlocks, with the progress towards it. The whole panel is a button.</summary>
    public static Button LevelChestPanel(ImageSlot chest, LabelSlot requirement, float progress, LabelSlot progressText,
        float width) =>
        CustomButton(Purple, width, 168,
            CardLight(PinkLight), chest.Fit(Left(104, 6).Sized(176, 156)),
            requirement.Fit(Large.On(Purple), Stretch(206, 16, 24, 84)).AlignLeft(),
            ProgressBar(Green, progress, progressText, height: 50).At(Stretch(206, 84, 32, 22)));

    /// <summary>A unit that can be placed on the field. A selected card has a green rim and a check.</summary>
    public static Button SquadCard(Plate rarity, ImageSlot unit, string level, string power, bool isSelected = false)
    {
        var card = new Button().At(Box(186, 240)).Has(
            Panel(CardSurface(rarity), Stretch(),
                CardMask().Has(Rays(Top(104).Sized(320, 320), Color.White, 0.42f, rayOpacity: 0.25f),
                    Decoration(new Plate(Ink.WithAlpha(0.5f)) { Radius = 0 }, BottomStrip(62, y: 30)))),
            unit.Fit(Stretch(2, 20, 2, 64)),
            Decoration(Pill, TopLeft(48, 20).Sized(92, 42)).Has(Text(Small, Stretch(6, 0, 6, 0), level)),
            Amount("Power", power, Medium).At(Bottom(38).Sized(176, 56)));
        if (isSelected)
            card.Has(Decoration(new Plate(Color.Clear) { Radius = 32, BorderWidth = 8, BorderColor = Positive }, Stretch(-2)),
                Art("Check", TopRight(26, 24).Sized(76, 70)));
        return card.Has(HoverHighlight());
    }

    /// <summary>A switch of the HUD, such as "AUTO". It is green while it is on.</summary>
    public static Button HudToggle(string icon, LabelSlot text, bool isOn)
    {
        var color = isOn ? Green : Grey;
        return CustomButton(color, 148, 124,
            EmbossedIcon(color, icon).At(Top(42).Sized(66, 66)), text.Fit(Medium.On(color), Bottom(24).Sized(140, 44)));
    }

    /// <summary>Light behind the picture at a button's left end.</summary>
    public static Control CardLight(Color color) =>
        new Mask { Radius = 40 }.At(Stretch(5, -2, 5, -5)).Has(Rays(Left(104).Sized(420, 420), color, 0.5f, 0.4f));

    private static T Shown<T>(this T part, bool isShown) where T : Control => isShown ? part : part.Inactive();
}
