using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.Publisher.Ads;

namespace Skirmish.Game.Tests.Framework;

public sealed class ContainerTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(Program).Assembly, typeof(ContainerTests).Assembly] });
    private readonly List<string> told = [];

    public void Dispose() => host.Dispose();

    private ContainerScope Build(params Action<IAppContainer>[] installers) => host.Scenes.Active.Add(new ScopeRoot
    {
        installerContainer = new InstallerContainerConfig(
            [.. installers.Select(install => new InstallersGroupConfig(new Installer(install)))]),
    });

    [Fact]
    public void The_start_has_one_order()
    {
        Build(
            container =>
            {
                container.Register(_ => new StartupCancellationToken());
                container.Register(_ => Tell("lazy"));
                container.Register(_ => new Step(told, "step 1", frames: 2)).As<IBeforeInitializableAsync>();
                container.Register(_ => new Start(told, "start 1")).As<IInitializable>();
                container.Register(_ => new Start(told, "start 2")).As<IInitializable, Start>().NonLazy<Start>();
            },
            container =>
            {
                container.RegisterBuildCallback(_ => told.Add("built"));
                container.Register(_ => new Step(told, "step 2", frames: 0)).As<IBeforeInitializableAsync>();
                container.Register(_ => Tell("eager")).As<object>().NonLazy<object>();
            });
        Assert.Equal(["built", "start 2 made", "eager"], told);
        told.Clear();
        host.Step(5);
        Assert.Equal(["start 1 made", "step 1", "step 1 done", "step 2", "step 2 done", "start 1", "start 2"], told);

        Teller Tell(string name)
        {
            told.Add(name);
            return new Teller();
        }
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "step 1, step 1 done")]
    [InlineData(2, "step 1, step 1 done, step 2, step 2 done, start")]
    public void A_disposed_token_stops_the_start_before_its_next_step(int stepWhileDisposed, string expected)
    {
        var scope = Build(container =>
        {
            container.Register<StartupCancellationToken>();
            for (var i = 1; i <= 2; i++)
            {
                var number = i;
                container.Register(resolver => new Step(told, $"step {number}", frames: 1)
                {
                    Meanwhile = () =>
                    {
                        if (stepWhileDisposed == number) resolver.Resolve<StartupCancellationToken>().Dispose();
                    },
                }).As<IBeforeInitializableAsync>();
            }
            container.Register(_ => new Start([], "start") { Told = told }).As<IInitializable>();
        });
        if (stepWhileDisposed == 0) scope.Resolver.Resolve<StartupCancellationToken>().Dispose();
        host.Step(5);
        Assert.Equal(expected, string.Join(", ", told));
    }

    [Theory]
    [InlineData(AppContainerScope.Singleton, true, true)]
    [InlineData(AppContainerScope.Transient, false, false)]
    [InlineData(AppContainerScope.Cached, true, false)]
    public void A_lifetime_says_who_shares(AppContainerScope lifetime, bool sameInScope, bool sameInChild)
    {
        var resolver = Build(container =>
        {
            container.Register<Teller>(lifetime);
            container.RegisterFromFactory<Maker, Made>(maker => maker.Make(), lifetime);
        }).Resolver;
        var child = resolver.CreateScope(_ => { });
        Assert.Equal(sameInScope, resolver.Resolve<Teller>() == resolver.Resolve<Teller>());
        Assert.Equal(sameInChild, resolver.Resolve<Teller>() == child.Resolve<Teller>());
        Assert.Equal(sameInScope, resolver.Resolve<Made>() == resolver.Resolve<Made>());
        Assert.Equal(sameInScope, resolver.Resolve<Made>().Maker == resolver.Resolve<Maker>());
    }

    [Fact]
    public void A_registration_answers_only_for_what_it_is_bound_to()
    {
        string[] names = ["a", "b"];
        var resolver = Build(container =>
        {
            container.RegisterInstance(names).As<string[], IEnumerable<string>>();
            container.Register<Named>().As<INamed>().WithParameter("first");
            container.Register<Named>().As<INamed, ITold>().WithParameter("last");
        }).Resolver;
        Assert.Same(names, resolver.Resolve<string[]>());
        Assert.Same(names, resolver.Resolve<IEnumerable<string>>());
        Assert.Equal("last", resolver.Resolve<INamed>().Name);
        Assert.Same(resolver.Resolve<INamed>(), resolver.Resolve<ITold>());
        Assert.ThrowsAny<Exception>(resolver.Resolve<Named>);

        var child = resolver.CreateScope(more =>
        {
            more.Register<Named>().AsImplementedInterfaces().AsSelf().WithParameter("child").NonLazy<Named>();
            more.RegisterInstance((object)new Teller());
            more.RegisterNonLazyResolver();
        });
        Assert.Equal("child", child.Resolve<INamed>().Name);
        Assert.Equal(["first", "last", "child"], child.Resolve<IEnumerable<INamed>>().Select(named => named.Name));
        Assert.Equal(["first", "last"], resolver.Resolve<IEnumerable<INamed>>().Select(named => named.Name));
        Assert.NotNull(child.Resolve<Teller>());
        Assert.Same(names, child.Resolve<IEnumerable<string>>());
    }

    [Fact]
    public void Copies_of_templates_get_their_services_before_they_live()
    {
        var template = host.Assets.Get<Guest>("Test/Guest.prefab");
        var resolver = Build(container =>
        {
            container.RegisterInstance("hello");
            container.Register<ContainerLayoutFactory>().As<ILayoutFactory>();
            container.RegisterComponentInNewTemplate(template).KeepAcrossSceneLoads().As<Guest>();
        }).Resolver;
        var parent = host.Scenes.Active.Add(new SceneObject("parent"));
        var guest = resolver.Resolve<ILayoutFactory>().CreateScreen(template, parent);
        Assert.Equal("hello", guest.Greeting);
        Assert.Null(guest.Another!.Greeting);
        Assert.Same(parent, guest.Object.Parent);
        Assert.Same(host.Scenes.Kept, resolver.Resolve<Guest>().Object.Scene);
    }

    [Fact]
    public void Inject_methods_run_once_each_starting_with_the_base_class()
    {
        var screen = host.Scenes.Active.Add(new DerivedScreen());
        Build(container => container.RegisterInstance(told)).Resolver.Inject(screen.Object);
        Assert.Equal(["base", "override"], told[..2].Order());
        Assert.Equal(["derived"], told[2..]);
    }

    [Fact]
    public void A_restart_leaves_nothing_behind()
    {
        var scope = Build(container => container.Register(_ => new Teller { Told = told, Name = "service" }).NonLazy<Teller>());
        scope.Resolver.CreateScope(more =>
        {
            more.Register(_ => new Teller { Told = told, Name = "child" }).NonLazy<Teller>();
            more.RegisterNonLazyResolver();
        });
        host.Run(() => host.Scenes.Load("Test/Empty"));
        host.Step();
        Assert.True(scope.IsAlive());
        Assert.Empty(told);
        host.Restart();
        host.Step();
        Assert.False(scope.IsAlive());
        Assert.Empty(Host.Current.Scenes.Kept.Roots);
        Assert.Equal(["child", "service"], told);
    }

    [Theory]
    [InlineData("build")]
    [InlineData("step")]
    [InlineData("initializer")]
    public void A_failed_start_shows_its_reason_and_can_be_tried_again(string culprit)
    {
        host.Log.IsPrinted = false;
        var errors = new List<string>();
        host.Log.Written += entry => errors.Add(entry.Text);
        Build(container =>
        {
            container.Register<StartupCancellationToken>();
            container.Register(_ => new Teller { Told = told, Name = "ended" });
            container.RegisterBuildCallback(resolver => resolver.Resolve<Teller>());
            container.RegisterBuildCallback(_ => FailAt("build"));
            container.Register(_ => new Step(told, "step", frames: 1) { Meanwhile = () => FailAt("step") }).As<IBeforeInitializableAsync>();
            container.Register(_ => new Start([], "start") { Told = told, Meanwhile = () => FailAt("initializer") }).As<IInitializable>();
            container.Register(_ => new Start([], "later") { Told = told }).As<IInitializable>();
        });
        host.Step(3);
        Assert.DoesNotContain("later", told);
        Assert.Equal("The game cannot start: InvalidOperationException: no fuel", Assert.Single(errors));
        var trouble = host.Scenes.Find<StartTrouble>()!;
        Assert.Equal("no fuel", trouble.reason.Text);
        trouble.tryAgain.Click();
        host.Step();
        Assert.NotSame(host, Host.Current);
        Assert.False(trouble.IsAlive());
        Assert.Equal("ended", told[^1]);

        void FailAt(string place)
        {
            if (place == culprit) throw new InvalidOperationException("no fuel");
        }
    }

    [Fact]
    public void Conditions_work_as_soon_as_they_are_installed()
    {
        var ads = new AdsManager { IsRewardedEnable = false };
        var service = Build(container => container.RegisterInstance<IAdsManager>(ads), ConditionsInstaller.Install)
            .Resolver.Resolve<IConditionsService>();
        ICondition one = new IsRewardedWatchedCondition(), other = new IsRewardedWatchedCondition();
        Assert.False(service.Check(one));
        for (var i = 0; i < 2; i++)
        {
            ads.ShowRewardedVideo("anywhere");
            Assert.Equal([true, false, true], service.Check([one, one, other]));
        }
    }

    private sealed class Installer(Action<IAppContainer> install) : IAppInstaller
    {
        public void InstallBindings(IAppContainer container) => install(container);
    }

    private sealed class Step(List<string> told, string name, int frames) : IBeforeInitializableAsync
    {
        public Action? Meanwhile;

        public async Task Initialize()
        {
            told.Add(name);
            Meanwhile?.Invoke();
            if (frames > 0) await Frames.Wait(frames);
            told.Add($"{name} done");
        }
    }

    private sealed class Start : IInitializable
    {
        private readonly string name;
        public List<string> Told;
        public Action? Meanwhile;

        public Start(List<string> told, string name)
        {
            (Told, this.name) = (told, name);
            told.Add($"{name} made");
        }

        public void Initialize()
        {
            Told.Add(name);
            Meanwhile?.Invoke();
        }
    }

    private interface INamed { string Name { get; } }
    private interface ITold;

    private sealed class Named(string name) : INamed, ITold
    {
        public string Name => name;
    }

    private sealed class Teller : IDisposable
    {
        public List<string> Told = [];
        public string Name = "";
        public void Dispose() => Told.Add(Name);
    }

    private sealed class Maker
    {
        public Made Make() => new() { Maker = this };
    }

    private sealed class Made
    {
        public required Maker Maker;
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

    internal sealed class Guest : Component
    {
        public string? Greeting;
        public Guest? Another;

        [Inject]
        private void Greet(string greeting) => Greeting = greeting;

        protected override void Created()
        {
            if (Greeting != null) Another = Host.Current.Assets.Instantiate<Guest>("Test/Guest.prefab");
        }
    }
}

internal static class ContainerTemplates
{
    [Template("Test/Guest.prefab")]
    private static void Guest(ContainerTests.Guest _) { }

    [Template("Test/Empty")]
    private static void Empty(Scene _) { }
}
