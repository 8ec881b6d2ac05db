using Autofac;
using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Container;

/// Builds the game's services when it is created, starts the game with them, and ends them with itself.
public class ContainerScope : Component
{
    private ILifetimeScope? container;
    private bool isBuilt;

    public required InstallerContainerConfig installerContainer;

    /// Whether the components of its scene are given their services too.
    public bool autoInjectScene;

    public IAppResolver Resolver =>
        new AppResolver(container ?? throw new InvalidOperationException("The game's services could not be built."));

    protected override void Created()
    {
        try { Build(); }
        catch (Exception error) { StartTrouble.Show(error); }
    }

    protected override void Started()
    {
        if (isBuilt) StartTrouble.Guard(() => Resolver.Resolve<ContainerInitializable>().Start()).Forget();
    }

    protected override void Destroyed() => container?.Dispose();

    internal void InjectScene(Scene scene)
    {
        foreach (var root in scene.Roots) Resolver.Inject(root);
    }

    private void Build()
    {
        var builder = new ContainerBuilder();
        // The very first callback, so that what a failing build has made already can be ended.
        builder.RegisterBuildCallback(scope => container = scope);
        Configure(new AppContainer(builder));
        builder.Build();
        if (autoInjectScene) InjectScene(Object.Scene!);
        isBuilt = true;
    }

    private void Configure(AppContainer app)
    {
        installerContainer.InstallBindings(app);
        app.Register<IAppResolver>(resolver => resolver, AppContainerScope.Transient);
        app.Register<ContainerInitializable>(AppContainerScope.Singleton);
        app.RegisterNonLazyResolver();
    }
}
