/*
 * Shows each unit as one card and moves that card between the squad slots, the open list and the
 * locked list. The parent of a card is the record of its group: the filter, the placeholders and
 * the check for a finished swap all read it. Initialize must come first, and Refresh can then
 * rebuild everything at any time. SwapCards animates an exchange that a refresh, a filter change
 * or another swap cuts short through a shared cancellation source. The power label counts from the
 * number it shows to the live power of the squad.
 */
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Garage;

/// <summary>The squad, the collection and the units still to be found. Emits the unit id of each clicked card.</summary>
public sealed class GarageLayout : BaseLayout, IInitializableLayout<GarageData>, IMenuLayout, IObservable<string>
{
    private const float PowerCountSeconds = 0.5f, ScrollSeconds = 0.3f;

    public Label powerText = null!, collectedCardsText = null!;
    public ScrollView scrollView = null!;
    public IReadOnlyDictionary<UnitType, SquadSlot> squadSlots = null!;

    /// <summary>The first tab shows all cards; the others follow the order of <see cref="UnitType"/>.</summary>
    public TabBar filters = null!;

    public Control openCardsParent = null!, openCardsBlock = null!, lockedCardsParent = null!, lockedCardsBlock = null!;
    public string cardTemplate = "";
    public float cardAnimationDelay = 0.1f;

    /// <summary>
    /// By unit id. Cards are created once and reused by every later refresh.
    /// </summary>
    private readonly Dictionary<string, CardView> allCards = [];
    private readonly Subject<string> openUnit = new();
    /// <summary>
    /// Null until the first Initialize. Refresh does not replace it, which is enough because later
    /// code reads only its live CombatPower.
    /// </summary>
    private GarageData? garageData;
    private CancellationTokenSource? swapCancellation;
    private Tween? powerCount;
    /// <summary>
    /// The number on the label at this moment, even in the middle of a count. If a count from 100
    /// to 200 is stopped at 150, the next one starts at 150.
    /// </summary>
    private int shownPower;

    public MenuButtonType MenuButtonType => MenuButtonType.Garage;

    public IDisposable Subscribe(IObserver<string> observer) => openUnit.Subscribe(observer);

