/*
 * Shows and hides the parts of the console's window and holds the references to their controls.
 * DebugConsole subscribes to these controls and makes the decisions; the view only carries them
 * out. For the navigation, ShowNavigation fills one link per group, and a click on a link comes
 * back to ScrollTo. Whether the panel is open is not stored separately but read from its active
 * flag.
 */
using System.Reactive;
using Skirmish.Debug.Logs;
using Skirmish.Engine.Input;

namespace Skirmish.Debug.Console;

/// <summary>The console's window: the elements, the list of their groups, the log, and the question for the password.</summary>
public sealed class DebugConsoleView : Component
{
    private const Key OpenKey = Key.F12;

    public readonly MainReferences main = new();
    public readonly AuthenticationReferences authentication = new();
    public Button openBtn = null!;
    public LogsView logs = null!;

    /// <summary>The key that opens and closes the panel.</summary>
    public IObservable<Key> KeyPressed => Host.Current.Keys.Pressed.Where(key => key == OpenKey);

    public bool IsMainOpen => main.root.Object.IsActiveSelf;

    public void OpenMain()
    {
        main.root.Object.SetActive(true);
        main.search.Focus();
    }

    public void CloseMain() => main.root.Object.SetActive(false);

    public void OpenAuthentication()
    {
        authentication.exception.Object.SetActive(false);
        authentication.parent.Object.SetActive(true);
        authentication.input.Focus();
    }

    public void CloseAuthentication()
    {
        authentication.parent.Object.SetActive(false);
        // Removes the typed password in silence, whether it was right or the question was
        // cancelled.
        authentication.input.SetWithoutNotify("");
    }

    /// <summary>Lists the groups with the number of their elements. A click scrolls to the group.</summary>
    public void ShowNavigation(IReadOnlyList<Group> groups)
    {
        // Adds missing links but removes none. After a search that leaves 3 of 5 groups, two links
        // are merely hidden and serve again later.
        while (main.navigation.Object.Children.Count < groups.Count)
            Host.Current.Assets.Instantiate<GroupLinkView>("Console/GroupLink", main.navigation.Object);
        foreach (var (i, item) in main.navigation.Object.Children.Index())
        {
            item.SetActive(i < groups.Count);
            // Each child of the navigation must be a link, because the component is taken for
            // granted here.
            if (i < groups.Count) item.GetComponent<GroupLinkView>()!.Show(groups[i], this);
        }
    }

    public void ScrollTo(Group group)
    {
        // Expanded before measuring, since opening the group changes the height of the content.
        group.Expand();
        var scroll = main.scroll;
        var content = scroll.Content;
        // Applies the new layout at once; the positions read below would otherwise be those from
        // before the expansion.
        content.RebuildLayoutNow();
        var top = content.RectOf(group.Transform);
        // The height that does not fit into the window. The minimum of 1 avoids a division by zero
        // when everything fits.
        var hidden = Math.Max(content.Size.Y - scroll.Size.Y, 1);
        // The group's distance from the top as a share of the hidden height: 300 of 600 gives 0.5.
        // A group 900 down would give 1.5 and is limited to 1, the end of the list.
        scroll.NormalizedPosition = new Vector2(0, Math.Clamp((content.Rect.Top - top.Top) / hidden, 0, 1));
    }

    /// <summary>The panel with the groups.</summary>
    public sealed class MainReferences
    {
        public Control root = null!, content = null!, navigation = null!;
        public Group defaultGroup = null!;
        public Button closeBtn = null!, collapseGroups = null!, expandGroups = null!;
        public TextField search = null!;
        public ScrollView scroll = null!;
    }

    /// <summary>The question for the password.</summary>
    public sealed class AuthenticationReferences
    {
        public Control parent = null!;
        public TextField input = null!;
        public Label exception = null!;
        public Button closeBtn = null!;
    }
}

/// <summary>A line in the list of groups.</summary>
public sealed class GroupLinkView : Control
{
    public Button button = null!;
    public Label label = null!, count = null!;

    private IDisposable? subscription;

    public void Show(Group group, DebugConsoleView view)
    {
        (label.Text, count.Text) = (group.Name, $"{group.MatchCount}");
        // Links are reused for other groups. Without this, a click would also scroll to the group
        // shown before.
        subscription?.Dispose();
        subscription = button.OnClick.Subscribe(_ => view.ScrollTo(group));
    }
}
