using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>An ability in a unit's definition, and its growth.</summary>
public sealed record AbilityWrapper : IAutoBattlerAbility
{
    public string Key => "wrapper";

    [RequiredContent] public Ability Ability { get; set; }
    public AbilityUpgrade Upgrade { get; set; } = new();
    public string IconId { get; set; } = "";

    /// <summary>The unit level at which the ability stops growing; null means no limit.</summary>
    public int? MaxLevel { get; set; }

    IAutoBattlerAbility IAutoBattlerAbility.Upgrade(int level)
    {
        var copy = Ability.Copy();
        var steps = Math.Min(level, MaxLevel ?? level) - 1;
        foreach (var field in Upgrade.Fields) copy = FieldPath.Add(copy, field.Path, field.ValuePerLevel * steps);
        return this with { Ability = copy };
    }
}

public sealed record AbilityUpgrade
{
    public FieldUpgrade[] Fields { get; set; } = [];
}

/// <param name="Path">For example <c>abilities[0].effects[1].intensity</c>. Without a path, nothing is upgraded.</param>
public sealed record FieldUpgrade(string? Path, float ValuePerLevel);
