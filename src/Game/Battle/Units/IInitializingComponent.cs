namespace Skirmish.Battle.Units;

/// <summary>An add-on that its unit or building initializes at each start and disposes at each end.</summary>
public interface IInitializingComponent : IDisposable
{
    void Initialize();
}
