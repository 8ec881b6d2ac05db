/*
 * Gives the battle presenter named access to the HUD's buttons, cards and bar. Clicks go out as
 * observables, and the presenter answers by setting the state of the toggles; the layout itself
 * decides nothing about unlocks or settings. Inner1 is the auto-use toggle and Inner2 the speed
 * toggle, for clicks and states alike.
 */
using System.Reactive;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.AutoBattle;

/// <summary>The HUD of the auto-battle.</summary>
public sealed class CoreAutoBattlerLayout : VersusLayout, IDisposable
{
    public UnitsView unitsView = null!;

    /// <summary>Localized. Says when the toggle unlocks; null once it has.</summary>
    public string? AutoUseLock { get; set; }

    /// <inheritdoc cref="AutoUseLock"/>
    public string? TimeScaleLock { get; set; }

    /// <summary>
    /// Enable and Disable mean that an unlocked toggle is on or off; Unvailable means that it is
    /// locked.
    /// </summary>
    public enum ButtonState { Enable, Disable, Unvailable }

    public IUnitsView UnitsView => unitsView;
    public RectTransform UnitsViewRect => unitsView.container.Transform;
    public Button PauseButton => component.GetButton(ButtonRole.Close).Button;
    /// <summary>
    /// The click does not close the HUD by itself: CoreAutoBattlerPresenter opens the pause on it.
    /// </summary>
    public IObservable<Unit> CloseButtonClicked => PauseButton.OnClick;
    public IObservable<Unit> AutoUseButtonClicked => GetToggle(InnerComponentRole.Inner1).GetButton(ButtonRole.Action).OnClick;
    public IObservable<Unit> GameSpeedButtonClicked => GetToggle(InnerComponentRole.Inner2).GetButton(ButtonRole.Action).OnClick;

    public void ChangeAutoUseState(ButtonState state) => SetState(InnerComponentRole.Inner1, state);

    public void ChangeTimeScaleState(ButtonState state) => SetState(InnerComponentRole.Inner2, state);

    /// <param name="healths">The sum of the health of the player's units, then of the enemy's.</param>
    public void RefreshProgress(float[] healths) => progressBar.Show(healths[0], healths[1]);

    /// <summary>Removes the cards and closes the screen.</summary>
    public void Dispose()
    {
        UnitsView.Dispose();
        // The screen may already be closed, and is then not hidden again.
        if (!IsClosed) Hide().Forget();
    }

    private StatefulComponent GetToggle(InnerComponentRole role) => component.GetInnerComponent(role);

    private void SetState(InnerComponentRole toggle, ButtonState state) => GetToggle(toggle).SetState(state switch
    {
        ButtonState.Enable => StateRole.Active,
        ButtonState.Disable => StateRole.Disabled,
        ButtonState.Unvailable => StateRole.Unavailable,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    });
}
