using Skirmish.Data;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Activities;

/// <summary>An activity with screen assets.</summary>
public interface IViewActivity
{
    string? LayoutPath { get; }

    string? MainButtonPath { get; }

    /// <summary>Empty if the activity is not shown in the shop.</summary>
    string? ShopViewName { get; }
}

public interface IOfferActivity : IActivityOverridable, IViewActivity
{
    /// <summary>The configured offer, which can be a dynamic template.</summary>
    IOffer BaseOffer { get; }

    /// <summary>The concrete offer of the last activation. Throws before the first one.</summary>
    IOffer Offer { get; }
}

/// <summary>Marks an offer activity that stays active after its offer is bought.</summary>
public interface IOfferManualDeactivate;

public sealed class OfferActivityRead : JsonConverterReadStrict<IOfferActivity>;
