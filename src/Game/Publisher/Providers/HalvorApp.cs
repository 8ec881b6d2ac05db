using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Providers;

public static class HalvorApp
{
    /// <summary>Starts the SDK with this game's key.</summary>
    public static void init() => Halvor.init(new HalvorConfig { appKey = GameSettings.Current.AppKey });
}
