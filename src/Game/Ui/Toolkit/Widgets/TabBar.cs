namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Keeps exactly one of its tabs selected.</summary>
public sealed class TabBar : Control
{
    public required IReadOnlyList<Tab> Tabs { get; init; }

    /// <summary>Index of the selected tab, changed by a click or from code.</summary>
    public ReactiveProperty<int> Selected { get; } = new(0);

    protected override void OnCreated()
    {
        foreach (var (index, tab) in Tabs.Index())
        {
            tab.Button.OnClick.Subscribe(_ => Selected.Value = index).UntilDestroyed(this);
            Selected.Subscribe(selected => tab.State = selected == index ? TabState.Selected : TabState.Normal)
                .UntilDestroyed(this);
        }
    }
}
