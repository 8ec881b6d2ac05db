using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Repositories;

public interface IUnitRentRepository
{
    UnitRentShowData GetShowData();
    void UpdateShowData(int currentLevelIndex);
}

/// <param name="PreviousLevelIndex">The level at which a unit was last offered for rent.</param>
public sealed record UnitRentShowData(int PreviousLevelIndex);

/// <summary>Stored on this device, outside the player's progress.</summary>
public sealed class UnitRentRepository : IUnitRentRepository
{
    public UnitRentShowData GetShowData() => Json.FromJson<UnitRentShowData>(PrefsStorage.UnitRentShowData)!;

    public void UpdateShowData(int currentLevelIndex) =>
        PrefsStorage.UnitRentShowData = Json.AsJson(new UnitRentShowData(currentLevelIndex));
}
