using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>Selects an option by index. A click opens the list; choosing an option or pressing elsewhere closes it.</summary>
public sealed class Dropdown() : ValueControl<int>(0), IClickHandler
{
    private const int ListDrawOrder = 1000;

    private IDisposable? outsidePressSubscription;

    /// <summary>Displays the selected option.</summary>
    public required Label Label { get; init; }

    /// <summary>The parent of the option buttons while the list is open, usually a column that fits its content.</summary>
    public required Control List { get; init; }

    public required Func<string, Button> CreateOption { get; init; }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            Value = Value;
            UpdateVisuals();
        }
    } = [];

    public bool IsOpen => outsidePressSubscription != null;

    public void Open()
    {
        if (IsOpen || !IsUsable || Options.Count == 0) return;
        for (var i = 0; i < Options.Count; i++)
        {
            var (option, index) = (CreateOption(Options[i]), i);
            option.OnClick.Subscribe(_ =>
            {
                Close();
                Value = index;
            });
            List.Has(option);
        }
        List.Object.SetActive(true);
        List.Transform.RebuildLayoutNow();
        if (HasFocus) Host.Current.KeyboardFocus.MoveTo(List.Object.Children.ElementAt(Value).GetComponent<Button>());
        outsidePressSubscription = Host.Current.Pointers.Down
            .Where(finger => !List.Transform.ContainsScreenPoint(finger.Position)
                && !Transform.ContainsScreenPoint(finger.Position))
            .Subscribe(_ => Close());
    }

    public void Close()
    {
        if (outsidePressSubscription == null) return;
        outsidePressSubscription.Dispose();
        outsidePressSubscription = null;
        List.Object.SetActive(false);
        var focus = Host.Current.KeyboardFocus;
        if (focus.Control?.Object.IsDescendantOf(List.Object) == true) focus.MoveTo(this);
        foreach (var option in List.Object.Children) option.Destroy();
    }

    void IClickHandler.OnClick(Finger finger)
    {
        if (IsOpen) Close();
        else Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        List.Object.SetActive(false);
        List.With(new DrawOrder { Order = ListDrawOrder }, new FocusScope());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    protected override int Coerce(int value) => Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));

    protected override void UpdateVisuals() => Label.Text = Value < Options.Count ? Options[Value] : "";
}
