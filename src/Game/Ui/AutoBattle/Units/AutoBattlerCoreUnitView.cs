using System.Globalization;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Publisher;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The card of a unit in the battle. Emits the states of its ability.</summary>
public interface IAutoBattlerCoreUnitView : IObservable<IAutoBattlerCoreUnitView.AbilityState>, IDisposable
{
    public enum UnitState { Idle, Dead }

    public enum AbilityState { Cooldown, ReadyToUse, Disabled }

    void SetCoreUnit(UnitData data);

    /// <summary>Call it after <see cref="SetCoreUnit"/>, for a unit with an active ability.</summary>
    void SetAbility(AbilityData data);

    public sealed record UnitData(
        string Id, IObservable<float> Health, IObservable<float> MaxHealth, IObservable<UnitState> State);

    /// <param name="Cooldown">The part that is left, from 1 to 0, and the seconds of the whole cooldown.</param>
    public sealed record AbilityData(
        IReactiveCommand<System.Reactive.Unit> UseCommand, IObservable<AbilityState> State,
        IObservable<(float Part, float Seconds)> Cooldown, Sprite? Icon, Color FrameColor, string DescriptionKey);
}

/// <summary>A unit's health, and the button of its active ability.</summary>
public sealed class AutoBattlerCoreUnitView : Control, IUnitView, IAutoBattlerCoreUnitView
{
    private const float LowHealth = 0.35f;

    public StatefulComponent component = null!;
    public Label keyText = null!;
    public Image healthProgress = null!;
    public Sprite fullHealth = null!, lowHealth = null!;
    public AudioKey useAbilityAudio, abilityReadyAudio;
    public HapticPreset useAbilityHaptic, failUseAbilityHaptic, abilityReadyHaptic;

    private readonly Subject<IAutoBattlerCoreUnitView.AbilityState> abilityStates = new();
    private CompositeDisposable subscriptions = [];
    private StateRole currentState;
    private float maxHealth;
    private string abilityKey = "";

    public UiUnitData? Data { get; private set; }
    public IObservable<System.Reactive.Unit> OnUseButtonClicked => component.GetButton(ButtonRole.Action).OnClick;

    public bool IsAbilityReady => currentState == StateRole.Active;

    /// <summary>Localized: the unit and what a click on its card does.</summary>
    public string Explanation => Localize(Data!.UnitData.Value.Name) + "\n" + Localize(abilityKey);

    /// <summary>The key that uses the ability.</summary>
    public Key UseKey
    {
        set
        {
            component.GetButton(ButtonRole.Action).Button.ShortcutKey = value;
            keyText.Text = value.Caption();
        }
    }

    public void SetUnit(UiUnitData data)
    {
        Data = data;
        component.SetImage(ImageRole.Icon, data.Icon);
        component.SetState(data.UnitData.Value.RareType.ToStateRole());
    }

    public void SetCoreUnit(IAutoBattlerCoreUnitView.UnitData data)
    {
        subscriptions.Dispose();
        subscriptions = [];
        Object.Name = data.Id;
        component.SetText(TextRole.Description, "");
        SetState(StateRole.Disabled);
        abilityKey = "explain_no_ability";
        data.MaxHealth.Where(value => value > 0).Subscribe(value => maxHealth = value).AddTo(subscriptions);
        data.Health.Subscribe(RefreshHealth).AddTo(subscriptions);
        data.State.Subscribe(RefreshUnitState).AddTo(subscriptions);
    }

    public void SetAbility(IAutoBattlerCoreUnitView.AbilityData data)
    {
        var ability = component.GetInnerComponent(InnerComponentRole.Ability);
        ability.SetImage(ImageRole.Icon, data.Icon);
        ability.GetImage(ImageRole.Frame).Image.Color = data.FrameColor;
        component.GetImage(ImageRole.Cooldown).Image.FillAmount = 1;
        SetState(StateRole.Idle);
        abilityKey = data.DescriptionKey;
        data.State.Subscribe(RefreshAbilityState).AddTo(subscriptions);
        data.Cooldown.Subscribe(RefreshCooldown).AddTo(subscriptions);
        OnUseButtonClicked.Subscribe(_ => Use(data.UseCommand)).AddTo(subscriptions);
    }

    public IDisposable Subscribe(IObserver<IAutoBattlerCoreUnitView.AbilityState> observer) => abilityStates.Subscribe(observer);

    public void Dispose() => subscriptions.Dispose();

    protected override void OnDestroyed() => Dispose();

    private void Use(IReactiveCommand<System.Reactive.Unit> command)
    {
        var isUsed = command.Execute(default);
        useAbilityAudio.Play();
        HapticFeedback.Play(isUsed ? useAbilityHaptic : failUseAbilityHaptic);
    }

    private static string Localize(string key) => TarnWrapper.LocalizationManager.GetLocalizedString(key);

    private void RefreshHealth(float health)
    {
        var share = maxHealth > 0 ? health / maxHealth : 0;
        healthProgress.FillAmount = share;
        healthProgress.Sprite = share < LowHealth ? lowHealth : fullHealth;
    }

    private void RefreshCooldown((float Part, float Seconds) cooldown)
    {
        if (currentState == StateRole.Dead) return;
        var seconds = (int)MathF.Ceiling(cooldown.Part * cooldown.Seconds);
        component.SetText(TextRole.Description, seconds.ToString(CultureInfo.InvariantCulture));
        component.GetImage(ImageRole.Cooldown).Image.FillAmount = cooldown.Part;
    }

    private void RefreshAbilityState(IAutoBattlerCoreUnitView.AbilityState state)
    {
        if (currentState == StateRole.Dead) return;
        SetState(state switch
        {
            IAutoBattlerCoreUnitView.AbilityState.Cooldown => StateRole.Idle,
            IAutoBattlerCoreUnitView.AbilityState.ReadyToUse => StateRole.Active,
            IAutoBattlerCoreUnitView.AbilityState.Disabled => StateRole.Dead,
            _ => throw new ArgumentOutOfRangeException(nameof(state)),
        });
        abilityStates.OnNext(state);
        if (state != IAutoBattlerCoreUnitView.AbilityState.ReadyToUse) return;
        abilityReadyAudio.Play();
        HapticFeedback.Play(abilityReadyHaptic);
    }

    private void RefreshUnitState(IAutoBattlerCoreUnitView.UnitState state)
    {
        if (state != IAutoBattlerCoreUnitView.UnitState.Dead) return;
        SetState(StateRole.Dead);
        component.SetText(TextRole.Description, Localize(AUTO_BATTLER_UNIT_DEAD));
        subscriptions.Dispose();
    }

    private void SetState(StateRole state)
    {
        if (state == currentState) return;
        currentState = state;
        component.SetState(state);
    }
}
