/*
 * Offers one cancellation in two forms: start-up code can poll IsDisposed between steps, while
 * asynchronous work observes Token.
 */
namespace Skirmish.Framework.Startup;

/// <summary>Disposing it cancels the start-up sequence before the next step.</summary>
public sealed class StartupCancellationToken : IDisposable
{
    private readonly CancellationTokenSource source = new();

    /// <summary>
    /// Kept in a property because reading Token from a disposed source throws.
    /// </summary>
    public StartupCancellationToken() => Token = source.Token;

    public CancellationToken Token { get; }
    public bool IsDisposed { get; private set; }

    public void Dispose()
    {
        if (IsDisposed) return;
        // Set before Cancel, which runs callbacks synchronously, so a callback that calls Dispose
        // again returns at once.
        IsDisposed = true;
        source.Cancel();
        source.Dispose();
    }
}
