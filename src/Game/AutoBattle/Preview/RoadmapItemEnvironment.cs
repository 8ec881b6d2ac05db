using Skirmish.Battle.Units.Views;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.AutoBattle.Preview;

/// <summary>The scenery of one camp: its stage, flags and sign. It changes sides when the camp's level is won.</summary>
public sealed class RoadmapItemEnvironment : Component
{
    /// <summary>Every tenth level has a grand squad.</summary>
    private const int BossInterval = 10;

    private const double ChangeSeconds = 0.7, FallSeconds = 1.3;

    /// <summary>How deep a beaten fortress sinks, so that it does not hide the next camp.</summary>
    private const float FallDepth = 3.4f, BlastScale = 6;

    /// <summary>The colours of the two sides: the player's and the enemy's.</summary>
    public Color[] sideColors = [];

    /// <summary>Shared by everything that has the colour of the camp's owner.</summary>
    public Look paint = null!;

    /// <summary>Only shown in the camp of a grand squad.</summary>
    public SceneObject fortress = null!;

    /// <summary>Holds the three plates, of which one is shown.</summary>
    public SceneObject sign = null!;

    public SceneObject enemySign = null!, bossSign = null!, wonSign = null!;
    public Label[] levelTexts = [];

    /// <summary>Starts when the level is won.</summary>
    public Timeline celebration = null!;

    private Tween? change;

    /// <param name="levelNumber">Starts at 1.</param>
    public static bool IsBoss(int levelNumber) => levelNumber > 0 && levelNumber % BossInterval == 0;

    /// <param name="levelNumber">Starts at 1.</param>
    public void Show(int levelNumber, bool isLevelFinished)
    {
        var isBoss = IsBoss(levelNumber);
        change?.Kill();
        paint.Tint = sideColors[isLevelFinished ? 0 : 1];
        fortress.SetActive(isBoss);
        LowerFortress(isLevelFinished ? FallDepth : 0);
        enemySign.SetActive(!isLevelFinished && !isBoss);
        bossSign.SetActive(!isLevelFinished && isBoss);
        wonSign.SetActive(isLevelFinished);
        var text = TarnWrapper.LocalizationManager.Format(HEADER_LEVEL_NAME, levelNumber);
        foreach (var label in levelTexts) label.Text = text;
    }

    public void FinishLevel()
    {
        enemySign.SetActive(false);
        bossSign.SetActive(false);
        wonSign.SetActive(true);
        celebration.Play();
        if (fortress.IsActive) EffectPool.Play(EffectPool.Template("Blast"), fortress.Transform.Position, BlastScale);
        change = new Sequence()
            .Then(Tween.To(0, 1, ChangeSeconds, value => paint.Tint = Color.Lerp(sideColors[1], sideColors[0], value)))
            .Join(Tween.To(0, FallDepth, FallSeconds, LowerFortress).Eased(Ease.InQuad)).UntilDestroyed(this);
    }

    private void LowerFortress(float depth) =>
        fortress.Transform.LocalPosition = fortress.Transform.LocalPosition with { Y = -depth };
}
