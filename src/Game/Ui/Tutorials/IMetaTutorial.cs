namespace Skirmish.Ui.Tutorials;

/// <summary>A whole menu tutorial, or one of its steps.</summary>
public interface IMetaTutorial
{
    Task Start(CancellationToken token);

    /// <summary>Should not wait: <see cref="Start"/> waits for screens.</summary>
    Task<bool> CanStart(CancellationToken token);
}

public interface ISkippableTutorial
{
    /// <summary>Whether the debug switch that skips all tutorials applies.</summary>
    bool CanSkip { get; }
}

/// <summary>A tutorial that remembers how often the player has left it.</summary>
public interface IDismissibleTutorial : IMetaTutorial
{
    /// <summary>Stored in saves.</summary>
    string ID { get; }
}
