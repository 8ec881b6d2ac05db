/*
 * Runs the in-game console behind static methods that work on a single instance. TryInitialize or
 * TryAuthentication must come first; the Add methods then create an element, record it and label
 * it. A correct password, or devDefine, leads to Authenticate, which unlocks Open and reports to
 * the waiting callback. Open and Close switch the main panel and raise the static events, and
 * Filter matches the groups against the search text and refreshes the navigation. TryDestroy ends
 * the instance, while the event handlers are held apart from it and stay.
 */
using System.Reactive.Disposables;
using Skirmish.Debug.Logs;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Debug.Console;

/// <summary>
/// The developers' console: groups of elements that change the running game. There is at most one per run of the game, and it
/// opens only after the password. The operations that add elements need an existing console.
/// </summary>
public sealed class DebugConsole : IDisposable
{
    private static readonly HostLocal<DebugConsole?> instance = new(() => null);
    /// <summary>
    /// Separate from the console, so that handlers can be attached before it exists and remain
    /// after TryDestroy.
    /// </summary>
    private static readonly HostLocal<ConsoleEvents> events = new(() => new ConsoleEvents());

    /// <summary>
    /// Named groups only. The default group belongs to the view and joins them in AllGroups.
    /// </summary>
    private readonly Dictionary<string, Group> groups = [];
    /// <summary>
    /// Elements of all groups in the order they were added, for ResetToDefault.
    /// </summary>
    private readonly List<IElement> elements = [];
    /// <summary>
    /// Includes the subscription to the host's keys, whose source does not belong to the view.
    /// Dispose must therefore end it explicitly.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];
    private readonly ShareLogsController shareLogsController = new();
    private readonly DebugConsoleView view;
    /// <summary>
    /// Set by Authenticate and not reset afterwards; only a new console starts locked again.
    /// </summary>
    private bool isAuthenticationed;
    /// <summary>
    /// Stays set after a call, so each closing of the question reports to it until
    /// TryAuthentication replaces it.
    /// </summary>
    private Action<bool>? resultAuthenticationEvent;

    private DebugConsole()
    {
        view = Host.Current.Assets.Instantiate<DebugConsoleView>(DebugConsoleModel.Menu);
        view.Object.KeepAcrossSceneLoads();
        subscriptions.Add(view.openBtn.OnClick.Subscribe(_ => Open()));
        subscriptions.Add(view.main.closeBtn.OnClick.Subscribe(_ => Close()));
        subscriptions.Add(view.KeyPressed.Subscribe(_ =>
        {
            // The key works before authentication too, but Open then returns without effect.
            if (view.IsMainOpen) Close();
            else Open();
        }));
        subscriptions.Add(view.main.collapseGroups.OnClick.Subscribe(_ => CollapseAllGroups()));
        subscriptions.Add(view.main.expandGroups.OnClick.Subscribe(_ => ExpandAllGroups()));
        subscriptions.Add(view.main.search.Changed.Subscribe(_ => Filter()));
        subscriptions.Add(view.authentication.closeBtn.OnClick.Subscribe(_ => CloseAuthentication()));
        subscriptions.Add(view.authentication.input.Submitted.Subscribe(CheckPassword));
        // Back acts only while the question is visible. Without this condition, each Back press in
        // the game would call the result callback.
        subscriptions.Add(Host.Current.Keys.Back
            .Where(_ => view.authentication.parent.IsActive).Subscribe(_ => CloseAuthentication()));
        view.logs.Initialize(shareLogsController);
    }

    /// <summary>Raised when the main panel opens.</summary>
    public static event Action? OpenEvent
    {
        add => events.Value.Opened += value;
        remove => events.Value.Opened -= value;
    }

    /// <summary>Raised when the main panel closes.</summary>
    public static event Action? CloseEvent
    {
        add => events.Value.Closed += value;
        remove => events.Value.Closed -= value;
    }

    private static DebugConsole Instance =>
        instance.Value ?? throw new InvalidOperationException($"Call {nameof(DebugConsole)}.{nameof(TryInitialize)} first.");

    // An open button without area means that developer mode is off.
    private bool CanOpen => isAuthenticationed && view.openBtn.Size != Vector2.Zero;

    private IEnumerable<Group> AllGroups => [view.main.defaultGroup, .. groups.Values];

    /// <summary>Creates the console if there is none. The callback runs only then.</summary>
    public static bool TryInitialize(Action? startInitializeEvent = null)
    {
        if (instance.Value != null) return true;
        // Assigned before the callback runs, so the callback can already add elements and groups.
        instance.Value = new DebugConsole();
        startInitializeEvent?.Invoke();
        return true;
    }

    /// <summary>Whether this build contains the console. Every build does.</summary>
    public static bool CheckDefine() => true;

