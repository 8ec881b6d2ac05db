using Newtonsoft.Json;
using Skirmish.Framework.Collections;

namespace Skirmish.Data.Rewards;

public interface ICopyable<out T>
{
    T Copy();
}

/// <summary>A reward that can be shown, copied and merged.</summary>
public interface IClientReward : ICopyable<IClientReward>, IMergable<IClientReward>, IReward
{
    /// <summary>A negative amount takes currency away.</summary>
    [JsonProperty("amount")]
    int Amount { get; }

    string Id { get; }

    ProductType Type { get; }

    bool IMergable<IClientReward>.CanMerge(IClientReward reward) => reward?.GetType() == GetType() && reward.Id == Id;
}

/// <summary>A reward whose amount can be scaled.</summary>
public interface IMutableReward : IClientReward
{
    void ChangeAmount(int value);
}

/// <summary>A reward that is reported in currency events.</summary>
public interface IAnalyticReward
{
    int Amount { get; }

    string GetAnalyticName();
}

/// <summary>Marks a reward that is replaced by diamonds when its processor refuses it.</summary>
public interface IConvertibleReward;

/// <summary>Marks a reward that a store restore may grant again.</summary>
public interface IRecoverableReward;
