/*
 * Tests the dependency container: registration and lifetimes, the order of startup, injection into
 * scenes and templates, and disposal on restart. `Build` puts a root scope with the given
 * installers into the active scene. The container is built when its resolver is first read or when
 * the host steps through frames, and startup then proceeds frame by frame. Small services, steps
 * and initializers write to a shared event list, whose order most of the startup tests compare.
 * The templates at the end supply the objects and scenes that are loaded by path.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Locators;

namespace Skirmish.Game.Tests.Framework;

public sealed class ContainerTests : IDisposable
{
    /// <summary>
    /// The test assembly is included because it declares the templates under "Test/".
    /// </summary>
    private readonly Host host =
        new(new HostOptions { Assemblies = [typeof(Program).Assembly, typeof(ContainerTests).Assembly] });
    private readonly List<string> events = [];

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Each installer gets a group of its own, so a test with two installers also covers the order
    /// across groups.
    /// </summary>
    private ContainerScope Build(params Action<IAppContainer>[] installers) => host.Scenes.Active.Add(new ScopeRoot
    {
        installerContainer = new InstallerContainerConfig(
            [.. installers.Select(install => new InstallersGroupConfig(new Installer(install)))]),
    });

    [Fact]
    public void Startup_runs_build_callbacks_then_steps_then_initializers()
    {
        var scope = Build(
            container =>
            {
                container.Register(_ => new StartupCancellationToken());
                // Nothing asks for this service, so "lazy" must not appear in the events.
                container.Register(_ => CreateService("lazy"));
                container.Register(_ => new Step(events, "step 1", frames: 2)).As<IBeforeInitializableAsync>();
                container.Register(_ => new Start(events, "start 1")).As<IInitializable>();
                // Created during the build because it is not lazy, which is why "start 2 created"
                // is missing from the second list.
                container.Register(_ => new Start(events, "start 2")).As<IInitializable, Start>().NonLazy<Start>();
            },
            container =>
            {
                // Runs before the non-lazy services are created, even those of the first
                // installer.
                container.RegisterBuildCallback(_ => events.Add("built"));
                container.Register(_ => new Step(events, "step 2", frames: 0)).As<IBeforeInitializableAsync>();
                container.Register(_ => CreateService("eager")).As<object>().NonLazy<object>();
            });
        Assert.Empty(events);
        // Reading the resolver builds the container; up to here nothing has run.
        Assert.NotNull(scope.Resolver);
        Assert.Equal(["built", "start 2 created", "eager"], events);
        events.Clear();
        host.Step(5);
        // Initializers are created before the first step begins but run after the last one ends.
        // Step 2 waits for the two frames of step 1.
        Assert.Equal(["start 1 created", "step 1", "step 1 done", "step 2", "step 2 done", "start 1", "start 2"], events);

        Service CreateService(string name)
        {
            events.Add(name);
            return new Service();
        }
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "step 1, step 1 done")]
    [InlineData(2, "step 1, step 1 done, step 2, step 2 done, start")]
    public void Disposed_token_stops_startup_before_the_next_step(int disposingStep, string expected)
    {
        var scope = Build(container =>
        {
            container.Register<StartupCancellationToken>();
            for (var i = 1; i <= 2; i++)
            {
                // The factories run after the loop, when `i` is already 3, so each one needs its
                // own copy.
                var number = i;
                container.Register(resolver => new Step(events, $"step {number}", frames: 1)
                {
                    OnInitialize = () =>
                    {
                        if (disposingStep == number) resolver.Resolve<StartupCancellationToken>().Dispose();
                    },
                }).As<IBeforeInitializableAsync>();
            }
            // The constructor writes "created" to a throwaway list, and only the later entry
            // reaches the events.
            container.Register(_ => new Start([], "start") { Events = events }).As<IInitializable>();
        });
        // Takes effect before the first frame, so not even step 1 starts.
        if (disposingStep == 0) scope.Resolver.Resolve<StartupCancellationToken>().Dispose();
        host.Step(5);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Theory]
    [InlineData(AppContainerScope.Singleton, true, true)]
    [InlineData(AppContainerScope.Transient, false, false)]
    [InlineData(AppContainerScope.Cached, true, false)]
    public void Lifetime_controls_instance_sharing(AppContainerScope lifetime, bool sameInScope, bool sameInChild)
    {
        var resolver = Build(container =>
        {
            container.Register<Service>(lifetime);
            // The factory and its product share one lifetime. The last assertion relies on this: a
            // shared product was made by the very factory that the resolver returns.
            container.RegisterFromFactory<Factory, Product>(factory => factory.Create(), lifetime);
        }).Resolver;
        // A child without registrations of its own shows who owns an instance: a singleton comes
        // from the parent, while a cached service is created anew for each scope.
        var child = resolver.CreateScope(_ => { });
        Assert.Equal(sameInScope, resolver.Resolve<Service>() == resolver.Resolve<Service>());
        Assert.Equal(sameInChild, resolver.Resolve<Service>() == child.Resolve<Service>());
        Assert.Equal(sameInScope, resolver.Resolve<Product>() == resolver.Resolve<Product>());
        Assert.Equal(sameInScope, resolver.Resolve<Product>().Factory == resolver.Resolve<Factory>());
    }

    [Fact]
    public void Registration_resolves_only_as_its_bound_types()
    {
        string[] names = ["a", "b"];
        var resolver = Build(container =>
        {
            container.RegisterInstance(names).As<string[], IEnumerable<string>>();
            container.Register<Named>().As<INamed>().WithParameter("first");
            // The later of two registrations wins when one service is requested; a request for all
            // of them returns both in order.
            container.Register<Named>().As<INamed, IMarker>().WithParameter("last");
        }).Resolver;
        Assert.Same(names, resolver.Resolve<string[]>());
        Assert.Same(names, resolver.Resolve<IEnumerable<string>>());
        Assert.Equal("last", resolver.Resolve<INamed>().Name);
        Assert.Same(resolver.Resolve<INamed>(), resolver.Resolve<IMarker>());
        // Binding to interfaces replaces the binding to the class itself, so the class cannot be
        // resolved here. The child below adds it again with `AsSelf`.
        Assert.ThrowsAny<Exception>(resolver.Resolve<Named>);

        var child = resolver.CreateScope(childContainer =>
        {
            childContainer.Register<Named>().AsImplementedInterfaces().AsSelf().WithParameter("child").NonLazy<Named>();
            // The cast hides the static type. Resolving `Service` below shows that the type of the
            // object itself is used.
            childContainer.RegisterInstance((object)new Service());
            childContainer.RegisterNonLazyResolver();
        });
        Assert.Equal("child", child.Resolve<INamed>().Name);
        // Services of the parent come first, then those of the child. The parent's own list stays
        // as it was.
        Assert.Equal(["first", "last", "child"], child.Resolve<IEnumerable<INamed>>().Select(named => named.Name));
        Assert.Equal(["first", "last"], resolver.Resolve<IEnumerable<INamed>>().Select(named => named.Name));
        Assert.NotNull(child.Resolve<Service>());
        // An explicitly registered collection is returned as it is and not replaced by a
        // collection of registered strings.
        Assert.Same(names, child.Resolve<IEnumerable<string>>());
    }

    [Fact]
    public void Service_locator_returns_the_latest_registration_of_an_interface()
    {
        var services = new ServicesContainer();
        services.Register(new Named("first"));
        services.Register(new Named("registered"));
        Assert.Equal("registered", services.Get<INamed>().Name);
        var missing = Assert.Throws<KeyNotFoundException>(services.Get<IAppInstaller>);
        Assert.Contains(typeof(IAppInstaller).FullName!, missing.Message);
        // A class is refused even though an instance of it is registered: services are found by
        // interface.
        Assert.Throws<ArgumentException>(services.Get<Named>);
    }

    [Fact]
    public void Template_instances_are_injected_before_OnCreated()
    {
        var template = host.Assets.Get<Greeter>("Test/Greeter.prefab");
        var resolver = Build(container =>
        {
            container.RegisterInstance("hello");
            container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
            container.RegisterComponentInNewTemplate(template).KeepAcrossSceneLoads().As<Greeter>();
        }).Resolver;
        var parent = host.Scenes.Active.Add(new SceneObject("parent"));
        // `OnCreated` spawns a second greeter only if the greeting is already set, so a non-null
        // `Spawned` proves that injection came first.
        var greeter = resolver.Resolve<ILayoutFactory>().CreateScreen(template, parent);
        Assert.Equal("hello", greeter.Greeting);
        // The spawned greeter was instantiated without the container, so it has no greeting.
        Assert.Null(greeter.Spawned!.Greeting);
        Assert.Same(parent, greeter.Object.Parent);
        Assert.Same(host.Scenes.Persistent, resolver.Resolve<Greeter>().Object.Scene);
    }

    [Theory]
    [InlineData("Test/WithScope")]
    [InlineData("Test/WithoutScope")]
    public void Loaded_scene_uses_the_services_of_the_loading_scope(string sceneName)
    {
        var parent = Build(container =>
        {
            container.Register<StartupCancellationToken>();
            container.Register(_ => new Step(events, "step", frames: 0)).As<IBeforeInitializableAsync>();
            container.RegisterInstance("hello");
        });
        // The scene without a scope has none of its own to inject its objects, so the loading
        // scope has to do it.
        parent.autoInjectScene = true;
        host.Run(() => new ContainerSceneLoader(parent).LoadScene(sceneName, isAdded: true));
        Assert.Equal("hello", host.Scenes.Find<Greeter>()!.Greeting);
        // The loading scope is the parent only of what it loads. A scope built afterwards does not
        // find the string.
        Assert.ThrowsAny<Exception>(Build(container => container.Register<StartupCancellationToken>()).Resolver.Resolve<string>);
        host.Step(5);
        // The step belongs to the loading scope and must run once, even if the loaded scene brings
        // a scope with its own startup.
        Assert.Equal(["step", "step done"], events);
    }

    [Fact]
    public void Inject_methods_run_once_each_starting_with_the_base_class()
    {
        var screen = host.Scenes.Active.Add(new DerivedScreen());
        Build(container => container.RegisterInstance(events)).Resolver.Inject(screen.Object);
        // The two methods of the base class may run in either order, so they are sorted. The
        // override must not be called a second time for the derived class.
        Assert.Equal(["base", "override"], events[..2].Order());
        // Both classes have a private method of the same name, and each of them must be called.
        Assert.Equal(["derived"], events[2..]);
    }

    [Fact]
    public void Restart_disposes_child_scopes_and_then_the_root_scope()
    {
        var scope = Build(
            container => container.Register(_ => new Service { Events = events, Name = "service" }).NonLazy<Service>());
        scope.Resolver.CreateScope(childContainer =>
        {
            childContainer.Register(_ => new Service { Events = events, Name = "child" }).NonLazy<Service>();
            childContainer.RegisterNonLazyResolver();
        });
        // Loading another scene must leave the root scope and its services alive; only the restart
        // ends them.
        host.Run(() => host.Scenes.Load("Test/Empty"));
        host.Step();
        Assert.True(scope.IsAlive());
        Assert.Empty(events);
        host.Restart();
        // The restart is carried out in this step, not in the call above.
        host.Step();
        Assert.False(scope.IsAlive());
        Assert.Empty(Host.Current.Scenes.Persistent.Roots);
        Assert.Equal(["child", "service"], events);
    }

    [Fact]
    public void Restart_in_the_first_frame_is_no_startup_error()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => events.Add(entry.Text);
        Build(container => container.Register<StartupCancellationToken>());
        // Comes before the first frame, so startup has not finished. Its interruption must not be
        // logged as an error.
        host.Restart();
        host.Step();
        Assert.Empty(events);
    }

    [Fact]
    public void Startup_of_a_child_scope_runs_only_its_own_initializers()
    {
        var parent = Build(container =>
        {
            container.Register<StartupCancellationToken>();
            // A cached service would get a new instance in the child, so "parent" would show up if
            // the child also ran inherited initializers.
            container.Register(_ => new Start([], "parent") { Events = events }, AppContainerScope.Cached).As<IInitializable>();
        });
        var child = parent.Resolver.CreateScope(container =>
        {
            foreach (var name in (string[])["first", "second"])
                container.Register(_ => new Start([], name) { Events = events }).As<IInitializable>();
            container.Register<ContainerInitializable>();
        });
        host.Run(child.Resolve<ContainerInitializable>().Start);
        Assert.Equal(["first", "second"], events);
    }

    [Theory]
    [InlineData("build")]
    [InlineData("step")]
    [InlineData("initializer")]
    public void Failed_startup_shows_the_error_and_can_be_retried(string failingStage)
    {
        host.Log.PrintToConsole = false;
        var errors = new List<string>();
        host.Log.Written += entry => errors.Add(entry.Text);
        Build(container =>
        {
            container.Register<StartupCancellationToken>();
            container.Register(_ => new Service { Events = events, Name = "disposed" });
            // Comes before the callback that may fail, so the service exists in all three cases
            // and its disposal can be observed.
            container.RegisterBuildCallback(resolver => resolver.Resolve<Service>());
            container.RegisterBuildCallback(_ => FailAt("build"));
            container.Register(_ => new Step(events, "step", frames: 1) { OnInitialize = () => FailAt("step") })
                .As<IBeforeInitializableAsync>();
            container.Register(_ => new Start([], "start") { Events = events, OnInitialize = () => FailAt("initializer") })
                .As<IInitializable>();
            // Registered after the failing initializer, it must not run whichever stage fails.
            container.Register(_ => new Start([], "later") { Events = events }).As<IInitializable>();
        });
        // The step waits for one frame, so the initializers are reached only after the first
        // frame.
        host.Step(3);
        Assert.DoesNotContain("later", events);
        Assert.Equal("The game cannot start: InvalidOperationException: no fuel", Assert.Single(errors));
        var errorCard = host.Scenes.Find<StartupErrors>()!;
        Assert.Equal("no fuel", errorCard.reasonText.Text);
        errorCard.tryAgainButton.Click();
        // The click asks for a restart, and this step performs it: a new host takes over, the
        // error card is gone, and the old scope has disposed its service as its last event.
        host.Step();
        Assert.NotSame(host, Host.Current);
        Assert.False(errorCard.IsAlive());
        Assert.Equal("disposed", events[^1]);

        void FailAt(string stage)
        {
            if (stage == failingStage) throw new InvalidOperationException("no fuel");
        }
    }

    private sealed class Installer(Action<IAppContainer> install) : IAppInstaller
    {
        public void InstallBindings(IAppContainer container) => install(container);
    }

    private sealed class Step(List<string> events, string name, int frames) : IBeforeInitializableAsync
    {
        public Action? OnInitialize;

        public async Task Initialize()
        {
            events.Add(name);
            // Runs between the two entries, so an exception here leaves the step without its
            // "done". With zero frames, the whole method completes synchronously.
            OnInitialize?.Invoke();
            if (frames > 0) await Frames.Wait(frames);
            events.Add($"{name} done");
        }
    }

    private sealed class Start : IInitializable
    {
        private readonly string name;
        /// <summary>
        /// Can be replaced after construction, so that creation and initialization may be logged to
        /// different lists.
        /// </summary>
        public List<string> Events;
        public Action? OnInitialize;

        public Start(List<string> events, string name)
        {
            Events = events;
            this.name = name;
            events.Add($"{name} created");
        }

        public void Initialize()
        {
            Events.Add(name);
            OnInitialize?.Invoke();
        }
    }

    private interface INamed { string Name { get; } }
    private interface IMarker;

    private sealed class Named(string name) : INamed, IMarker
    {
        public string Name => name;
    }

    private sealed class Service : IDisposable
    {
        /// <summary>
        /// By default an instance logs its disposal to a list of its own; only tests that set this
        /// field see it.
        /// </summary>
        public List<string> Events = [];
        public string Name = "";
        public void Dispose() => Events.Add(Name);
    }

    private sealed class Factory
    {
        public Product Create() => new() { Factory = this };
    }

    private sealed class Product
    {
        public required Factory Factory;
    }

    private abstract class BaseScreen : Component
    {
        [Inject]
        protected abstract void InjectVirtual(List<string> calls);

        [Inject]
        private void Construct(List<string> calls) => calls.Add("base");
    }

    private sealed class DerivedScreen : BaseScreen
    {
        protected override void InjectVirtual(List<string> calls) => calls.Add("override");

        [Inject]
        private void Construct(List<string> calls) => calls.Add("derived");
    }

    internal sealed class Greeter : Component
    {
        public string? Greeting;
        public Greeter? Spawned;

        [Inject]
        private void Greet(string greeting) => Greeting = greeting;

        protected override void OnCreated()
        {
            // Without this condition, each spawned greeter would spawn another one without end.
            if (Greeting != null) Spawned = Host.Current.Assets.Instantiate<Greeter>("Test/Greeter.prefab");
        }
    }
}

/// <summary>
/// Holds the content that the tests load; the attribute gives the path under which each template is
/// found.
/// </summary>
internal static class ContainerTemplates
{
    [Template("Test/Greeter.prefab")]
    private static void Greeter(ContainerTests.Greeter _) { }

    [Template("Test/WithScope")]
    private static void SceneWithScope(Scene scene)
    {
        scene.Add(new ContainerTests.Greeter());
        // The scope has no installers, so the greeting can only come from the scope that loaded
        // the scene.
        scene.Add(new ContainerScope { installerContainer = new InstallerContainerConfig(), autoInjectScene = true });
    }

    [Template("Test/WithoutScope")]
    private static void SceneWithoutScope(Scene scene) => scene.Add(new ContainerTests.Greeter());

    [Template("Test/Empty")]
    private static void Empty(Scene _) { }
}
