using Skirmish.Data;
using Skirmish.Framework.Serialization;

namespace Skirmish.LiveOps.Offers;

public interface IOffersConfig
{
    /// <summary>If true, a store payment that matches no offer is logged.</summary>
    bool LogExceptionIfOfferNotFound { get; }

    IOffer[]? Offers { get; }

    /// <summary>The reward types that a store restore grants. If empty, it grants all of them.</summary>
    SerializedType[] RestorableRewards { get; }

    /// <summary>Copies everything except <see cref="RestorableRewards"/>.</summary>
    void Override(IOffersConfig data);
}
