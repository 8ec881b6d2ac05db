/*
 * Raises a localized popup text above a unit: each sealed class supplies only its localization
 * key, which Render looks up at every call before it anchors the popup to the unit's header.
 */
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Publisher;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.AutoBattle.Views;

/// <summary>The text above a unit that has averted a hit.</summary>
public abstract class AvertedHitView(string text) : Component
{
    public NotificationPopupText popup = null!;

    public void Render(VehicleView unit) =>
        popup.Initialize(TarnWrapper.LocalizationManager.GetLocalizedString(text), unit.header.Transform);
}

public sealed class DodgeEffectView() : AvertedHitView("auto_battler_dodge");

public sealed class BlockDamageView() : AvertedHitView(NOTIFICATION_BLOCK_DAMAGE);
