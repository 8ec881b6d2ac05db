using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle.Vfx;

/// <summary>Floating texts and status icons above squads and buildings.</summary>
internal static class Popups
{
    [Template("Ui/Common/DamagePopupText")]
    private static void Damage(NotificationPopupText popup) => popup.AsPopup(Theme.Medium, Color.White, side: 0.15f, rise: 0.6f);

    [Template("Ui/Common/CriticalDamagePopupText")]
    private static void Critical(NotificationPopupText popup) =>
        popup.AsPopup(Theme.Heading, Palette.Gold, side: 0.2f, rise: 1.1f);

    [Template("Ui/Common/BurningDamagePopupText")]
    private static void Burning(NotificationPopupText popup) =>
        popup.AsPopup(Theme.Medium, Palette.Ember, side: -0.55f, rise: 0.7f);

    [Template("Ui/Common/IncreasePopupText")]
    private static void Increase(NotificationPopupText popup) =>
        popup.AsPopup(Theme.Large, Palette.Heal, side: -0.65f, rise: 0.9f);

    [Template("Effects/StatusIcon.prefab")]
    private static void StatusIcon(IconView icon) => icon.Has(new Sign().Has(
        icon.spriteRenderer = new Image().At(Center().Sized(40, 40)), icon.iconText = Text(Theme.Small, Center(24, -14), "{0}")));

    // Popups start above the power plate. Each kind has its own sideways offset, so that they do not cover each other.
    public static void AsPopup(this NotificationPopupText popup, TextPreset preset, Color color, float side, float rise)
    {
        (popup.animationOffset, popup.color) = (rise, color);
        popup.text = Text(preset, Center().Sized(200, 80)).Has(popup.icon = EmptyImage(Center(-58).Sized(48, 48)));
        popup.Has(popup.sign = new Sign { MinScale = 1 }.At(side, 0.6f, 0).Has(popup.text));
    }
}
