namespace Skirmish.Data;

/// <summary>A reward that analytics reports as a currency change.</summary>
public interface IAnalyticReward
{
    /// <summary>Negative for a spend.</summary>
    int Amount();

    string GetAnalyticName();
}
