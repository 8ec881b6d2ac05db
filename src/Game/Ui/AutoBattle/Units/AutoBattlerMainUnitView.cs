using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Engine.Input;
using Skirmish.Framework.Layout;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The card of a unit that can be chosen. Emits each click.</summary>
public sealed class AutoBattlerMainUnitView : Control, IUnitView, ISelectableView, ILevelChangeView, IDragHandler,
    IObservable<AutoBattlerMainUnitView.Click>
{
    /// <summary>The least slope of a drag off the card. In a list that is too long for its view, a flatter one scrolls.</summary>
    private const float MinDragSlope = 0.5f;

    public StatefulComponent component = null!;

    private readonly Subject<Click> clicks = new();
    private CompositeDisposable subscriptions = [];

    public UiUnitData? Data { get; private set; }

    /// <summary>If set, the player can drag the unit off its card.</summary>
    public UnitDrag? Drag { get; set; }

    private string Id => Data!.Id;

    public void SetUnit(UiUnitData data)
    {
        subscriptions.Dispose();
        subscriptions = [];
        Data = data;
        Refresh();
        component.SetState(data.UnitData.Value.RareType.ToStateRole());
        component.SetText(TextRole.Description, TarnWrapper.LocalizationManager.GetLocalizedString(AUTO_BATTLER_SELECTED_UNIT));
        component.GetInnerComponent(InnerComponentRole.Unknown).Object.SetActive(false);
        component.SetState(StateRole.Idle);
        OnClick(component, ButtonRole.Action, () => clicks.OnNext(default));
    }

    public void SetCommand(ISelectCommand command)
    {
        ShowSelected();
        command.Where(id => id == Id).Subscribe(_ => ShowSelected()).AddTo(subscriptions);
        OnClick(component, ButtonRole.Action, Toggle);

        void Toggle()
        {
            var wasSelected = command.IsSelected(Id);
            if (!command.Execute(Id) && !wasSelected) LockedFeedback.Play(component.GetButton(ButtonRole.Action).Button,
                TarnWrapper.LocalizationManager.GetLocalizedString("auto_battler_squad_full"));
        }

        void ShowSelected() => component.SetState(command.IsSelected(Id) ? StateRole.Selected : StateRole.Idle);
    }

    public void SetCommands(IReactiveCommand<string> upCommand, IReactiveCommand<string> downCommand)
    {
        var arrows = component.GetInnerComponent(InnerComponentRole.Unknown);
        arrows.Object.SetActive(true);
        OnClick(arrows, ButtonRole.Up, () => ChangeLevel(upCommand));
        OnClick(arrows, ButtonRole.Down, () => ChangeLevel(downCommand));

        void ChangeLevel(IReactiveCommand<string> command)
        {
            command.Execute(Id);
            Refresh();
        }
    }

    public IDisposable Subscribe(IObserver<Click> observer) => clicks.Subscribe(observer);

    public void Dispose()
    {
        subscriptions.Dispose();
        Drag = null;
    }

    bool IDragHandler.AcceptsDrag(Finger finger)
    {
        var distance = Vector2.Abs(finger.Position - finger.StartPosition);
        var list = Object.FindInParents<ScrollView>();
        return Drag != null && (distance.Y > distance.X * MinDragSlope || list?.Content.Size.X <= list?.Size.X);
    }

    void IDragHandler.OnDragBegin(Finger finger) => Drag?.Begin(Id);

    void IDragHandler.OnDrag(Finger finger) => Drag?.Move(finger.Position);

    void IDragHandler.OnDragEnd(Finger finger) => Drag?.End(finger);

    protected override void OnDestroyed() => Dispose();

    private void OnClick(StatefulComponent view, ButtonRole role, Action handle) =>
        view.GetButton(role).OnClick.Subscribe(_ => handle()).AddTo(subscriptions);

    private void Refresh()
    {
        component.SetText(
            TextRole.Level, TarnWrapper.LocalizationManager.Format(SHORT_LEVEL_UNIT, Data!.UnitData.Value.Level));
        component.SetImage(ImageRole.Icon, Data.Icon);
        component.SetImage(ImageRole.UnitType, Data.TypeIcon);
        component.SetText(TextRole.CombatPower, Data.CombatPower.Value.FormatInt());
    }

    public readonly record struct Click;
}
