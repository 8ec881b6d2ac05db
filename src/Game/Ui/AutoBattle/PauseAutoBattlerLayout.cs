/*
 * Shows the pause screen of a battle. Initialize fills in the localized button texts, the level
 * and the icons of both sides, while three observables pass on the button clicks. The layout
 * itself neither closes nor touches the game time on a click; whoever subscribes decides what
 * follows.
 */
using System.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

public sealed class PauseAutoBattlerLayout : BaseLayout, IInitializableLayout<PauseAutoBattlerLayout.Data>
{
    public StatefulComponent component = null!;

    /// <summary>
    /// Looks the button up at each access, so the component must be assigned before a subscriber
    /// reads the property.
    /// </summary>
    public IObservable<Unit> CloseObservable => component.GetButton(ButtonRole.Close).OnClick;
    public IObservable<Unit> RestartObservable => component.GetButton(ButtonRole.Restart).OnClick;
    public IObservable<Unit> ContinueObservable => component.GetButton(ButtonRole.Continue).OnClick;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        var texts = commonUiData.LocalizationManager;
        component.SetText(TextRole.CloseText, texts.GetLocalizedString(AUTO_BATTLER_PAUSE_EXIT));
        component.SetText(TextRole.Restart, texts.GetLocalizedString(AUTO_BATTLER_PAUSE_RESTART));
        component.SetText(TextRole.ContinueText, texts.GetLocalizedString(AUTO_BATTLER_PAUSE_CONTINUE));
        component.SetText(TextRole.Level, texts.Format(HEADER_LEVEL_NAME, data.LevelNumber));
        component.SetImage(ImageRole.Icon1, data.PlayerIcon);
        component.SetImage(ImageRole.Icon2, data.EnemyIcon);
    }

    /// <param name="LevelNumber">Starts at 1.</param>
    public sealed record Data(int LevelNumber, Sprite? PlayerIcon, Sprite? EnemyIcon);
}