    public void Initialize(GarageData data, CommonUiData commonUiData)
    {
        // Compares the instance, since a new record with equal contents must still reset the
        // filter and the scroll position.
        if (ReferenceEquals(data, garageData)) return;

        // Done only the first time, because each subtraction would shrink the view further.
        if (garageData == null) scrollView.Transform.SizeDelta -= new Vector2(0, SafeArea.Y);
        garageData = data;
        Refresh(data, commonUiData);
        filters.Selected.Value = 0;
        scrollView.NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>Shows the current units. Keeps the filter and the scroll position.</summary>
    public void Refresh(GarageData data, CommonUiData commonUiData)
    {
        // The loops below place all cards anew, so a swap must not go on animating them, nor an
        // old count go on writing the label.
        swapCancellation?.Cancel();
        powerCount?.Kill();
        powerText.Text = $"{shownPower = data.CombatPower.Value}";
        collectedCardsText.Text =
            $"{commonUiData.LocalizationManager.GetLocalizedString(COUNTER_FOUND)} {data.CountOpenCards}/{data.CountCards}";

        foreach (var unit in data.SelectedUnits) CreateCard(unit, SlotOf(unit).Parent, isLocked: false, unit.IsNew);
        foreach (var unit in data.OpenUnits) CreateCard(unit, openCardsParent, isLocked: false, unit.IsNew);
        foreach (var unit in data.CloseUnits) CreateCard(unit, lockedCardsParent, isLocked: true, unit.IsNew);
        // Has to follow the creation of the cards, because it looks for cards under each parent.
        UpdateBlocks();
        SortAllCards();
        // Move has activated every card, hidden ones too. The tab itself has not changed, so the
        // filter must be forced to run again.
        filters.Selected.ForceNotify(filters.Selected.Value);
    }

    /// <param name="previousUnitId">The unit that joined the squad.</param>
    /// <param name="currentUnitId">The unit that it replaced; empty if the slot was free.</param>
    public void SwapCards(string previousUnitId, string currentUnitId)
    {
        swapCancellation?.Cancel();
        var joining = allCards[previousUnitId];
        var slot = SlotOf(joining.UnitData).Parent;

        // The garage may have been rebuilt with the new squad while the card screen was closing.
        if (joining.Object.Parent == slot.Object) return;

        if (string.IsNullOrEmpty(currentUnitId))
        {
            // No card leaves, so there is nothing to animate. The slot's placeholder, and perhaps
            // the whole open block, must now be hidden. In an exchange both places keep a card, so
            // the blocks need no update.
            Move(joining, slot);
            UpdateBlocks();
            RefreshCombatPower();
            return;
        }

        swapCancellation = new CancellationTokenSource();
        AnimateSwap(joining, allCards[currentUnitId], slot, swapCancellation.Token).Forget();
    }

    public void UpgradeUnit()
    {
        // Power is part of the sort order, so an upgrade can move a card.
        SortAllCards();
        RefreshCombatPower();
    }

    public async Task TryScrollToCard(string id, CancellationToken token = default)
    {
        if (GetCardById(id) is not { } card) return;
        // A card hidden by the filter has no place to scroll to, so the tab for all cards is
        // chosen first.
        if (!card.Object.IsActiveSelf) filters.Selected.Value = 0;

        // After a change of filter the old positions are stale; the rebuild and the next frame
        // make them fit to measure.
        scrollView.Content.RebuildLayoutNow();
        await Frames.Next(token);
        var (visible, area) = (scrollView.Transform.Rect, scrollView.Transform.RectOf(card));
        if (area.Bottom >= visible.Bottom && area.Top <= visible.Top) return;
        var content = scrollView.Content;
        // The distance from the top of the content to the top edge of the card. A centre at -500
        // and a height of 200 give 400; in a content 2000 high that is 0.2, so the target is 0.8,
        // where 1 is the top.
        var depth = -content.FromScreen(card.ToScreen(card.Rect.Center)).Y - card.Size.Y / 2;
        var target = new Vector2(0, 1 - Math.Clamp(depth / content.Size.Y, 0, 1));
        await Tween.To(scrollView.NormalizedPosition, target, ScrollSeconds, position => scrollView.NormalizedPosition = position)
            .WithTarget(this).Completion;
    }

    public RectTransform? GetCardById(string id) => allCards.GetValueOrDefault(id)?.Transform;

    protected override void OnCreated() => filters.Selected.Subscribe(FilterUnits).UntilDestroyed(this);

    private static void Move(CardView card, Control parent)
    {
        card.Object.SetParent(parent.Object, keepWorld: false);
        card.Transform.AnchorMin = card.Transform.AnchorMax = new Vector2(0.5f);
        card.Transform.AnchoredPosition = Vector2.Zero;
        card.Object.SetActive(true);
    }

    /// <summary>Cancellation puts both cards into their new places at once.</summary>
    private async Task AnimateSwap(CardView joining, CardView leaving, Control slot, CancellationToken token)
    {
        // The leaving card starts to shrink a little later than the joining one. Cancellation ends
        // both waits early, and the moves below still happen.
        await Task.WhenAll(joining.Hide(token), AfterDelay(leaving.Hide, token));
        if (!this.IsAlive()) return;
        // Read before Move changes the parent. If the joining card was at index 3 of the open
        // list, the leaving card takes index 3.
        var index = joining.Object.SiblingIndex;
        Move(joining, slot);
        Move(leaving, openCardsParent);
        leaving.Object.SiblingIndex = index;
        if (!token.IsCancellationRequested) await Task.WhenAll(leaving.Show(token), AfterDelay(joining.Show, token));
        if (!this.IsAlive()) return;
        // A cancelled tween can leave a card at any scale, so both are set to full size.
        joining.ForceShow();
        leaving.ForceShow();
        RefreshCombatPower();
    }

    private async Task AfterDelay(Func<CancellationToken, Task> animate, CancellationToken token)
    {
        var wait = Tween.Wait(cardAnimationDelay).WithTarget(this);
        using (token.Register(wait.Kill)) await wait.Completion;
        // A cancelled wait also completes normally, so the token must be tested before the
        // animation starts.
        if (!token.IsCancellationRequested && this.IsAlive()) await animate(token);
    }

    private SquadSlot SlotOf(UiUnitData unit) => squadSlots[unit.UnitData.Value.UnitType];

    private void CreateCard(UiUnitData unit, Control parent, bool isLocked, IReadOnlyReactiveProperty<bool> isNew)
    {
        // The click subscription is made only with a new card; repeating it for a reused card
        // would emit the id several times per click.
        if (!allCards.TryGetValue(unit.Id, out var card))
        {
            allCards[unit.Id] = card = Host.Current.Assets.Instantiate<CardView>(cardTemplate, parent.Object);
            card.Subscribe(clicked => openUnit.OnNext(clicked.Id)).UntilDestroyed(this);
        }

        Move(card, parent);
        card.Render(unit, isLocked, isNew, rewardCount: -1, canClick: true, isReward: false);
    }

    private void UpdateBlocks()
    {
        openCardsBlock.Object.SetActive(HasCards(openCardsParent));
        lockedCardsBlock.Object.SetActive(HasCards(lockedCardsParent));
        foreach (var slot in squadSlots.Values) slot.Placeholder.Object.SetActive(!HasCards(slot.Parent));

        // Counts cards that the filter has hidden as well, so a filter never hides a block or
        // brings back a placeholder.
        bool HasCards(Control parent) => allCards.Values.Any(card => card.Object.Parent == parent.Object);
    }

    private void SortAllCards()
    {
        var sorted = allCards.Values
            .OrderByDescending(card => card.UnitData.UnitData.Value.RareType)
            .ThenBy(card => card.UnitData.UnitData.Value.UnitType)
            .ThenByDescending(card => card.UnitData.CombatPower.Value);
        // Each card in turn goes to the end of its own parent. One pass over the sorted cards thus
        // orders all the lists.
        foreach (var card in sorted) card.Object.SiblingIndex = int.MaxValue;
    }

    private void FilterUnits(int tab)
    {
        swapCancellation?.Cancel();
        // Cards in their squad slot are exempt and stay visible. Tab 0 shows all others, and tab 1
        // shows the type with value 0.
        foreach (var card in allCards.Values.Where(card => card.Object.Parent != SlotOf(card.UnitData).Parent.Object))
            card.Object.SetActive(tab == 0 || card.UnitData.UnitData.Value.UnitType == (UnitType)(tab - 1));
    }

    private void RefreshCombatPower()
    {
        // Two counts at once would write the label in turn.
        powerCount?.Kill();
        powerCount = powerText.TweenText(
            shownPower, garageData!.CombatPower.Value, PowerCountSeconds, power => $"{shownPower = power}");
        powerText.Transform.PunchScale(0.25f, PowerCountSeconds, vibrato: 2);
    }

    /// <param name="Placeholder">Shown while the squad has no unit of the slot's type.</param>
    public sealed record SquadSlot(Control Parent, Control Placeholder);
}
