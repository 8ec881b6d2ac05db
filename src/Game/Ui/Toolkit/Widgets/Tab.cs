/*
 * Pairs a button with a two-state look that TabBar sets.
 */
namespace Skirmish.Ui.Toolkit.Widgets;

public sealed class Tab : StateView<TabState>
{
    public required Button Button { get; init; }
}
