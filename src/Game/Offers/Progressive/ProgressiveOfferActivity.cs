/*
 * Defines the activity that carries a progressive offer chain, its JSON converter and the
 * processor that activates it. The bought steps are kept as a parameter of the activity itself, so
 * the processor can restart a chain by removing that parameter.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Progressive;

public interface IProgressiveOfferActivity : IActivity, IViewActivity, IManualActivate
{
    IProgressiveOffer ProgressiveOffer { get; }
}

public sealed class ProgressiveOfferActivity : ViewActivity, IProgressiveOfferActivity
{
    public override string Key => "progressive_offer";

    /// <summary>
    /// Can be null despite its type if the JSON lacks the property, which is why
    /// ProgressiveOffersInitializer tests it before the service gets the activity.
    /// </summary>
    [JsonProperty("progressiveOffer")] public IProgressiveOffer ProgressiveOffer { get; init; } = null!;
}

/// <summary>Each activation restarts the chain.</summary>
public sealed class ProgressiveOfferActivityProcessor(IDatetimeService datetimeService, IConditionsService conditionsService)
    : CommonActivityProcessor(datetimeService, conditionsService), IManualActivate
{
    public override Type Type => typeof(ProgressiveOfferActivity);

    public override void Activate(CommonActivity activity)
    {
        base.Activate(activity);
        // With the bought indexes gone, step 0 is the next step again; keeping them would leave a
        // finished chain finished on its next run.
        activity.RemoveParameter<BoughtIndexesParameter>();
    }
}

public sealed class ProgressiveOfferActivityConverter : JsonConverterReadStrict<IProgressiveOfferActivity>;
