namespace Skirmish.Framework.Startup;

/// <summary>Background work that must complete before gameplay starts.</summary>
public interface IStartGameAwaiter
{
    bool IsComplete { get; }
    Task GetAwaiter();
}
