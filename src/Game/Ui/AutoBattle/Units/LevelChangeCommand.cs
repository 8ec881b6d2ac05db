using System.Reactive.Subjects;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>Changes the saved level of a unit and emits its id.</summary>
public sealed class LevelChangeCommand(int delta, int min, int max, IUnitsRepository repository) : IReactiveCommand<string>
{
    private readonly Subject<string> levelChange = new();

    public IReadOnlyReactiveProperty<bool> CanExecute { get; } = new ReactiveProperty<bool>(true);

    public bool Execute(string id)
    {
        var level = Math.Clamp((long)repository.Get(id).Level + delta, min, max);
        repository.Update(new UnitSaveData(id, (int)level));
        levelChange.OnNext(id);
        return true;
    }

    public IDisposable Subscribe(IObserver<string> observer) => levelChange.Subscribe(observer);
}
