namespace Skirmish.Ui.Toolkit.Navigation;

public interface IScreenBackListener
{
    /// <summary>Returns true to let Escape pop the screen, false if the screen handles or refuses the key.</summary>
    bool BackHandler();
}

public interface IScreenData;

/// <summary>A screen that receives the data of a push or replace, before it is shown.</summary>
public interface IScreenData<in T> : IScreenData
{
    void SetData(T data);
}

/// <summary>A component on a screen's object that animates it in and out, and calls back when done.</summary>
public interface IScreenAnimation
{
    void AnimationShow(Action callback);
    void AnimationHide(Action callback);

    /// <summary>Stops the running animation. The navigation runs its callback if this method does not.</summary>
    void AnimationInterrupt();
}
