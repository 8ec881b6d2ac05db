/*
 * Plays a one-time chest sequence and hands its rewards to the message broker. Initialize sets the
 * texts, hides the reward and the button, then starts ShowChest without waiting for it. ShowChest
 * runs on DestroyToken, so its waits end with the overlay. The chest grows and opens, the reward
 * rises out of it, and a click on the get button publishes the rewards before the overlay hides
 * itself.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Rewards;

/// <summary>A chest that flies in from a point of the screen, opens, and shows the amount of its first reward.</summary>
public sealed class ChestOverlay : BaseLayout, IInitializableLayout<ChestRewardData>
{
    private const double OpenSeconds = 0.45, RiseSeconds = 0.5, CloseDelay = 1.5;

    public ChestView chestPoint = null!;
    public Control chestRewardParent = null!;
    public Label chestRewardCoinsText = null!, getText = null!;
    public Button chestGetButton = null!;
    public float chestMoveDuration;

    /// <summary>The easing of the reward's growth.</summary>
    public Func<float, float> chestRewardCurve = Ease.OutBack;

    private bool isStarted;

    public override bool IsIndividual => false;

    public void Initialize(ChestRewardData data, CommonUiData commonUiData)
    {
        // A second call stops here, because two runs of ShowChest would move the same controls and
        // publish the rewards twice.
        if (isStarted) return;
        isStarted = true;
        chestRewardParent.Object.SetActive(false);
        chestGetButton.Object.SetActive(false);
        chestRewardCoinsText.Text = $"{data.Rewards.FirstOrDefault()?.Amount ?? 0}";
        InitLocalization(commonUiData.LocalizationManager);
        Db.Instance.SyncUser();
        ShowChest(data, DestroyToken).Forget();
    }

    public void InitLocalization(ILocalizationManager localizationManager) =>
        getText.Text = localizationManager.GetLocalizedString(BUTTON_GET_BOX);

    private async Task ShowChest(ChestRewardData data, CancellationToken token)
    {
        GrowFrom(chestPoint, data.StartUiPosition, chestMoveDuration, Ease.OutBack);
        await GameTime.Delay(chestMoveDuration, token);
        chestPoint.Open();
        await GameTime.Delay(OpenSeconds, token);
        chestRewardParent.Object.SetActive(true);
        GrowFrom(chestRewardParent, chestPoint.Transform.Position, RiseSeconds, chestRewardCurve);
        await GameTime.Delay(RiseSeconds, token);
        Fade.In(chestGetButton.Object);
        await chestGetButton.OnClick.WaitForValue(token);
        Fade.Out(chestGetButton.Object, isDisable: true);
        // The label shows the first reward alone, but a message goes out for each reward. If the
        // wait for the click is cancelled, none is published.
        foreach (var reward in data.Rewards)
            Host.Current.Broker.Publish(new ApplyRewardData(reward, chestRewardParent.Transform));
        await GameTime.Delay(CloseDelay, token);
        ForceHide();
    }

    /// <summary>
    /// Only starts the tweens, so the caller has to wait for the given seconds itself.
    /// </summary>
    private static void GrowFrom(Control control, Vector3 start, double seconds, Func<float, float> ease)
    {
        // The resting place is read before the control moves to the start, as it is the target of
        // the flight.
        var rest = control.Transform.Position;
        control.Scaled(0).Transform.Position = start;
        control.Transform.MoveTo(rest, seconds);
        control.Transform.ScaleTo(1, seconds).Eased(ease);
    }
}