    /// <summary>Asks for the password unless it has been given in this run.</summary>
    /// <param name="resultEvent">Gets false if the player closes the question. It replaces an earlier callback.</param>
    /// <param name="devDefine">Skips the question.</param>
    public static void TryAuthentication(Action? startEvent, Action<bool>? resultEvent = null, bool devDefine = false)
    {
        // The start callback is skipped if the console exists already.
        TryInitialize(startEvent);
        var console = Instance;
        if (console.isAuthenticationed)
        {
            // Answers at once and leaves the stored callback as it is.
            resultEvent?.Invoke(true);
            return;
        }
        // Must be stored before Authenticate, which closes the question and so reports true within
        // this same call.
        console.resultAuthenticationEvent = resultEvent;
        if (devDefine) console.Authenticate();
        else console.view.OpenAuthentication();
    }

    /// <summary>Opens the main panel after a successful authentication, and otherwise does nothing.</summary>
    public static void TryShow()
    {
        // Open can still refuse, namely when the open button has no area.
        if (instance.Value is { isAuthenticationed: true } console) console.Open();
    }

    /// <summary>
    /// Returns the group, creating it if necessary; the default group for an empty name; null without a console.
    /// </summary>
    public static Group? GetGroup(string? name)
    {
        if (instance.Value is not { } console) return null;
        if (string.IsNullOrEmpty(name)) return console.view.main.defaultGroup;
        // Names are compared exactly, so "Units" and "units" are two groups.
        if (console.groups.TryGetValue(name, out var group)) return group;
        group = Host.Current.Assets.Instantiate<Group>(DebugConsoleModel.Group, console.view.main.content.Object).SetLabel(name);
        return console.groups[name] = group;
    }

    public static void CollapseAllGroups()
    {
        foreach (var group in Instance.AllGroups) group.Collapse();
    }

    public static void ExpandAllGroups()
    {
        foreach (var group in Instance.AllGroups) group.Expand();
    }

    public static void ResetToDefault()
    {
        foreach (var element in Instance.elements) element.ResetToDefault();
    }

    /// <summary>Destroys the console with all its elements. The next one asks for the password again.</summary>
    public static void TryDestroy()
    {
        instance.Value?.Dispose();
        // Lets TryInitialize build a new console, which starts locked and with no named groups or
        // elements.
        instance.Value = null;
    }

    /// <param name="size">In page units.</param>
    public static void SetRectOpenButton(Vector2 size, PositionType position = PositionType.LeftTop)
    {
        if (instance.Value is not { } console) return;
        var rect = console.view.openBtn.Transform;
        // Anchor and pivot are the same point, so the offset of SetOffsetOpenButton counts from
        // the chosen position.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = position.ToAnchor();
        rect.AnchorsToWindow = true;
        rect.Size = size;
        // Follows the assignment of the size, because CanOpen reads it.
        console.ShowOpenButton();
        // A zero size locks the console, so a panel that is open at that moment closes too and
        // CloseEvent is raised.
        if (!console.CanOpen && console.view.IsMainOpen) console.Close();
    }

    public static void SetOffsetOpenButton(Vector2 offset)
    {
        if (instance.Value is { } console) console.view.openBtn.Transform.AnchoredPosition = offset;
    }

    /// <summary>
    /// Only records the element for ResetToDefault. An ElementBaseController has already placed
    /// itself in the default group when it was constructed; SetGroup moves it.
    /// </summary>
    public static IElement Add(IElement element)
    {
        Instance.elements.Add(element);
        return element;
    }

    public static IElement AddButton(string label, Action? clickEvent) =>
        Add(new ElementButtonController().SetListener(clickEvent)).SetLabel(label);

    /// <summary>
    /// The function is called now and again whenever the element is shown, so the label can follow
    /// the game's state.
    /// </summary>
    public static IElement AddButton(Func<string>? labelFn, Action? clickEvent) =>
        Add(new ElementButtonController().SetListener(clickEvent)).SetLabel(labelFn);

    /// <param name="endEditEvent">Called with the text when Enter ends its editing.</param>
    public static IElement AddInput(string label, Action<string>? endEditEvent) =>
        Add(new ElementInputController().SetListener(endEditEvent)).SetLabel(label);

    /// <param name="enableCall">Reads the current value each time the element is shown.</param>
    public static IElement AddToggle(
        string label, bool startValue, Action<bool>? changeValueEvent, Func<bool>? enableCall = null) =>
        Add(new ElementToggleController().SetStartValue(startValue).SetListener(changeValueEvent).SetEnableCall(enableCall))
            .SetLabel(label);

    public static IElement AddLabel(string label, Func<string>? enableCall = null) =>
        Add(new ElementLabelController().SetEnableCall(enableCall)).SetLabel(label);

    /// <summary>
    /// The order of the calls matters: the range decides how many decimals the start value gets,
    /// and the listener comes after the start value so that it is not called for it.
    /// </summary>
    public static IElement AddSlider(string label, float minValue, float maxValue, float startValue,
        Action<float>? changeValueEvent, Func<float>? enableCall = null) =>
        Add(new ElementSliderController().SetMinMax(minValue, maxValue).SetStartValue(startValue).SetListener(changeValueEvent)
            .SetEnableCall(enableCall)).SetLabel(label);

