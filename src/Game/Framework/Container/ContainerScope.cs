using Autofac;
using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Container;

/// <summary>
/// Builds the DI container on creation or first use, runs the start-up sequence on start, and disposes the container on
/// destruction.
/// </summary>
public class ContainerScope : Component
{
    private static readonly HostLocal<ILifetimeScope?> parentOfLoadingScenes = new(() => null);

    private ILifetimeScope? container;
    private bool hasFailed;

    public required InstallerContainerConfig installerContainer;

    /// <summary>If true, services are injected into all components of this object's scene.</summary>
    public bool autoInjectScene;

    public IAppResolver Resolver => new AppResolver(Container);

    private ILifetimeScope Container
    {
        get
        {
            if (container == null) Build();
            return container ?? throw new InvalidOperationException("The container failed to build.");
        }
    }

    protected override void OnCreated()
    {
        try { Build(); }
        catch (Exception error)
        {
            hasFailed = true;
            StartupErrors.Show(error);
        }
    }

    protected override void OnStarted()
    {
        if (!hasFailed) StartupErrors.RunGuarded(RunStartup).Forget();
    }

    protected override void OnDestroyed() => container?.Dispose();

    /// <summary>Scopes that are created while the action runs become children of this one.</summary>
    internal async Task<T> RunAsParent<T>(Func<Task<T>> action)
    {
        var previous = parentOfLoadingScenes.Value;
        parentOfLoadingScenes.Value = Container;
        try { return await action(); }
        finally { parentOfLoadingScenes.Value = previous; }
    }

    internal void InjectScene(Scene scene)
    {
        foreach (var root in scene.Roots) Resolver.Inject(root);
    }

    private async Task RunStartup()
    {
        // Creating the services takes about half a second, so the splash screen is drawn first.
        await Frames.Next();
        if (!this.IsAlive()) return;
        await Resolver.Resolve<ContainerInitializable>().Start();
    }

    private void Build()
    {
        if (parentOfLoadingScenes.Value is { } parent) parent.BeginLifetimeScope(Configure);
        else
        {
            var builder = new ContainerBuilder();
            Configure(builder);
            builder.Build();
        }
        if (autoInjectScene) InjectScene(Object.Scene!);
    }

    private void Configure(ContainerBuilder builder)
    {
        // Registered first, so that the container can be disposed even if a later build callback throws.
        builder.RegisterBuildCallback(scope => container = scope);
        var app = new AppContainer(builder);
        installerContainer.InstallBindings(app);
        app.Register<IAppResolver>(resolver => resolver, AppContainerScope.Transient);
        app.Register<ContainerInitializable>(AppContainerScope.Singleton);
        app.RegisterNonLazyResolver();
    }
}
