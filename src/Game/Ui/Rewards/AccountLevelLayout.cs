/*
 * Draws the account level popup, either with its final values or with an animation. Initialize
 * does the whole setup once; when animated, the level and bonus texts count up from zero while
 * AnimateLevels fills the bar once for each level gained and then up to the current experience.
 * Every bar update goes through ShowExperience, which keeps bar and label in step.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Rewards;

/// <summary>Shows the account level, its bonuses and the experience towards the next level.</summary>
public sealed class AccountLevelLayout : BaseLayout, IInitializableLayout<ShowAccountLevelPopUpData>
{
    private const float LevelSeconds = 0.8f, BonusSeconds = 0.5f, BarsSeconds = 1.3f;

    public Button[] closeButtons = [];
    public Label levelText = null!, damageText = null!, goldText = null!;
    public ProgressBar progressBar = null!;
    public Timeline levelUpEffect = null!;

    private bool isInitialized;

    public override bool IsIndividual => false;

    public void Initialize(ShowAccountLevelPopUpData data, CommonUiData commonUiData)
    {
        // A repeated call would subscribe the close buttons again and restart the animation.
        if (isInitialized) return;
        isInitialized = true;
        closeButtons.Select(button => button.OnClick).Merge().Subscribe(_ => Hide().Forget()).UntilDestroyed(this);

        var account = Db.Instance.User.Value.AccountLevelData;
        var settings = Db.Instance.Content.AccountLevelSettings;
        var reached = settings.LevelUpgradeInfo.Take(account.Level).ToList();
        var (goal, bonuses) = (settings.GetExperienceNeeded(account.Level), settings.GetBonuses(account.Level));
        ShowBonus(damageText, bonuses.Damage, data.HasAnimation);
        ShowBonus(goldText, bonuses.Gold, data.HasAnimation);
        levelText.Text = data.HasAnimation ? "0" : $"{data.UserAccountLevelData.Level}";
        ShowExperience(account.Experience, goal);
        if (!data.HasAnimation) return;
        levelText.TweenText(0, data.UserAccountLevelData.Level, LevelSeconds);
        // At level 1 there is no gained level to replay, so the bar stays as ShowExperience has
        // just drawn it.
        if (account.Level >= 2) AnimateLevels(reached, data.UserAccountLevelData.Experience, goal).Forget();
    }

    /// <summary>
    /// The running text has two fixed decimals and the final one drops trailing zeros: 2.5 counts
    /// up to +2.50% and ends as +2.5%.
    /// </summary>
    private static void ShowBonus(Label label, float percent, bool isAnimated)
    {
        Show(isAnimated ? 0 : percent);
        if (isAnimated)
            Tween.To(0, percent, BonusSeconds,
                value => label.Text = string.Create(CultureInfo.InvariantCulture, $"+{value:0.00}%"))
                .OnComplete(() => Show(percent)).WithTarget(label);

        void Show(float value) => label.Text = string.Create(CultureInfo.InvariantCulture, $"+{value:0.####}%");
    }

    private async Task AnimateLevels(List<AccountLevelUpgradeInfo> reached, int experience, int goal)
    {
        // At level 3 each of the three fills gets about 0.43 seconds: two full bars for the second
        // and third row, then the partial one.
        var seconds = BarsSeconds / reached.Count;
        foreach (var row in reached.Skip(1))
        {
            levelUpEffect.Play();
            Fill(row.ExperienceAmount, row.ExperienceAmount, seconds);
            // Waits as long as the fill runs, so that a bar is full before the next one starts.
            await GameTime.Delay(seconds, DestroyToken);
        }

        // The time shrinks with the distance: 50 of 200 takes a quarter of a full fill.
        // Multiplying by the float first avoids an integer division, which would give 0.
        Fill(experience, goal, seconds * experience / goal);
    }

    private void Fill(int experience, int goal, float seconds)
    {
        // The previous fill could otherwise still write to the same bar.
        Tween.KillAll(progressBar);
        ShowExperience(0, goal);
        Tween.Count(0, experience, seconds, value => ShowExperience((int)value, goal)).Eased(Ease.Linear).WithTarget(progressBar);
    }

    private void ShowExperience(int experience, int goal) =>
        progressBar.Set(experience, goal).Label.Text = $"{experience}/{goal}";
}
