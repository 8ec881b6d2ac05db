namespace Skirmish.Data.Units;

/// <summary>The members that all ability records share. The three texts are localization keys.</summary>
public interface IUnitAbility
{
    string? Name { get; }
    string? Description { get; }
    string? OfferDescription { get; }

    /// <summary>The unit level at which the ability stops growing; null means no limit.</summary>
    int? MaxLevel { get; }
}

public interface IUnitAbility<out T> : IUnitAbility
{
    /// <summary>Returns the ability after the given number of level-ups.</summary>
    T Grow(int steps);
}

public interface IViewableAbility;
