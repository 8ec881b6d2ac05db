using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.App.Steps;

/// Waits for the publisher's kit, and lets the system's fonts step in for the game's own.
public sealed class TarnWrapperInitializer : StartStep
{
    protected override async Task Run()
    {
        TarnWrapper.LocalizationManager.AddFallbackController(new TextFontsControllerDynamic(Host.Current.Fonts));
        if (!TarnWrapper.IsInitialized) await Frames.Until(() => TarnWrapper.IsInitialized);
    }
}
