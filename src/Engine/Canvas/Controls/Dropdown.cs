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

    /// <summary>The parent of <see cref="List"/>, if the list can be longer than <see cref="ListHeight"/>.</summary>
    public ScrollView? Scroll { get; init; }

    /// <summary>The height above which <see cref="Scroll"/> scrolls the open list, in page units.</summary>
    public float ListHeight { get; set; } = float.PositiveInfinity;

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

    private Control ListFrame => Scroll ?? List;

    public bool IsOpen => outsidePressSubscription != null;

    public void Open()
    {
        if (IsOpen || !IsUsable || Options.Count == 0) return;
        for (var i = 0; i < Options.Count; i++)
        {
            var option = CreateOption(Options[i]);
            var index = i;
            option.OnClick.Subscribe(_ =>
            {
                Close();
                Value = index;
            });
            List.Has(option);
        }
        ListFrame.Object.SetActive(true);
        List.Transform.RebuildLayoutNow();
        if (Scroll != null) ScrollToSelected(Scroll);
        if (HasFocus) Host.Current.KeyboardFocus.MoveTo(List.Object.Children.ElementAt(Value).GetComponent<Button>());
        outsidePressSubscription = Host.Current.Pointers.Down
            .Where(finger => !ListFrame.Transform.ContainsScreenPoint(finger.Position)
                && !Transform.ContainsScreenPoint(finger.Position))
            .Subscribe(_ => Close());
    }

    public void Close()
    {
        if (outsidePressSubscription == null) return;
        outsidePressSubscription.Dispose();
        outsidePressSubscription = null;
        ListFrame.Object.SetActive(false);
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
        ListFrame.Object.SetActive(false);
        ListFrame.With(new DrawOrder { Order = ListDrawOrder }, new FocusScope());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    private void ScrollToSelected(ScrollView scroll)
    {
        scroll.Transform.Size = new Vector2(scroll.Size.X, Math.Min(List.Size.Y, ListHeight));
        scroll.NormalizedPosition = new Vector2(0, 1 - (float)Value / Math.Max(Options.Count - 1, 1));
    }

    protected override int Coerce(int value) => Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));

    protected override void UpdateVisuals() => Label.Text = Value < Options.Count ? Options[Value] : "";
}
