namespace Skirmish.Framework.Parameters;

/// Has a list of parameters of its own.
public interface IWithParameters<T> where T : IParameter
{
    List<T> Parameters { get; }
}
