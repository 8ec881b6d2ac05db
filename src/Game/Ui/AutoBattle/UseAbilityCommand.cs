using System.Reactive;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Framework.Messages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Uses an ability. A refusal is explained to the player, unless the unit is dead.</summary>
public sealed class UseAbilityCommand(UnitAbility ability, IReadOnlyReactiveProperty<bool> canExecute) : IReactiveCommand<Unit>
{
    public IReadOnlyReactiveProperty<bool> CanExecute => canExecute;

    public bool Execute(Unit argument = default)
    {
        if (canExecute.Value && (!ability.IsAlive || ability.Use())) return ability.IsAlive;
        ExceptionMessageView.Message(AUTO_BATTLER_ABILITY_IN_COOLDOWN);
        return false;
    }

    /// <summary>Never emits.</summary>
    public IDisposable Subscribe(IObserver<Unit> observer) => Observable.Never<Unit>().Subscribe(observer);
}
