using Skirmish.Battle.Map;

namespace Skirmish.Gallery.Samples;

/// Puts a level behind a sample, and the sample over it.
internal sealed class Battlefield(string page) : Component
{
    protected override void Started() => Open(page).Forget();

    private static async Task Open(string page)
    {
        await SingleLevel.Open("level");
        Host.Current.Assets.Instantiate<CanvasRoot>(page);
    }
}
