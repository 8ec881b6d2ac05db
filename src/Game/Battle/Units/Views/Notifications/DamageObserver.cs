/*
 * Turns published damage into popups. OnStarted subscribes to the damage source on the same object
 * until destruction, and Show picks the popup by damage type, then the text. The choice reaches
 * the base class through currentPopupName, which PopupName returns, so it must be set before Spawn
 * is called.
 */
using System.Globalization;
using Skirmish.Battle.Units.Damage;
using Skirmish.Publisher;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Shows a popup for each damage that the object takes.</summary>
public sealed class DamageObserver : BaseNotificationBehaviour
{
    private const string CRITICAL_DAMAGE_TEXT = "CriticalDamagePopupText", BURNING_DAMAGE_TEXT = "BurningDamagePopupText";

    // Cached, because a large battle shows several hits in every frame.
    private static readonly string[] lossTexts =
        [.. Enumerable.Range(0, 100).Select(loss => (-loss).ToString(CultureInfo.InvariantCulture))];

    /// <summary>
    /// Starts as the simple popup, so that is the one the base class preloads.
    /// </summary>
    private string currentPopupName = SIMPLE_DAMAGE_TEXT;

    protected override string PopupName => currentPopupName;

    protected override void OnStarted()
    {
        base.OnStarted();
        GetComponent<IObservable<DamageData>>()?.Subscribe(Show).UntilDestroyed(this);
    }

    private void Show(DamageData data)
    {
        currentPopupName = data.Damage switch
        {
            CriticalDamage => CRITICAL_DAMAGE_TEXT,
            BurningConcreteDamage => BURNING_DAMAGE_TEXT,
            _ => SIMPLE_DAMAGE_TEXT,
        };
        // Losses are negative: -37 uses entry 37, which holds "-37". Values from -100 downwards
        // and positive ones are formatted anew. Blocks and misses show a localized text instead of
        // a number.
        Spawn(data.Damage switch
        {
            BlockDamage => TarnWrapper.LocalizationManager.GetLocalizedString(NOTIFICATION_BLOCK_DAMAGE),
            MissDamage => TarnWrapper.LocalizationManager.GetLocalizedString(NOTIFICATION_BLOCK_MISS),
            _ when data.Value <= 0 && -data.Value < lossTexts.Length => lossTexts[-data.Value],
            _ => data.Value.ToString(CultureInfo.InvariantCulture),
        });
    }
}
