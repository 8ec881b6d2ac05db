using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Ui.AutoBattle.Tutorials;

public static class AutoBattlerTutorialInstaller
{
    /// <summary>The order of the phases is their priority.</summary>
    public static void Install(IAppContainer container)
    {
        container.Register<AutoBattlerTutorialController>().As<AutoBattlerTutorialController, IDisposable>();
        container.Register<AutoBattlerMainTutorial>().As<IAutoBattlerTutorialPhase>();
        container.Register<AutoBattlerIdleIncomeTutorial>().As<IAutoBattlerTutorialPhase>();
        container.Register<AutoBattlerAbilityTutorial>().As<IAutoBattlerTutorialPhase>();
        container.Register<AutoBattlerAbilityUnitChangeTutorial>().As<IAutoBattlerTutorialPhase>();
        container.Register<AutoBattlerRemoveUnitTutorial>().As<IAutoBattlerTutorialPhase>();
        container.Register<AutoBattlerTutorialInitializer>().As<IInitializable>();
    }
}

public sealed class AutoBattlerTutorialInitializer(
    AutoBattlerTutorialController controller, IEnumerable<IAutoBattlerTutorialPhase> phases) : IInitializable
{
    public void Initialize() => controller.Initialize(phases);
}