    public static IElement AddSlider(string label, int minValue, int maxValue, int startValue,
        Action<int>? changeValueEvent, Func<int>? enableCall = null)
    {
        // Kept in a variable because SetMinMax returns the base type, which has only the float
        // versions of SetListener and SetEnableCall.
        var slider = new ElementSliderIntController();
        slider.SetMinMax(minValue, maxValue).SetStartValue(startValue);
        slider.SetListener(changeValueEvent);
        slider.SetEnableCall(enableCall);
        return Add(slider).SetLabel(label);
    }

    /// <summary>
    /// SetListener has to come first: the other setters return the base type, whose SetListener
    /// takes only functions that return tasks.
    /// </summary>
    public static IElement AddSelector(
        string label, string startValue, Func<string>? prevFunc, Func<string>? nextFunc, Func<string>? enableCall = null) =>
        Add(new ElementSelectorController().SetListener(prevFunc, nextFunc).SetStartValue(startValue).SetEnableCall(enableCall))
            .SetLabel(label);

    public static IElement AddAsyncSelector(string label, string startValue,
        Func<Task<string>>? prevFunc, Func<Task<string>>? nextFunc, Func<string>? enableCall = null) =>
        Add(new ElementAsyncSelectorController<ElementSelectorView>(DebugConsoleModel.Selector).SetStartValue(startValue)
            .SetListener(prevFunc, nextFunc).SetEnableCall(enableCall)).SetLabel(label);

    /// <summary>
    /// As with AddSelector, SetListener comes first because only the derived type has the version
    /// with three arguments.
    /// </summary>
    public static IElement AddCurrency(string label, string startValue, Action<string>? endEditEvent,
        Func<string>? prevFunc, Func<string>? nextFunc, Func<string>? enableCall = null) =>
        Add(new ElementCurrencyController().SetListener(endEditEvent, prevFunc, nextFunc).SetStartValue(startValue)
            .SetEnableCall(enableCall)).SetLabel(label);

    /// <param name="height">The height above which the open list scrolls; 0 shows all options.</param>
    public static IElement AddDropdown(string label, IReadOnlyList<string>? dropdownOptions, Action<string>? valueChangedEvent,
        float height = 0, string startValue = "") =>
        Add(new ElementDropdownController().SetDropdownOptions(dropdownOptions).SetDropdownContentHeight(height)
            .SetStartValue(startValue).SetListener(valueChangedEvent)).SetLabel(label);

    public void Dispose()
    {
        // The subscriptions end first, so no click or key press can reach a destroyed view.
        subscriptions.Dispose();
        shareLogsController.Dispose();
        view.Object.Destroy();
    }

    private void CheckPassword(string password)
    {
        if (!Authentication.Try(password))
        {
            // The question stays open and the result callback is not called, so the user can try
            // again.
            view.authentication.exception.Object.SetActive(true);
            view.authentication.input.Focus();
            return;
        }
        // Closes the question and reports true before the panel opens. The result callback thus
        // runs ahead of OpenEvent.
        Authenticate();
        Open();
    }

    private void Authenticate()
    {
        // Must be set first: the button's visibility and the reported result both depend on it.
        isAuthenticationed = true;
        ShowOpenButton();
        CloseAuthentication();
    }

    /// <summary>
    /// The common end of success and cancellation. The flag makes the difference: the callback gets
    /// true from Authenticate, and false if the user leaves by the close button or Back without
    /// having given the password.
    /// </summary>
    private void CloseAuthentication()
    {
        view.CloseAuthentication();
        resultAuthenticationEvent?.Invoke(isAuthenticationed);
    }

    // Its icon would be drawn without an area, too.
    private void ShowOpenButton() => view.openBtn.Object.SetActive(CanOpen);

    private void Open()
    {
        // The first condition keeps OpenEvent from being raised twice for one opening.
        if (view.IsMainOpen || !CanOpen) return;
        // Cleared silently, since Filter runs below anyway and would otherwise run twice.
        view.main.search.SetWithoutNotify("");
        view.OpenMain();
        Filter();
        events.Value.Raise(isOpen: true);
    }

    private void Close()
    {
        view.CloseMain();
        events.Value.Raise(isOpen: false);
    }

    private void Filter()
    {
        foreach (var group in AllGroups) group.Filter(view.main.search.Value.Trim());
        // Runs after the loop because it needs the new match counts. With 2, 0 and 5 matches, only
        // the first and third group are listed.
        view.ShowNavigation([.. AllGroups.Where(group => group.MatchCount > 0)]);
    }

    /// <summary>
    /// Holds the handlers of OpenEvent and CloseEvent. An event can be raised only by the type that
    /// declares it, hence the Raise method.
    /// </summary>
    private sealed class ConsoleEvents
    {
        public event Action? Opened, Closed;

        public void Raise(bool isOpen) => (isOpen ? Opened : Closed)?.Invoke();
    }
}
