/*
 * Stores one bought index per offer id, with the id as the repository key. An id without a stored
 * record starts at index 0.
 */
using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Common;

public sealed record ProgressiveOfferData(
    [property: JsonProperty("id")] string Id, [property: JsonProperty("boughtIndex")] int BoughtIndex);

public sealed class ProgressiveOffersRepository(IRepositoryService repository)
{
    /// <summary>A new record is not stored until it is saved.</summary>
    public ProgressiveOfferData GetOrCreate(string id) => repository.Load<ProgressiveOfferData>(id) ?? new(id, 0);

    public void Save(ProgressiveOfferData data) => repository.Save(data.Id, data);
}
