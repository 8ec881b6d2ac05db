namespace Skirmish.Publisher;

/// <summary>Connects the publisher SDK to the start of the game.</summary>
public static class TarnWrapperApp
{
    /// <summary>Must run before the first scene loads, because the scene's services depend on the SDK.</summary>
    public static void Init() => TarnWrapper.Initialize();
}
