/*
 * Lets callers chain the waiting view onto a task they are about to await.
 */
namespace Skirmish.Ui.Toolkit.Waiting;

public static class WaitingViewExtensions
{
    public static Task WithView(this Task task) => WaitingView.Show(task);

    /// <inheritdoc cref="WaitingView.Show{T}"/>
    public static Task<T?> WithView<T>(this Task<T> task) => WaitingView.Show(task);
}
