using Skirmish.Data;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.Offers.Activities;

/// <summary>The concrete offer of the current activation. Null if the saved offer cannot be read.</summary>
public sealed class OfferParameter(IOffer? value) : AbstractParameterDynamic<IOffer?>("offer", value);

/// <summary>The steps that were bought or claimed.</summary>
public sealed class BoughtIndexesParameter(List<int>? value) : AbstractParameterDynamic<List<int>>("bought_indexes", value ?? []);

public sealed class IsBoughtParameter(bool value = false) : AbstractParameterDynamic<bool>("is_bought", value);

/// <summary>Whether an active activity can be activated again.</summary>
public sealed class IsRefreshableParameter(bool value = false) : AbstractParameterDynamic<bool>("is_refreshable", value);
