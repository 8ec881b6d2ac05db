using System.Reactive;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Repositories;

namespace Skirmish.Arena.Fights;

/// <summary>The fights that the player can still start today. Publishes every spent attempt.</summary>
public interface IAttemptsManager : IArenaCycleStartListener, IObservable<Unit>
{
    int CountAttempts();
    void SpendAttempt();
    void AddAttempts(int count);
}

/// <param name="startCount">The attempts of a new day. Those left over are lost.</param>
public sealed class AttemptsManager(int startCount, IAttemptsRepository repository) : IAttemptsManager
{
    private readonly IsolatedSubject<Unit> spent = new();

    public int CountAttempts() => repository.CountAttempts;

    public void SpendAttempt()
    {
        if (repository.CountAttempts <= 0) throw new InvalidOperationException("All attempts spent");
        repository.CountAttempts--;
        spent.Publish(default);
    }

    public void AddAttempts(int count) => repository.CountAttempts += count;
    public void CycleStart() => repository.CountAttempts = startCount;
    public IDisposable Subscribe(IObserver<Unit> observer) => spent.Subscribe(observer);
}
