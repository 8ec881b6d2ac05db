/*
 * Holds a configured activity whose progress lives in its parameters. Null lists in the JSON
 * become empty ones, so that code can enumerate them unchecked. Override copies saved progress
 * into the configured object.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities;

[JsonObject(MemberSerialization.OptIn)]
public class CommonActivity : IActivityOverridable<CommonActivity>
{
    public virtual string Key => "common";
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("parameters")] public List<IParameterJson> Parameters { get; init => field = value ?? []; } = [];
    [JsonProperty("activateConditions")] public ICondition[] ActivateConditions { get; init => field = value ?? []; } = [];
    [JsonProperty("deactivateConditions")] public ICondition[] DeactivateConditions { get; init => field = value ?? []; } = [];

    /// <summary>Restores the dynamic parameters. Static parameters and conditions stay as configured.</summary>
    public virtual void Override(CommonActivity? saved)
    {
        // Without a saved activity nothing changes. The array copy allows saved to be this same
        // activity, whose list SetParameter may alter during the loop.
        foreach (var parameter in saved?.Parameters.OfType<AbstractParameterDynamic>().ToArray() ?? [])
            this.SetParameter(parameter);
    }
}
