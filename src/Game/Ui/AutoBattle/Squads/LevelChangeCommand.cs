using System.Reactive.Subjects;

namespace Skirmish.Ui.AutoBattle.Squads;

/// <summary>Changes the debug level of a unit by a step. Emits the unit's id after the level is stored.</summary>
public sealed class LevelChangeCommand(int delta, int min, int max, IUnitsRepository repository) : IReactiveCommand<string>
{
    private readonly Subject<string> levelChange = new();
    private readonly ReactiveProperty<bool> canExecute = new(true);

    public IReadOnlyReactiveProperty<bool> CanExecute => canExecute;

    public bool Execute(string id)
    {
        if (!canExecute.Value) return false;
        var level = Math.Clamp((long)repository.Get(id).Level + delta, min, max);
        repository.Update(new UnitSaveData(id, (int)level));
        levelChange.OnNext(id);
        return true;
    }

    public IDisposable Subscribe(IObserver<string> observer) => levelChange.Subscribe(observer);
}
