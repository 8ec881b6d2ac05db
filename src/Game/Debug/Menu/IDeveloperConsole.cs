namespace Skirmish.Debug.Menu;

/// <summary>Adds one feature's elements to the <see cref="Console.DebugConsole"/>, once for each console.</summary>
public interface IDeveloperConsole
{
    void Build();
}
