/*
 * Draws the progress bar, elapsed time and hourly rate of one idle income. Initialize writes the
 * rate once and draws immediately; OnUpdate then redraws the time about once a second and does
 * nothing before Initialize.
 */
using System.Globalization;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data.Rewards;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>Shows how long an idle income has accrued, and how much it brings.</summary>
public sealed class IdleIncomeProgress : Component
{
    public Label elapsedText = null!, rateText = null!;
    public ProgressBar progressBar = null!;

    private IIdleIncomeProcessor? income;
    private double nextUpdate;

    public void Initialize(IIdleIncomeProcessor processor)
    {
        income = processor;
        nextUpdate = 0;
        // Converts the rate per second to one per hour: 0.002 becomes 7.2. An income without event
        // coins counts as 0.
        var perHour = processor.GetCurrentIncomePerSecond().GetValueOrDefault(typeof(EventCoinsReward)) * 60 * 60;
        rateText.Text = TarnWrapper.LocalizationManager.Format(IDLE_INCOME_CURRENT_LEVEL_INCOME,
            perHour.ToString("0.#", CultureInfo.CurrentCulture));
        Update();
    }

    protected override void OnUpdate()
    {
        if (income == null || RealTime.Now < nextUpdate) return;
        nextUpdate = RealTime.Now + 1;
        Update();
    }

    private void Update()
    {
        // Limited to the duration, so the bar and the time stop at full.
        var elapsed = income!.ElapsedTime.ClampTo(income.Duration);
        progressBar.Value = (float)(elapsed / income.Duration);
        elapsedText.Text = Format(elapsed);
        progressBar.Label.Text = $"{Format(elapsed)} / {Format(income.Duration)}";
    }

    /// <summary>
    /// Whole hours run past a day: 26 hours 5 minutes gives 26 and 5.
    /// </summary>
    private static string Format(TimeSpan time) =>
        TarnWrapper.LocalizationManager.Format("auto_battler_meta_idle_income_time", (int)time.TotalHours, time.Minutes);
}
