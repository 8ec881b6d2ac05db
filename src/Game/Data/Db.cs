using Skirmish.Data.Commanders;
using Skirmish.Data.Repositories;
using Skirmish.Data.Users;

namespace Skirmish.Data;

/// <summary>The game database: the static content and the latest published copy of the player's record.</summary>
public sealed class Db : IDisposable
{
    private static readonly HostLocal<Db> instance = new(() => null!);

    private readonly Host host = Host.Current;
    private readonly ReactiveProperty<User> user = new();
    private readonly IDisposable hapticSubscription;

    public Db()
    {
        instance.Value = this;
        hapticSubscription = HasHaptic.Subscribe(isOn => PrefsStorage.HasHaptic = isOn);
        host.Quitting += Exit;
    }

    /// <summary>Null before the services are installed and after the game has quit.</summary>
    public static Db Instance => instance.Value;

    public Content Content { get; } = new();

    /// <summary>The value is null until the first <see cref="SyncUser"/>.</summary>
    public IReadOnlyReactiveProperty<User> User => user;

    public UserAbilitiesStorage AbilitiesStorage { get; } = new();
    public ReactiveProperty<bool> HasHaptic { get; } = new(PrefsStorage.HasHaptic);

    public async Task SyncContent()
    {
        var source = DataServiceFactory.ContentService;
        Content.Levels = [.. await source.GetLevels()];
        Content.TutorialLevels = [.. await source.GetTutorialLevels()];
        Content.Commanders = [.. await source.GetCommanders()];
        Content.Units = source.GetUnits().ToDictionary(unit => unit.Id);
        Content.Upgrades = source.GetUpgrades().ToDictionary(table => table.RareType);
        Content.LootBoxes = (await source.GetLootBoxes()).ToDictionary(box => box.Id);
        Content.BuildingGlobalSettings = await source.GetBuildingGlobalSettings();
        Content.EconomicSettings = await source.GetEconomicSettings();
        Content.CoreSettings = await source.GetCoreSettings();
        Content.CombatPowerSettings = await source.GetCombatPowerSettings();
        Content.DynamicComplexity = source.GetDynamicComplexitySettings();
        Content.EconomicSettingsRemote = await source.GetEconomicSettingsRemote();
        Content.AccountLevelSettings = source.GetAccountLevelSettings();
        Content.AdaptiveAiConfig = await source.GetAdaptiveAiConfig();
        Content.PlayersSettings = await source.GetPlayersSettings();
    }

    /// <summary>Publishes a new copy of the record. Call it after every change made through the user service.</summary>
    public void SyncUser() => user.ForceNotify(DataServiceFactory.UserService.Me());

    /// <summary>A failure is logged and leaves the player without an ability.</summary>
    public async Task LoadAbilities()
    {
        try { await AbilitiesStorage.Load(); }
        catch (AssetException error) { host.Log.Error(error.Message); }
    }

    public void Dispose()
    {
        user.Dispose();
        hapticSubscription.Dispose();
        host.Quitting -= Exit;
        Exit();
    }

    private static void Exit()
    {
        DataServiceFactory.Dispose();
        instance.Value = null!;
    }
}
