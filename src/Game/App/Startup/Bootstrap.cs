using Skirmish.App.Steps;
using Skirmish.Arena;
using Skirmish.Framework.Container;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Offers;
using Skirmish.Storage.Locators;

namespace Skirmish.App.Startup;

/// <summary>
/// The last initializer: runs the startup phases, which are in the other files of this class, one file per feature. Later phases
/// use the results of earlier ones.
/// </summary>
public sealed partial class Bootstrap(IAppResolver resolver) : IInitializable
{
    public const string BOOTSTRAP_TAG_NAME = "Bootstrap";

    public void Initialize()
    {
        DevLog.Tags[BOOTSTRAP_TAG_NAME] = true;
        StartupErrors.RunGuarded(StartGame).Forget();
    }

    private async Task StartGame()
    {
        LogInjectedObjects();
        Get<IOffersService>().Initialize();
        await InitAds();

        // Render one frame before the heavy work.
        await Frames.Next();

        LoadRoot();
        await Logged("Services initialize", InitServicesAsync);
        CreateAnalytics();
        await Logged("Icons factory async preload", PreloadIcons);
        PublishDataServices();
        RegisterConditions();
        await Logged("Arena factory creation async", () => Task.FromResult(Get<ArenaFactory>()));
        await Logged("Init db async", InitDbAsync);
        await Logged("Unit view data service async initialization", InitUnitViews);
        InitUnitsController();
        InitLevelInfo();
        InitShops();
        InitDeals();
        biomeLoaderData = InitBiome();
        await Logged("Additional service initialize async", InitAdditionalServices);

        InitAutoBattle();
        CreateLevelsPipeline();
        await InitEvents();
        InitActivities();
        InitOfferControllers();
        StartShopNotifiers();
        StartDeviceObservers();
        StartActivityUpdaters();
        StartBattlePassQueue();

        InitMenuTutorials();
        await InitStore();
        await AwaitAwaiters();
        await StartPlaying();
    }

    private Task AwaitAwaiters() => Task.WhenAll(Get<IEnumerable<IStartGameAwaiter>>().Where(awaiter => !awaiter.IsComplete)
        .Select(awaiter => awaiter.GetAwaiter().WithStartupTimeLimit(awaiter.GetType().Name)));

    private T Get<T>() where T : notnull => resolver.Resolve<T>();

    /// <summary>Makes a service that the container does not create available to screens, under all of its interfaces.</summary>
    private void Publish(object service) => Get<IServicesContainer>().Register(service);

    private void DisposeOnQuit(IDisposable disposable) => Get<ICollection<IDisposable>>().Add(disposable);

    private static async Task Logged(string phaseName, Func<Task> phase)
    {
        DevLog.Log(BOOTSTRAP_TAG_NAME, $"{phaseName} started");
        await phase();
        DevLog.Log(BOOTSTRAP_TAG_NAME, $"{phaseName} completed");
    }
}
