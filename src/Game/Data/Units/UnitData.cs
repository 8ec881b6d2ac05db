using System.Runtime.Serialization;

namespace Skirmish.Data.Units;

/// <summary>A unit definition. Battles and screens use it resolved at a level, as <see cref="UpgradedUnitData"/>.</summary>
public sealed class UnitData()
{
    public UnitData(
        string id, RareType rareType, UnitType unitType, UnitParameters startParameters,
        UnitAdditionalParameters? unitAdditionalParameters) : this()
    {
        Id = id;
        RareType = rareType;
        UnitType = unitType;
        StartParameters = startParameters;
        AdditionalParameters = unitAdditionalParameters ?? new();
    }

    [RequiredContent] public string Id { get; set; } = "";

    /// <summary>Localization key of the display name.</summary>
    public string Name { get; set; } = "";

    public RareType RareType { get; set; }
    public UnitType UnitType { get; set; }

    /// <summary>The stats at level 1.</summary>
    public UnitParameters StartParameters { get; set; } = new();

    public UnitAdditionalParameters AdditionalParameters { get; set; } = new();
    public AutoBattlerParameters AutoBattlerParameters { get; set => field = value ?? new(); } = new();

    // The fault itself is logged before, without the unit's name.
    [OnDeserialized]
    private void LogInvalidAbilities(StreamingContext context)
    {
        var invalid = AutoBattlerParameters.Abilities.Count(ability => ability is null);
        if (invalid > 0) Host.Ambient.Log.Error($"The unit {Id} lacks {invalid} of its abilities, which cannot be read.");
    }
}

public sealed record UnitsWrapper([property: RequiredContent] UnitData[] Units);
