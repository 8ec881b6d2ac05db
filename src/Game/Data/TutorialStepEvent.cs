namespace Skirmish.Data;

/// <summary>Published when a tutorial step is reached, for example ("play_button", "020").</summary>
public readonly record struct TutorialStepEvent(string TutorialStep, string TutorialNumber);
