using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Screens.Views;

/// <summary>The state of a reward card or a price button.</summary>
public enum ItemState { Idle, Bought, Locked }

internal static class ItemStateExtensions
{
    public static StateRole ToStateRole(this ItemState state) => state switch
    {
        ItemState.Idle => StateRole.Active,
        ItemState.Bought => StateRole.Claimed,
        ItemState.Locked => StateRole.Locked,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    };
}
