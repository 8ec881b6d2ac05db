/*
 * Builds the HUD of a running fight, the ability card that the HUD repeats for its units, and the
 * pause dialog. Core gives its UnitsView an empty row and the card's prefab, and Card wires one
 * such card to the fields of its view. Labels carry roles instead of fixed texts, so that the view
 * classes can find and fill them. Cancel and the space key are bound both to the HUD's pause
 * button and to the dialog's continue button, so the input that asks for a pause also ends it.
 */
using Skirmish.Engine.Input;
using Skirmish.Framework.Haptics;
using Skirmish.Templates.Kit;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The HUD of the fight, which keeps to the corners of a wide window, and the pause.</summary>
internal static class FightScreens
{
    /// <summary>
    /// Names both the template of the card below and the prefab that Core gives to UnitsView.
    /// </summary>
    private const string CardKey = "Items/AutoBattlerCoreUnitView";

    [Template("Layouts/CoreAutoBattlerLayout")]
    private static void Core(CoreAutoBattlerLayout screen)
    {
        (screen.openAudioKey, screen.closeAudioKey) = ("", "");
        // Created before the tree because UnitsView and the tree must hold the same row.
        // KeepsChildSizes leaves the cards at their own 162 by 214; six of them with five gaps of
        // 14 take 1042 of the 1060 units.
        var cards = new Row { Spacing = 14, KeepsChildSizes = true }.At(Bottom(150).Sized(1060, 220).AtWindow())
            .Wide(Bottom(112).Sized(1060, 220).AtWindow(), 0.84f);
        screen.unitsView = new UnitsView
        {
            container = cards,
            prefab = Host.Current.Assets.Get<AutoBattlerCoreUnitView>(CardKey),
        };
        // The health balance is assigned to the screen's field inside the argument list, so the
        // bar in the tree is the one that the layout updates. Both power texts have the same role,
        // so only their order tells them apart: the first goes with Icon1 and the second with
        // Icon2.
        screen.component = screen.At(Stretch()).With(screen.unitsView, new Toolbar()).AsView(
            VersusBar(Text().As(TextRole.Level),
                EmptyImage().As(ImageRole.Icon1), Text().As(TextRole.CombatPower),
                EmptyImage().As(ImageRole.Icon2), Text().As(TextRole.CombatPower), screen.progressBar = HealthBalance())
                .Explained("explain_versus"),
            IconButton(Grey, "Pause", 112).As(ButtonRole.Close).Cancels().OnKey(Key.Space)
                .Explained("explain_pause").At(TopRight(86, 268).AtWindow()).Wide(TopRight(66, 66).AtWindow(), HudScale),
            cards,
            Toggle("Autorenew", "auto_battler_auto", "explain_auto", () => screen.AutoUseLock).As(InnerComponentRole.Inner1)
                .At(BottomLeft(100, 350).AtWindow()).Wide(BottomRight(190, 72).AtWindow(), HudScale),
            Toggle("FastForward", "auto_battler_double_speed", "explain_double_speed", () => screen.TimeScaleLock)
                .As(InnerComponentRole.Inner2)
                .At(BottomRight(100, 350).AtWindow()).Wide(BottomRight(78, 72).AtWindow(), HudScale));

        // The states belong to the outer view and the action role to the button inside it. Both
        // toggles use the same action role, so the callers give the outer views Inner1 and Inner2
        // to tell them apart. The lock comes as a function, so it is read when it is asked for and
        // not while the HUD is being built.
        static StatefulComponent Toggle(string icon, string text, string explanation, Func<string?> getLock) =>
            View(Box(148, 124), HudToggle(icon, Localize(text)).Explained(explanation, getLock).As(ButtonRole.Action))
                .WithStates(StateRole.Disabled, StateRole.Active, StateRole.Unavailable);
    }

    [Template(CardKey)]
    private static void Card(AutoBattlerCoreUnitView card)
    {
        // The view drives the fill inside the bar, not the bar itself, and keeps the fill's green
        // sprite as the look of full health.
        var health = ProgressBar(Green, 1, height: 30);
        (card.healthProgress, card.fullHealth) = (health.Fill, health.Fill.Sprite!);
        // This second bar never enters the tree. It is built only for the sprite of its fill, the
        // red counterpart of the green one above.
        card.lowHealth = ProgressBar(Red).Fill.Sprite!;
        card.useAbilityAudio = "ui_tap";
        (card.abilityReadyAudio, card.abilityReadyHaptic) = ("bonus_collected", HapticPreset.LightImpact);
        (card.useAbilityHaptic, card.failUseAbilityHaptic) = (HapticPreset.MediumImpact, HapticPreset.Failure);
        // Kept in a variable because it is used twice below: as a part of the card and as an
        // argument of Explained.
        var ability = Group(Box(96, 96), Glow(Stretch(-24), WarmLight).As(ImageRole.Frame),
            EmptyImage(Stretch()).As(ImageRole.Icon)).As(InnerComponentRole.Ability);
        // The key cap shows only in Idle and Active, so a disabled or dead unit shows no key. The
        // explanation is a function that reads the card when called, since the template is built
        // before the card has a unit. The rarity states are a second list beside the four states
        // of the unit.
        card.component = card.At(Box(162, 214)).AsView(UnitAbilityCard(EmptyImage().As(ImageRole.Icon), ability,
                    EmptyImage().As(ImageRole.Cooldown), Text().As(TextRole.Description), health)
                .Has(KeyCap(card.keyText = Text()).At(TopRight(8, 8)).VisibleIn(StateRole.Idle, StateRole.Active))
                .Explained(() => card.Explanation, ability).As(ButtonRole.Action))
            .WithStates(StateRole.Disabled, StateRole.Idle, StateRole.Active, StateRole.Dead).WithStates(RarityStates);
    }

    /// <summary>
    /// Cancel and the space key go to the continue button, not to the red one with the close role,
    /// so backing out of the dialog returns to the fight. The null stands where the idle income
    /// dialog passes its close button, so this dialog has none in its header.
    /// </summary>
    [Template("Layouts/PauseAutoBattlerLayout")]
    private static void Pause(PauseAutoBattlerLayout screen) => screen.component = screen.Overlay().AsView(
        Dialog(Blue, Localize("auto_battler_pause"), null,
            Showcase(Lagoon, Box(ContentWidth, 300), Rays(Box(1300, 1300), Cyan, 0.7f, 0.4f),
                Versus(Center(0, 24).Sized(750, 210), Portrait(Blue, EmptyImage().As(ImageRole.Icon1), 210),
                    Portrait(Red, EmptyImage().As(ImageRole.Icon2), 210)),
                Text(Large, Top(258).Sized(400, 60)).Colored(Cream).As(TextRole.Level)),
            MainButton(Text().As(TextRole.ContinueText)).As(ButtonRole.Continue).Cancels().OnKey(Key.Space)
                .WithWidth(ContentWidth),
            Row(Button(Red, Text().As(TextRole.CloseText)).As(ButtonRole.Close).WithWidth(438),
                Button(Blue, Text().As(TextRole.Restart)).As(ButtonRole.Restart).WithWidth(438))
                .At(Box(ContentWidth, 130))));
}
