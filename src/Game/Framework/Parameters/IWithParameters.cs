/*
 * Exposes an owner's parameter list, which WithParametersExtensions reads and edits in place.
 */
namespace Skirmish.Framework.Parameters;

public interface IWithParameters<T> where T : IParameter
{
    List<T> Parameters { get; }
}
