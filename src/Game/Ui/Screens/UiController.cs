using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens.Loading;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Screens;

/// <summary>
/// Opens, stacks and closes the game screens. One screen opens at a time: a request waits until the previous screen has
/// finished its show animation or has closed.
/// </summary>
public sealed partial class UiController
    : IObservable<BaseLayout>, IObservable<LayoutClosedEventData>, IObservable<IOfferLayout>, IDisposable
{
    private const double DoubleClickSeconds = 0.4;

    private readonly UiSceneParameters scene;
    private readonly ILayoutsManager layoutsManager;
    private readonly LayoutStack currentLayouts = new();
    private readonly IsolatedSubject<BaseLayout> openLayout = new();
    private readonly IsolatedSubject<LayoutClosedEventData> layoutClosed = new();
    private readonly Subject<Exception> lastScreenFailed = new();
    private readonly CompositeDisposable compositeDisposable = [];
    private readonly List<LoadRequest> requests = [];
    private LoadRequest? latestRequest;
    private CancellationDisposable layoutCancellationDisposable = new();

    // The request whose screen is loading or opening. Only that request may reset it.
    private LoadRequest? openingRequest;

    public UiController(UiSceneParameters scene, ILayoutsManager layoutsManager)
    {
        this.scene = scene;
        this.layoutsManager = layoutsManager;
        // Subscribed before the navigation layer, which would uncover a popup here by handling the same key press first.
        Host.Current.Keys.Back.Subscribe(_ => GoBack().Forget()).AddTo(compositeDisposable);
    }

    public CommonUiData CommonUiData { get; set; } = null!;
    public CanvasRoot Canvas => scene.UICanvas;

    /// <summary>Emits the exception of a screen that could not be shown while there is no other one to return to.</summary>
    public IObservable<Exception> LastScreenFailed => lastScreenFailed;

    /// <summary>Whether a requested screen has not opened yet.</summary>
    public bool IsStartedShowing => requests.Exists(request => !request.Result.Task.IsCompleted);

    /// <summary>Emits each screen when it starts to show.</summary>
    public IDisposable Subscribe(IObserver<BaseLayout> observer) => openLayout.Subscribe(observer);

    public IDisposable Subscribe(IObserver<LayoutClosedEventData> observer) => layoutClosed.Subscribe(observer);

    /// <summary>Never emits: <see cref="OfferBuyController"/> reports a purchase to its screen.</summary>
    public IDisposable Subscribe(IObserver<IOfferLayout> observer) => Disposable.Empty;

    /// <summary>
    /// Completes when the screen starts to open, or with null if the request is cancelled. A request that equals the previous one
    /// and follows it within a double click, or while it is in progress, returns the same screen.
    /// </summary>
    public async Task<TL?> LoadLayoutAsync<TL, TD>(TD data, CancellationToken token = default) where TL : BaseLayout =>
        (TL?)await Load(typeof(TL), data, async loadToken => await layoutsManager.GetLayout<TL>(loadToken), token);

    /// <summary>Opens the screen whose template has the key <paramref name="path"/>.</summary>
    public Task<BaseLayout?> LoadLayoutAsync<TD>(string path, TD data, CancellationToken token = default) =>
        Load(path, data, loadToken => layoutsManager.GetLayout<BaseLayout>(path, loadToken), token);

    /// <summary>Opens a screen without waiting for it; a failure is logged.</summary>
    public void LoadLayout<TL, TD>(TD data) where TL : BaseLayout => LoadLayoutAsync<TL, TD>(data).Forget();

    /// <summary>Shows an existing instance at once, without waiting for other requests.</summary>
    public BaseLayout LoadLayout<TD>(BaseLayout layout, TD data)
    {
        Open(CreateRecord(layout, data), layoutCancellationDisposable.Token).Forget();
        return layout;
    }

    /// <summary>
    /// Puts a screen on the stack without showing it. It is shown when the overlays above it have closed. If the screen is already
    /// the current one, its overlays close.
    /// </summary>
    public async Task<TL> AddLayoutToStack<TL, TD>(TD data, CancellationToken token = default) where TL : BaseLayout
    {
        var layout = await layoutsManager.GetLayout<TL>(token);
        if (currentLayouts.TopEntry?.Layout == layout) await CloseAllPopups();
        else Push(CreateRecord(layout, data));
        return layout;
    }

    /// <summary>Initializes a screen without showing it.</summary>
    public async Task<TL> InitializeLayout<TL, TD>(TD data, CancellationToken token = default) where TL : BaseLayout
    {
        var layout = await layoutsManager.GetLayout<TL>(token);
        try { CreateRecord(layout, data).Initialize(); }
        catch (Exception error)
        {
            Host.Current.Log.Info(error.ToString());
            layout.Hide().Forget();
        }
        return layout;
    }

    /// <summary>Initializes the top screen again, as after the close of an overlay above it.</summary>
    public void RefreshTopLayout()
    {
        if (currentLayouts.Top is { Layout.IsClosed: false } top) top.Initialize();
    }

    public void Dispose()
    {
        compositeDisposable.Dispose();
        layoutCancellationDisposable.Dispose();
    }

    private Task<BaseLayout?> Load<TD>(
        object screen, TD data, Func<CancellationToken, Task<BaseLayout?>> getLayout, CancellationToken token)
    {
        if (latestRequest is { } latest && latest.IsDuplicate(screen, data)
            && (requests.Contains(latest) || RealTime.Now - latest.Time < DoubleClickSeconds))
            return latest.Result.Task.ForAwaiter();
        var request = latestRequest = new LoadRequest(screen, data);
        requests.Add(request);
        Run(layoutCancellationDisposable.Token).Forget();
        return request.Result.Task.ForAwaiter();

        async Task Run(CancellationToken uiToken)
        {
            try
            {
                await Frames.Until(() => openingRequest == null, token);
                openingRequest = request;
                var layout = request.Layout = (await getLayout(uiToken))!;
                var opening = Open(CreateRecord(layout, data), uiToken);
                request.Result.SetResult(layout);
                await opening;
            }
            catch (OperationCanceledException) { Finish().TrySetResult(null); }
            catch (Exception error) when (!request.Result.Task.IsCompleted) { Finish().SetException(error); }
            finally { Finish(); }
        }

        TaskCompletionSource<BaseLayout?> Finish()
        {
            requests.Remove(request);
            if (openingRequest == request) openingRequest = null;
            return request.Result;
        }
    }

    private LayoutWrapper CreateRecord<TD>(BaseLayout layout, TD data) => new(layout, () =>
    {
        // Contravariance does not cover value types, so a screen that accepts any object is tested separately.
        if (layout is IInitializableLayout<TD> typed) typed.Initialize(data, CommonUiData);
        else (layout as IInitializableLayout<object?>)?.Initialize(data, CommonUiData);
    });

    private sealed class LoadRequest(object screen, object? data)
    {
        public TaskCompletionSource<BaseLayout?> Result { get; } = new();

        public double Time { get; } = RealTime.Now;

        /// <summary>Null until the screen has been loaded.</summary>
        public BaseLayout? Layout { get; set; }

        // A screen that has failed or has already closed again may be requested anew. An offer can lack the path of its screen.
        public bool IsDuplicate(object otherScreen, object? otherData) => Equals(screen, otherScreen) && Equals(data, otherData)
            && Result.Task is { IsCompleted: false } or { IsCompletedSuccessfully: true, Result.IsClosed: false };
    }
}
