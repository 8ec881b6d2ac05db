using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// One of several options, by number. A click opens the list of all; a choice or a touch elsewhere closes it.
public sealed class Dropdown() : ValueControl<int>(0), IClicked
{
    private const int AboveTheScreen = 1000;

    private IDisposable? open;

    /// Shows the choice.
    public required Label Label { get; init; }

    /// Gets an option for each text while it is open: mostly a column that fits its content.
    public required Control List { get; init; }

    public required Func<string, Button> MakeOption { get; init; }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            Value = Value;
            Show();
        }
    } = [];

    public bool IsOpen => open != null;

    public void Open()
    {
        if (IsOpen || !IsUsable) return;
        for (var i = 0; i < Options.Count; i++)
        {
            var (option, number) = (MakeOption(Options[i]), i);
            option.Clicked.Subscribe(_ =>
            {
                Close();
                Value = number;
            });
            List.Has(option);
        }
        List.Object.SetActive(true);
        open = Host.Current.Pointers.Down.Where(finger => !List.Transform.IsUnder(finger.Position) && !Transform.IsUnder(finger.Position))
            .Subscribe(_ => Close());
    }

    public void Close()
    {
        if (open == null) return;
        open.Dispose();
        open = null;
        List.Object.SetActive(false);
        foreach (var option in List.Object.Children) option.Destroy();
    }

    void IClicked.Clicked(Finger finger)
    {
        if (IsOpen) Close();
        else Open();
    }

    protected override void Created()
    {
        base.Created();
        List.Object.SetActive(false);
        List.Object.Add(new DrawOrder { Order = AboveTheScreen });
    }

    protected override void Disabled()
    {
        base.Disabled();
        Close();
    }

    protected override int Allowed(int value) => Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));

    protected override void Show() => Label.Text = Value < Options.Count ? Options[Value] : "";
}
