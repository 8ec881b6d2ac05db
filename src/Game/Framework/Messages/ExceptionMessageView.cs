using Skirmish.Framework.Pools;
using Skirmish.Framework.SceneObjects;
using Skirmish.Publisher;

namespace Skirmish.Framework.Messages;

/// <summary>A short message that rises from the centre of the window, above all screens.</summary>
public sealed class ExceptionMessageView : Control
{
    private const float RiseDistance = 100, RiseSeconds = 1, HoldSeconds = 1.3f;

    private static readonly HostLocal<UniversalObjectsPool<ExceptionMessageView>?> pool = new(() => null);
    private static readonly HostLocal<SceneObject> canvas = new(CreateCanvas);

    public Label label = null!;

    /// <summary>Messages raised before this call are only logged.</summary>
    public static void Initialize() => pool.Value = new(
        Host.Current.Assets.Get<ExceptionMessageView>("MessageLine"), canvas.Value, startPoolSize: 2);

    /// <param name="text">A localization key or a finished text.</param>
    /// <param name="everyTime">If above 0, the message repeats at this interval in seconds for the rest of the run.</param>
    public static void Message(string? text, float everyTime = 0)
    {
        if (string.IsNullOrWhiteSpace(text)) return;
        var message = TarnWrapper.LocalizationManager.GetLocalizedString(text);
        Host.Current.Log.Info(message);
        Display(message);
        if (everyTime > 0) RealTime.Every(everyTime).Subscribe(_ => Display(message));
    }

    private static void Display(string message)
    {
        if (pool.Value is not { } views) return;
        // An earlier message would show through behind this one.
        foreach (var earlier in canvas.Value.Children) earlier.SetActive(false);
        var view = views.Rent().Named("Message");
        view.Object.SetParent(canvas.Value);
        view.label.Text = message;
        view.Object.SiblingIndex = int.MaxValue;
        view.Transform.LocalPosition = Vector3.Zero;
        view.Transform.LocalScale = Vector3.One;
        new Sequence().Then(view.Transform.MoveLocalTo(RiseDistance * Vector3.UnitY, RiseSeconds)).ThenWait(HoldSeconds)
            .InRealTime().OnComplete(() => views.Return(view));
    }

    private static SceneObject CreateCanvas()
    {
        var root = Host.Current.Scenes.Active.Add(new CanvasRoot { Layer = CanvasLayers.Messages }.Named("MessagesCanvas"));
        root.Object.KeepAcrossSceneLoads();
        return root.Object;
    }
}
