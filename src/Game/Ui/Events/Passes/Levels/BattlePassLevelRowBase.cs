/*
 * Draws what level rows and the renewable row share: the number and a piece of the progress line.
 * The upper part of the line follows the row's own level and the lower part the next one, so
 * neighbouring rows join up.
 */
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Passes.Levels;

/// <summary>A row of the level list, with its number on the progress line.</summary>
public abstract class BattlePassLevelRowBase : UpdatedScrollerCeilView
{
    public void RenderLevelView(int level, bool isCompleted, bool isNextCompleted)
    {
        SetLevel(level);
        Show(ImageRole.Background, !isCompleted);
        Show(ImageRole.Progress, isCompleted);
        Show(ImageRole.UpperProgress, isCompleted);
        Show(ImageRole.LowerProgress, isNextCompleted);

        void Show(ImageRole role, bool isShown) => view.GetImage(role).Image.Object.SetActive(isShown);
    }

    public virtual void SetLevel(int level) => view.SetText(TextRole.Level, level);
}
