using System.Reactive.Disposables;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Framework;
using static Skirmish.Data.Constants.TutorialUiPathConstants;

namespace Skirmish.Battle.Tutorial;

/// <summary>Pauses the battle and points at the ability button until the player uses the ability, for free.</summary>
public sealed class AbilityTutorialAction(TutorialAbilityActionData record) : BaseTutorialAction(record)
{
    private const int ButtonOrder = 200;
    private const double HandPoseSeconds = 0.5;

    /// <summary>The button is in the bottom right corner, so the hand points at it from the left.</summary>
    private const float HandDegrees = -90;

    public string HandViewPrefabPath => GetKey(record.HandPrefabPath, TUTORIAL_HAND);
    public string BlackoutPrefabPath => GetKey(record.BlackoutPrefabPath, BLACKOUT_VIEW);
    public string OnTapParticlePath => GetKey(record.OnTapParticlePrefabPath, ON_TAP_VFX);

    /// <summary>With the default asset keys filled in.</summary>
    public override ITutorialActionData GetTutorialActionData() => record with
    {
        HandPrefabPath = HandViewPrefabPath,
        BlackoutPrefabPath = BlackoutPrefabPath,
        OnTapParticlePrefabPath = OnTapParticlePath,
    };

    public override async Task Invoke(TutorialActionData data)
    {
        var ability = Db.Instance.Content.Commanders[0].Abilities[0];
        var button = data.Abilities.First(candidate => candidate.CommanderAbility == ability);
        var buttonObject = button.Transform.Object;
        buttonObject.SetActive(false);
        buttonObject.Parent!.SetActive(true);
        button.IsFreeUse = true;
        await GameTime.Delay(record.StartDelay, data.Token);

        // The ability needs a target, and none can spawn while the battle is paused. Before that, a dialog can have paused it.
        await Frames.Until(() => GameTime.Scale > 0 && HasTarget(), data.Token);

        using var views = new CompositeDisposable();
        buttonObject.SetActive(true);
        var order = buttonObject.AddComponent(new DrawOrder { Layer = CanvasLayers.Tutorials, Order = ButtonOrder });
        Host.Current.KeyboardFocus.Suggested = buttonObject.FindInChildren<Button>();
        views.Add(Disposable.Create(() =>
        {
            GameTime.Scale = 1;
            Host.Current.KeyboardFocus.Suggested = null;
            if (!buttonObject.IsAlive()) return;
            order.Destroy();
            button.IsFreeUse = false;
        }));
        ShowHint(data.Canvas, button.Transform, views);
        GameTime.Scale = 0;
        // Every frame: other code may restore the time scale, and the last target can still die in the frame of the pause.
        Frames.Every.Subscribe(_ => GameTime.Scale = HasTarget() ? 0 : 1).AddTo(views);
        Host.Current.Broker.Publish(new UiClearEvent());
        await Host.Current.Broker.Receive<UseAbilityData>().Where(use => use.CommanderAbility == ability)
            .WaitForValue(data.Token);

        bool HasTarget() => data.UnitsObserver.Units.Any(unit => unit.IsAlive && unit.Owner != data.PlayerOwner);
    }

    private void ShowHint(CanvasRoot canvas, RectTransform button, CompositeDisposable views)
    {
        Show<Control>(BlackoutPrefabPath, canvas.Object, views);
        var effect = Show<TutorialTapEffect>(OnTapParticlePath, canvas.Object, views);
        var hand = Show<TutorialHandView>(HandViewPrefabPath, canvas.Object, views);
        hand.Rotated(0, 0, HandDegrees).ChangeState(TutorialHandViewStateType.Simple);
        RealTime.Every(HandPoseSeconds).Subscribe(tick =>
        {
            var isTap = tick % 2 == 1;
            hand.ChangeState(isTap ? TutorialHandViewStateType.Tap : TutorialHandViewStateType.Simple);
            if (isTap) effect.Play();
        }).AddTo(views);

        // Every frame, because a resize moves the button.
        Frames.Every.StartWith(Frames.Count).Subscribe(_ =>
        {
            effect.Transform.Position = hand.Transform.Position = button.Position;
            hand.Transform.AnchoredPosition += new Vector2(record.HandOffsetOx, record.HandOffsetOy);
        }).AddTo(views);
    }
}
