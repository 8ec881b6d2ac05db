/*
 * Lets the offers service call a processor without knowing its template type. The generic
 * interface implements the untyped members by casting the template and forwarding to the typed
 * ones, so an implementer writes only the typed pair.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;

namespace Skirmish.Offers.Dynamic;

/// <summary>Converts the templates of one type.</summary>
public interface IDynamicOfferProcessor
{
    Type Type { get; }

    bool CanReceive(IDynamicOffer data);

    IOffer Convert(IDynamicOffer data, IOffer baseOffer, params IParameter[] parameters);
}

public interface IDynamicOfferProcessor<in T> : IDynamicOfferProcessor where T : IDynamicOffer
{
    /// <summary>
    /// Serves as the registry key of the processor.
    /// </summary>
    Type IDynamicOfferProcessor.Type => typeof(T);

    bool IDynamicOfferProcessor.CanReceive(IDynamicOffer data) => CanReceive(Cast(data));

    IOffer IDynamicOfferProcessor.Convert(IDynamicOffer data, IOffer baseOffer, params IParameter[] parameters) =>
        Convert(Cast(data), baseOffer, parameters);

    bool CanReceive(T data);

    IOffer Convert(T data, IOffer baseOffer, params IParameter[] parameters);

    /// <summary>
    /// A template of another type, or null, ends in an ArgumentException.
    /// </summary>
    private static T Cast(IDynamicOffer data) => data is T typed ? typed : throw new ArgumentException($"Wrong type of: {data}");
}
