/*
 * Keeps an index into Options and builds the option buttons afresh for each opening. Open asks
 * MakeOption for a button per entry and puts it under List; Close destroys them again and hides
 * List. The subscription to presses outside doubles as the open state, so Open and Close both do
 * nothing when the list is already in the wanted state.
 */
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// <summary>Selects an option by index. A click opens the list; choosing an option or pressing elsewhere closes it.</summary>
public sealed class Dropdown() : ValueControl<int>(0), IClicked
{
    private const int ListDrawOrder = 1000;

    private IDisposable? outsidePressSubscription;

    /// <summary>Displays the selected option.</summary>
    public required Label Label { get; init; }

    /// <summary>The parent of the option buttons while the list is open, usually a column that fits its content.</summary>
    public required Control List { get; init; }

    public required Func<string, Button> MakeOption { get; init; }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            // Sends the index through the setter again, because it may lie beyond the end of a
            // shorter list.
            Value = Value;
            // Needed even if the index stays the same, since the text at that index may have
            // changed.
            Show();
        }
    } = [];

    public bool IsOpen => outsidePressSubscription != null;

    public void Open()
    {
        if (IsOpen || !IsUsable) return;
        for (var i = 0; i < Options.Count; i++)
        {
            // Copies i for the handler; a captured loop variable would hold the final count in
            // every button.
            var (option, index) = (MakeOption(Options[i]), i);
            option.Clicked.Subscribe(_ =>
            {
                Close();
                Value = index;
            });
            List.Has(option);
        }
        List.Object.SetActive(true);
        // Presses on the dropdown itself are left out, or the press would close the list and the
        // click that follows would open it again.
        outsidePressSubscription = Host.Current.Pointers.Down
            .Where(finger => !List.Transform.IsUnder(finger.Position) && !Transform.IsUnder(finger.Position))
            .Subscribe(_ => Close());
    }

    public void Close()
    {
        if (outsidePressSubscription == null) return;
        outsidePressSubscription.Dispose();
        outsidePressSubscription = null;
        List.Object.SetActive(false);
        // Every child of List goes, not just the buttons made by Open, so List must hold nothing
        // permanent.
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
        List.Object.Add(new DrawOrder { Order = ListDrawOrder });
    }

    protected override void Disabled()
    {
        base.Disabled();
        Close();
    }

    /// <summary>
    /// With 3 options, 4 becomes 2. The inner Math.Max keeps the upper bound at 0 for an empty
    /// list, where Math.Clamp would otherwise throw.
    /// </summary>
    protected override int Allowed(int value) => Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));

    protected override void Show() => Label.Text = Value < Options.Count ? Options[Value] : "";
}
