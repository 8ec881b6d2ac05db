/*
 * Stores the developer switches under "debug_data" in the given repository. The properties keep no
 * local copy: a read loads and a write saves at once. Switches that are on by default load a
 * nullable value, which tells "not saved yet" from a saved false.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Debugging;

public sealed class DebugRepository(IRepositoryService repositoryService) : IDebugRepository
{
    /// <summary>
    /// Overlays shown until the developer saves another choice for them.
    /// </summary>
    private static readonly string[] defaultOverlays = ["FPS", "build_number", "config_version", "server", "time_with_offset"];

    private readonly IRepositoryService repository = repositoryService.Inner("debug_data").Build();

    public bool IsSkipRewardedAds
    {
        get => repository.Load<bool>("is_skip_rewarded_ads");
        set => repository.Save("is_skip_rewarded_ads", value);
    }

    public bool IsDebugAutoBattler
    {
        get => repository.Load<bool>("is_debug_auto_battler");
        set => repository.Save("is_debug_auto_battler", value);
    }

    public bool IsAiHandlerDebugEnabled
    {
        get => repository.Load<bool>("is_ai_handler_debug_enabled");
        set => repository.Save("is_ai_handler_debug_enabled", value);
    }

    public bool IsDebugMode
    {
        get => repository.Load<bool>("isDebugMode");
        set => repository.Save("isDebugMode", value);
    }

    public bool IsOverlayEnabled
    {
        get => repository.Load<bool?>("isEnabled") ?? true;
        set => repository.Save("isEnabled", value);
    }

    /// <summary>
    /// A saved choice beats the default list: after false is saved for "FPS", it stays off. The id
    /// itself is the storage key, so it must differ from the switch keys above.
    /// </summary>
    public bool IsConcreteOverlayEnabled(string id) => repository.Load<bool?>(id) ?? defaultOverlays.Contains(id);

    public void ChangeOverlayState(string id, bool isActive) => repository.Save(id, isActive);
}
