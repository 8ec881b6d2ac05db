using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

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
    public static HealthBalanceBar HealthBalance(float playerShare = 0.5f)
    {
        var bar = new HealthBalanceBar
        {
            fill = Decoration(Blue with { Radius = 14, ShadowOpacity = 0 }, Stretch()),
            marker = Art("Swords", Center().Sized(84, 84)),
        };
        bar.fill.FillMode = FillMode.Bar;
        bar.Show(playerShare, 1 - playerShare);
        return bar.At(Stretch()).Has(Panel(ProgressTrack, Stretch(-4)),
            Decoration(Red with { Radius = 14, ShadowOpacity = 0 }, Stretch()), bar.fill, bar.marker);
    }

    /// <summary>
    /// A unit in the fight: its picture, health and ability, which the whole card triggers. It follows a view around it with the
    /// rarities and the states <c>Active</c> (gold and raised), <c>Idle</c> (cooling down), <c>Disabled</c> (no ability) and
    /// <c>Dead</c>.
    /// </summary>
    /// <param name="cooldown">Covers the card as far as it is filled.</param>
    /// <param name="caption">The seconds of the cooldown, or a word for a dead unit.</param>
    public static Button UnitAbilityCard(ImageSlot unit, Control ability, Image cooldown, LabelSlot caption, ProgressBar health)
    {
        cooldown.Sprite = new Plate(Ink.WithAlpha(0.62f)) { Radius = 26 };
        cooldown.FillMode = FillMode.Clockwise;
        return new Button().At(Box(162, 214)).Has(
            Group(Stretch(), Glow(Stretch(-70), WarmLight), Decoration(new Plate(Color.White) { Radius = 36 }, Stretch(-8)))
                .VisibleIn(StateRole.Active),
            Decoration(null, Stretch()).OnRarity((surface, color) => surface.Sprite = CardSurface(color)),
            Decoration(CardSurface(Gold), Stretch()).VisibleIn(StateRole.Active),
            Decoration(CardSurface(Locked), Stretch()).VisibleIn(StateRole.Dead),
            CardMask().Has(Rays(Center(0, 14).Sized(300, 300), Color.White, 0.5f, 0.25f)),
            unit.Fit(Stretch(4, 34, 4, 34)).GreyIn(StateRole.Dead).ColorIn((StateRole.Dead, Color.Hex("#8890B0"))),
            cooldown.At(Stretch(4, 4, 4, 8)).VisibleIn(StateRole.Idle),
            caption.Fit(Heading with { Size = 64 }, Center(0, 12).Sized(150, 90)).VisibleIn(StateRole.Idle, StateRole.Dead),
            health.At(BottomStrip(30, y: 30, margin: 10)).HiddenIn(StateRole.Dead),
            ability.VisibleIn(StateRole.Idle, StateRole.Active).OnState((Control part, StateRole state) =>
                part.At(state == StateRole.Active ? TopLeft(81, 2).Sized(96, 96) : TopLeft(32, 22).Sized(68, 68)),
                StateRole.Idle, StateRole.Active),
            HoverHighlight());
    }

    /// <summary>
    /// The button for the next fight. Its nested view is gold with a level while <c>Idle</c>. Before a grand squad it is red with
    /// skulls, in the state <c>Dead</c>.
    /// </summary>
    /// <param name="bossText">Two lines, shown before a grand squad.</param>
    public static Button NextSquadButton(LabelSlot text, LabelSlot level, LabelSlot bossText, float width)
    {
        const float height = 168, lip = 15;
        return CustomButton(Gold, width, height,
            text.Fit(Heading.On(Gold) with { Size = 64 }, Stretch(32, 4, 32, 62)),
            View(Stretch(),
                    Amount("Swords", level, Large.On(Gold)).At(Stretch(32, 78, 32, 8)).VisibleIn(StateRole.Idle),
                    Decoration(ButtonSurface(Red, height, lip), Stretch(0, -lip / 2, 0, -lip)).Has(
                        BossBadge(112).At(Left(92, 4)), BossBadge(112).At(Right(92, 4)),
                        bossText.Fit(Heading.On(Red), Stretch(156, 4, 156, 14))).VisibleIn(StateRole.Dead))
                .WithStates(StateRole.Idle, StateRole.Dead).As(InnerComponentRole.ActionButton),
            HoverHighlight());
    }

    /// <summary>
    /// A chest that a level unlocks. The whole panel is a button. It follows the view around it: gold with
    /// <paramref name="claim"/> while <c>Active</c>, otherwise with the progress towards the level.
    /// </summary>
    public static Button LevelChestPanel(
        ImageSlot chest, LabelSlot requirement, ProgressBar progress, LabelSlot claim, float width)
    {
        const float height = 168, lip = 15;
        return CustomButton(Purple, width, height,
            Decoration(ButtonSurface(Gold, height, lip), Stretch(0, -lip / 2, 0, -lip)).VisibleIn(StateRole.Active),
            CardLight(PinkLight), chest.Fit(Left(104, 6).Sized(176, 156)),
            requirement.Fit(Large.On(Purple), Stretch(206, 16, 24, 84)).AlignLeft().HiddenIn(StateRole.Active),
            progress.At(Stretch(206, 84, 32, 22)).HiddenIn(StateRole.Active),
            claim.Fit(Title.On(Gold), Stretch(206, 16, 24, 24)).VisibleIn(StateRole.Active), HoverHighlight());
    }

    /// <summary>
    /// A unit that can be placed on the field. It follows a view around it with the rarities and the states <c>Idle</c> and
    /// <c>Selected</c> (a green rim and a check).
    /// </summary>
    /// <param name="type">The symbol of the unit's type.</param>
    /// <param name="caption">Shown while the unit is selected.</param>
    public static Button SquadCard(ImageSlot unit, ImageSlot type, LabelSlot level, LabelSlot power, LabelSlot caption) =>
        new Button().At(Box(186, 240)).Has(
            Decoration(null, Stretch()).OnRarity((surface, color) => surface.Sprite = CardSurface(color)),
            CardMask().Has(Rays(Top(104).Sized(320, 320), Color.White, 0.42f, rayOpacity: 0.25f),
                Decoration(new Plate(Ink.WithAlpha(0.5f)) { Radius = 0 }, BottomStrip(62, y: 30))),
            unit.Fit(Stretch(2, 20, 2, 64)),
            type.Fit(BottomLeft(28, 84).Sized(48, 40)).HiddenIn(StateRole.Selected),
            Decoration(Pill, TopLeft(48, 20).Sized(92, 42)).Has(level.Fit(Small, Stretch(6, 0, 6, 0))),
            Amount("Power", power, Medium).At(Bottom(38).Sized(176, 56)),
            Group(Stretch(),
                Decoration(new Plate(Color.Clear) { Radius = 32, BorderWidth = 8, BorderColor = Positive }, Stretch(-2)),
                Decoration(Pill, BottomStrip(42, y: 86, margin: 14)).Has(caption.Fit(Small, Stretch(6, 0, 6, 0))),
                Art("Check", TopRight(26, 24).Sized(76, 70))).VisibleIn(StateRole.Selected),
            HoverHighlight());

    /// <summary>
    /// A switch of the HUD, such as "AUTO". It follows the view around it: green while <c>Active</c>, with a lock while
    /// <c>Unavailable</c>.
    /// </summary>
    public static Button HudToggle(string icon, LabelSlot text)
    {
        const float height = 124, lip = 11;
        return CustomButton(Grey, 148, height,
            Decoration(ButtonSurface(Green, height, lip), Stretch(0, -lip / 2, 0, -lip)).VisibleIn(StateRole.Active),
            EmbossedIcon(Grey, icon).At(Top(42).Sized(66, 66)), text.Fit(Medium.On(Grey), Bottom(24).Sized(140, 44)),
            Art("Lock", TopRight(12, 12).Sized(52, 52)).VisibleIn(StateRole.Unavailable), HoverHighlight());
    }

    /// <summary>Light behind the picture at a button's left end.</summary>
    public static Control CardLight(Color color) =>
        new Mask { Radius = 40 }.At(Stretch(5, -2, 5, -5)).Has(Rays(Left(104).Sized(420, 420), color, 0.5f, 0.4f));
}
