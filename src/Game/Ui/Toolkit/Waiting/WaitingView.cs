using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Toolkit.Waiting;

/// <summary>
/// Blocks input while tasks run: invisibly at first (<see cref="StateRole.Locked"/>), with a spinner after five seconds
/// (<see cref="StateRole.Active"/>). It hides when the last of the overlapping waits has ended.
/// </summary>
public sealed class WaitingView : SceneSingleton<WaitingView>
{
    /// <summary>The longest wait, in milliseconds of real time.</summary>
    private const int MAX_DELAY = 60000;

    private const double SecondsUntilSpinner = 5;

    public StatefulComponent component = null!;

    private int runningWaits;

    /// <summary>Waits for <paramref name="delay"/> seconds of game time.</summary>
    public static Task Show(float delay) => Wait(token => WithResult(GameTime.Delay(delay, token)));

    public static Task Show(Task task) => Show(WithResult(task));

    /// <summary>
    /// Returns the default value if the task is cancelled or takes longer than a minute. The task is not stopped.
    /// </summary>
    public static Task<T?> Show<T>(Task<T> task) => Wait(_ => task);

    public static void Hide() => Instance?.Object.SetActive(false);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (runningWaits == 0) Object.SetActive(false);
    }

    private static async Task<T?> Wait<T>(Func<CancellationToken, Task<T>> start)
    {
        var view = Instance ?? throw new InvalidOperationException($"No {nameof(WaitingView)} found in the loaded scenes.");
        using var source = new CancellationTokenSource();
        view.runningWaits++;
        try
        {
            view.Appear(source.Token).Forget();
            var task = start(source.Token);
            await Task.WhenAny(task, RealTime.Delay(MAX_DELAY / 1000.0, source.Token));
            return task.IsCompleted ? await task : default;
        }
        catch (OperationCanceledException) { return default; }
        finally
        {
            source.Cancel();
            if (--view.runningWaits == 0) Hide();
        }
    }

    private async Task Appear(CancellationToken token)
    {
        if (!Object.IsActiveSelf)
        {
            Object.SetActive(true);
            component.SetState((int)StateRole.Locked);
        }
        await RealTime.Delay(SecondsUntilSpinner, token);
        component.SetState((int)StateRole.Active);
    }

    private static async Task<bool> WithResult(Task task)
    {
        await task;
        return true;
    }
}
