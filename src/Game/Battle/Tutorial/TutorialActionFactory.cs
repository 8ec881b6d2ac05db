/*
 * Turns the data of a tutorial step into the action that plays it, chosen by the runtime type of
 * the data and not by its Key.
 */
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Tutorial;

public interface ITutorialActionFactory
{
    BaseTutorialAction Create(ITutorialActionData data);
}

public sealed class TutorialActionFactory : ITutorialActionFactory
{
    /// <summary>
    /// A new data type needs its own arm here. Null matches no type pattern, so it also ends in the
    /// exception.
    /// </summary>
    public BaseTutorialAction Create(ITutorialActionData data) => data switch
    {
        TutorialAbilityActionData ability => new AbilityTutorialAction(ability),
        TutorialSendUnitsActionData sendUnits => new SendUnitsAction(sendUnits),
        TutorialPopupActionData popup => new PopupAction(popup),
        SendAnalyticsTutorialActionData analytics => new SendAnalyticsTutorialAction(analytics),
        _ => throw new ArgumentException($"Unsupported tutorial action data type: {data?.GetType().Name}"),
    };
}
