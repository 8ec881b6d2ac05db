using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;

namespace Skirmish.Ui.Screens;

/// <summary>The services that every screen receives with its data.</summary>
public sealed record CommonUiData(
    UiController UiController,
    IDatetimeService DatetimeService,
    IDatetimeSyncService DatetimeSyncService,
    ILocalizationManager LocalizationManager,
    IServicesContainer Services);
