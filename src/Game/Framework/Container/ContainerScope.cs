using Autofac;

namespace Skirmish.Framework.Container;

/// Builds the game's services when it is created, starts the game with them, and ends them with itself.
public class ContainerScope : Component
{
    private IContainer? container;

    public required InstallerContainerConfig installerContainer;

    /// Whether the components of its scene are given their services too.
    public bool autoInjectScene;

    public IAppResolver Resolver =>
        new AppResolver(container ?? throw new InvalidOperationException("The game's services could not be built."));

    protected override void Created()
    {
        try { Build(); }
        catch (Exception error) { Fail(error); }
    }

    protected override void Started()
    {
        if (container != null) Start().Forget();
    }

    protected override void Destroyed() => container?.Dispose();

    internal void InjectScene(Scene scene)
    {
        foreach (var root in scene.Roots) Resolver.Inject(root);
    }

    private void Build()
    {
        var builder = new ContainerBuilder();
        Configure(new AppContainer(builder));
        container = builder.Build();
        if (autoInjectScene) InjectScene(Object.Scene!);
    }

    private async Task Start()
    {
        try { await Resolver.Resolve<ContainerInitializable>().Start(); }
        catch (Exception error) when (error is not OperationCanceledException) { Fail(error); }
    }

    private static void Fail(Exception error)
    {
        Host.Current.Log.Exception(error, "The game cannot start");
        StartTrouble.Show(error);
    }

    private void Configure(AppContainer app)
    {
        installerContainer.InstallBindings(app);
        app.Register<IAppResolver>(resolver => resolver, AppContainerScope.Transient);
        app.Register<ContainerInitializable>(AppContainerScope.Singleton);
        app.RegisterNonLazyResolver();
    }
}
