using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.App.Steps;

/// <summary>Adds system fonts as fallbacks and waits for the publisher SDK.</summary>
public sealed class TarnWrapperInitializer : StartupStep
{
    protected override async Task Run()
    {
        TarnWrapper.LocalizationManager.AddFallbackController(new TextFontsControllerDynamic(Host.Current.Fonts));
        if (!TarnWrapper.IsInitialized)
            await Frames.Until(() => TarnWrapper.IsInitialized).WithStartupTimeLimit("The publisher SDK");
    }
}
