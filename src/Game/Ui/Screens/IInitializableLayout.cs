namespace Skirmish.Ui.Screens;

public interface IInitializableLayout<in T>
{
    /// <summary>
    /// Runs before every show, and again with the same data whenever an overlay above the screen closes, so it must drop its
    /// earlier subscriptions. It must not wait for another screen to load.
    /// </summary>
    void Initialize(T data, CommonUiData commonUiData);
}
