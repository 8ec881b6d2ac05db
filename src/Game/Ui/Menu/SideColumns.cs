/*
 * Builds the menu's side buttons from sources, puts them in the order of the config and drops
 * those beyond a column's size. CreateOffersButton comes first, since AnimateShowOfferButtons and
 * the periodic attention animation work on the list that it leaves in buttons. A per-frame
 * subscription made in OnCreated hides columns without visible buttons and starts the attention
 * round when nextAttentionTime is reached. A rebuild or the disabling of this control cancels the
 * entrance through showCancellation.
 */
using Skirmish.Data.Settings;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>The two columns of feature and offer buttons at the sides of the main menu.</summary>
public sealed class SideColumns : Control
{
    /// <summary>
    /// The delay and the interval are in seconds. The overlaps are fractions of an animation's
    /// duration to wait before the next button starts: with 0.3, a slide of 1 second is followed by
    /// the next after 0.3 seconds.
    /// </summary>
    private const double FirstAttentionDelay = 2.5, AttentionInterval = 5, AttentionOverlap = 0.5, ShowOverlap = 0.3;

    public Control leftOfferButtonsParent = null!, rightOfferButtonsParent = null!;

    private List<MainButton> buttons = [];
    private CancellationTokenSource? showCancellation;
    private double nextAttentionTime;

    /// <summary>In creation order, without the buttons that did not fit.</summary>
    public IReadOnlyList<MainButton> Buttons => buttons;

    /// <summary>A button whose id is in neither column is not created.</summary>
    public void CreateOffersButton(IEnumerable<SideButtonSource> sources, MainLayoutConfig config, CommonUiData ui)
    {
        showCancellation?.Cancel();
        leftOfferButtonsParent.Transform.Clear(isImmediate: true);
        rightOfferButtonsParent.Transform.Clear(isImmediate: true);

        var table = new OrderedDictionary<string, MainButton>();
        // Only the first source of an id is used, which also keeps table.Add from throwing on a
        // duplicate key.
        foreach (var source in sources.DistinctBy(source => source.Id))
            if (GetColumnById(source.Id, config) is { } column && TryCreate(source, column.Object, ui) is { } button)
                table.Add(source.Id, button);
        SortButtons(config.LeftColumnIds);
        SortButtons(config.RightColumnIds);
        FixColumnsSize(leftOfferButtonsParent, config.LeftColumnMaxSize);
        FixColumnsSize(rightOfferButtonsParent, config.RightColumnMaxSize);
        buttons = [.. table.Values];
        nextAttentionTime = GameTime.Now + FirstAttentionDelay;
        CheckOffersParent();

        void SortButtons(string[] ids)
        {
            // Moves each button to the end in turn, which leaves them in the order of ids. With
            // ids a, b, c and buttons c, a present, a goes last, then c, giving a, c.
            foreach (var id in ids.Distinct().Where(table.ContainsKey)) table[id].Object.SiblingIndex = int.MaxValue;
        }

        void FixColumnsSize(Control column, int maxSize)
        {
            var present = table.Keys.Where(id => GetColumnById(id, config) == column).ToList();
            // Only ids in ShuffleIds can be dropped: permanent offers first, then those that
            // started earliest. With 7 buttons and a maximum of 5, up to 2 go, and fewer if fewer
            // are in ShuffleIds, so the column can stay too long. A zero or negative count takes
            // none. ToList is needed because the loop below changes the table.
            var excess = config.ShuffleIds.Intersect(present).OrderByDescending(id => table[id].IsPermanentOffer)
                .ThenBy(id => table[id].GetStartTime()).Take(present.Count - maxSize).ToList();
            foreach (var id in excess)
            {
                // The button is only hidden and stays a child of the column until the next rebuild
                // clears it.
                table[id].Object.SetActive(false);
                table.Remove(id);
            }
        }
    }

    /// <summary>Slides the buttons in one after another, as soon as no overlay covers the menu.</summary>
    public async Task AnimateShowOfferButtons(UiController uiController)
    {
        var token = (showCancellation = new CancellationTokenSource()).Token;
        // Takes the buttons that are active now, so one hidden by the size limit or by its own
        // ending is left out.
        var tweens = buttons.Where(button => button.IsActive).Select(button => button.ShowAnimation().InRealTime()).ToList();
        try
        {
            if (uiController.HasAnyOverlays()) await Frames.Until(() => !uiController.HasAnyOverlays(), token);
            foreach (var tween in tweens)
            {
                tween.Play();
                // A tween that is not playing after Play causes no wait, so the next one starts at
                // once.
                if (tween.IsPlaying) await GameTime.Delay(tween.TotalDuration * ShowOverlap, token);
            }
        }
        catch (OperationCanceledException) { tweens.ForEach(tween => tween.Kill()); }
    }

    protected override void OnCreated() => Frames.Every.Where(_ => IsActive).Subscribe(_ =>
    {
        // Checked on each frame because a button can hide itself at any time, for example when its
        // offer ends.
        CheckOffersParent();
        if (GameTime.Now < nextAttentionTime) return;
        nextAttentionTime = GameTime.Now + AttentionInterval;
        AttentionOffersButtons().Forget();
    }).UntilDestroyed(this);

    protected override void OnDisabled() => showCancellation?.Cancel();

    private static MainButton? TryCreate(SideButtonSource source, SceneObject column, CommonUiData ui)
    {
        // Children from this index on were added by the failing call. With 3 buttons before it, a
        // half-built one sits at index 3 and is removed, while the first 3 stay.
        var countBefore = column.Children.Count();
        try { return source.Create(column, ui); }
        catch (Exception error)
        {
            Host.Current.Log.Exception(error, $"The menu button of {source.Id} cannot be created");
            foreach (var broken in column.Children.Skip(countBefore).ToList())
            {
                // Deactivated first, so that CheckOffersParent does not count it even if it is
                // still listed as a child for a while.
                broken.SetActive(false);
                broken.Destroy();
            }
            return null;
        }
    }

    /// <summary>
    /// An id listed in both columns goes to the left one.
    /// </summary>
    private Control? GetColumnById(string id, MainLayoutConfig config) =>
        config.LeftColumnIds.Contains(id) ? leftOfferButtonsParent
        : config.RightColumnIds.Contains(id) ? rightOfferButtonsParent
        : null;

    private void CheckOffersParent()
    {
        // Tests the child's own flag, not its effective state. In a hidden column no child is
        // effectively active, so the column could never be shown again.
        foreach (var column in (ReadOnlySpan<Control>)[leftOfferButtonsParent, rightOfferButtonsParent])
            column.Object.SetActive(column.Object.Children.Any(child => child.IsActiveSelf));
    }

    private async Task AttentionOffersButtons()
    {
        // The filter runs lazily, just before each button's turn, so one destroyed or hidden
        // during the waits is skipped. A rebuild assigns a new list, so it does not disturb a
        // round in progress.
        foreach (var button in buttons.Where(button => button.IsAlive() && button.IsActive))
            await GameTime.Delay(button.AttentionAnimation().TotalDuration * AttentionOverlap, DestroyToken);
    }
}
