/*
 * Loads and saves the parameters of one offer as a list, by offer id.
 */
using Skirmish.Framework.Parameters;

namespace Skirmish.Data.Repositories;

public interface IOfferParametersRepository
{
    List<IParameter> LoadParameters(string offerId);
    void SaveParameters(string offerId, IEnumerable<IParameter> parameters);
}
