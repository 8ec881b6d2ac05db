/*
 * Stores the parameters of each offer as one list, under a key made from the offer id, in a chunk
 * nested in "offers_data". Loading drops null entries and returns an empty list when there is
 * none.
 */
using Skirmish.Framework.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Repositories;

public sealed class OfferParametersRepository(IRepositoryService repositoryService) : IOfferParametersRepository
{
    public const string CHUNK_NAME = "offers_parameters";
    public const string PARAMETERS_KEY_FORMAT = "{0}_offer_parameters";

    private readonly IRepositoryService repository =
        repositoryService.Inner("offers_data").Inner(CHUNK_NAME, new ParameterConverterRead()).Build();

    /// <summary>Leaves out parameters of a newer version of the game.</summary>
    public List<IParameter> LoadParameters(string offerId) =>
        [.. repository.Load<List<IParameter?>>(Key(offerId))?.OfType<IParameter>() ?? []];

    /// <summary>
    /// ToList runs a lazy sequence here, once, and stores the list shape that LoadParameters
    /// expects.
    /// </summary>
    public void SaveParameters(string offerId, IEnumerable<IParameter> parameters) =>
        repository.Save(Key(offerId), parameters.ToList());

    /// <summary>
    /// The id "starter" gives "starter_offer_parameters".
    /// </summary>
    private static string Key(string offerId) => string.Format(PARAMETERS_KEY_FORMAT, offerId);
}
