using Skirmish.Storage.Repositories;

namespace Skirmish.AutoBattle;

/// <summary>The choices that the player made in the auto-battle.</summary>
public interface IAutoBattlerRepository
{
    /// <inheritdoc cref="IAutoBattlerService.DefaultUnits"/>
    IReadOnlyList<string?> PreviousUnits { get; }

    bool IsAutoUseAbility { get; set; }
    int TimeScaleState { get; set; }

    /// <summary>Stores the squad, unless it is empty.</summary>
    void RefreshUnits(IReadOnlyList<string?> units);

    /// <summary>Also removes the player's level, which is stored in the same place.</summary>
    void Clear();
}

public sealed class AutoBattlerRepository(IRepositoryService repositoryService) : IAutoBattlerRepository
{
    private readonly IRepositoryService repository =
        repositoryService.Inner("auto_battler_data").Inner("auto_battler").Build();

    public IReadOnlyList<string?> PreviousUnits => repository.Load<string?[]>("previous_units") ?? [];

    public bool IsAutoUseAbility
    {
        get => repository.Load<bool>("is_auto_use_ability");
        set => repository.Save("is_auto_use_ability", value);
    }

    public int TimeScaleState
    {
        get => repository.Load<int>("time_scale_state");
        set => repository.Save("time_scale_state", value);
    }

    public void RefreshUnits(IReadOnlyList<string?> units)
    {
        if (units.Any(unit => unit != null)) repository.Save("previous_units", units);
    }

    public void Clear() => (repository as IClearableRepositoryService)?.Clear();
}
