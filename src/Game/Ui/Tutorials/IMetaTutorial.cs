namespace Skirmish.Ui.Tutorials;

/// <summary>A whole menu tutorial, or one of its steps.</summary>
public interface IMetaTutorial
{
    Task Start(CancellationToken token);

    /// <summary>Must not wait: <see cref="Start"/> waits for screens.</summary>
    bool CanStart(CancellationToken token);
}

public interface ISkippableTutorial
{
    /// <summary>Whether the debug switch that skips all tutorials applies.</summary>
    bool CanSkip { get; }
}

/// <summary>A tutorial that is started by its id.</summary>
public interface IManualTutorial : IMetaTutorial
{
    string ID { get; }
}
