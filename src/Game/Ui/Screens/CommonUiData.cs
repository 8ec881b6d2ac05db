using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens.Activities;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.Ui.Screens;

/// <summary>The services that every screen receives with its data.</summary>
public sealed record CommonUiData(
    UiController UiController,
    IDatetimeService DatetimeService,
    IDatetimeSyncService DatetimeSyncService,
    UiPathFactory UiPathFactory,
    ILocalizationManager LocalizationManager,
    IActivityLayoutsObserver ActivityLayoutsObserver,
    IServicesContainer Services);
