using System.Globalization;
using System.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>The HUD of the auto-battle.</summary>
public sealed class CoreAutoBattlerLayout : BaseLayout, IDisposable
{
    public StatefulComponent component = null!;
    public UnitsView unitsView = null!;
    public HealthBalanceBar progressBar = null!;

    public enum ButtonState { Enable, Disable, Unvailable }

    public IUnitsView UnitsView => unitsView;
    public RectTransform UnitsViewRect => unitsView.container.Transform;
    public Button PauseButton => component.GetButton(ButtonRole.Close).Button;
    public IObservable<Unit> CloseButtonClicked => PauseButton.OnClick;
    public IObservable<Unit> AutoUseButtonClicked => GetToggle(InnerComponentRole.Inner1).GetButton(ButtonRole.Action).OnClick;
    public IObservable<Unit> GameSpeedButtonClicked => GetToggle(InnerComponentRole.Inner2).GetButton(ButtonRole.Action).OnClick;

    public void SetIcons(Sprite? playerIcon, Sprite? enemyIcon)
    {
        component.SetImage(ImageRole.Icon1, playerIcon);
        component.SetImage(ImageRole.Icon2, enemyIcon);
    }

    public void UpdateCombatPower(int playerCombatPower, int enemyCombatPower)
    {
        foreach (var (text, power) in component.Texts.Where(text => text.Role == (int)TextRole.CombatPower)
            .Zip([playerCombatPower, enemyCombatPower]))
            text.SetText(power.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="levelIndex">Starts at 0; the title shows the number after it.</param>
    public void LocalizeTexts(int levelIndex, ILocalizationManager localizationManager) =>
        component.SetText(TextRole.Level, localizationManager.Format(HEADER_LEVEL_NAME, levelIndex + 1));

    public void ChangeAutoUseState(ButtonState state) => SetState(InnerComponentRole.Inner1, state);

    public void ChangeTimeScaleState(ButtonState state) => SetState(InnerComponentRole.Inner2, state);

    /// <summary>Removes the cards and closes the screen.</summary>
    public void Dispose()
    {
        UnitsView.Dispose();
        if (!IsClosed) Hide().Forget();
    }

    private StatefulComponent GetToggle(InnerComponentRole role) => component.GetInnerComponent(role);

    private void SetState(InnerComponentRole toggle, ButtonState state) => GetToggle(toggle).SetState(state switch
    {
        ButtonState.Enable => StateRole.Active,
        ButtonState.Disable => StateRole.Disabled,
        ButtonState.Unvailable => StateRole.Unavailable,
        _ => throw new ArgumentOutOfRangeException(nameof(state)),
    });
}
