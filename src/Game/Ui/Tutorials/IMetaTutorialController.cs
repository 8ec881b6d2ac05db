namespace Skirmish.Ui.Tutorials;

public interface IMetaTutorialController
{
    IMetaTutorial? ActiveTutorial { get; }

    /// <summary>The returned task is already complete if nothing was started.</summary>
    Task TryStartManualTutorial(string id);

    /// <summary>Runs every automatic tutorial that is due, in priority order.</summary>
    Task TryStartTutorial();

    void CancelTutorial();
}
