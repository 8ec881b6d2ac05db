/*
 * Wraps a growth fund in an activity, whose activation makes the fund available and whose
 * parameters hold its purchase and claimed steps. The processor adds only the type to the common
 * activity logic.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.GrowthFunds;

public interface IGrowthFundActivity : IActivity, IViewActivity, IManualActivate
{
    /// <summary>
    /// The service finds funds by the activity's id, not by the id inside this object.
    /// </summary>
    IGrowthFund GrowthFund { get; }
}

public sealed class GrowthFundActivity : ViewActivity, IGrowthFundActivity
{
    public override string Key => "growth_fund";

    [JsonProperty("growthFund")] public IGrowthFund GrowthFund { get; init; } = null!;
}

public sealed class GrowthFundActivityProcessor(IDatetimeService datetimeService, IConditionsService conditionsService)
    : CommonActivityProcessor(datetimeService, conditionsService)
{
    public override Type Type => typeof(GrowthFundActivity);
}

public sealed class GrowthFundActivityRead : JsonConverterReadStrict<IGrowthFundActivity>;
