namespace Skirmish.App.Connection;

/// <summary>Base of the reactions to a lost or restored connection.</summary>
public abstract class ConnectionObserver<T> : IObserver<T>
{
    public abstract void OnNext(T value);

    public void OnError(Exception error) => Host.Current.Log.Error($"Error occurred: {error.Message}");

    public void OnCompleted() { }
}
