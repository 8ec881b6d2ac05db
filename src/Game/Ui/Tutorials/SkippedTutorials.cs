using Skirmish.Framework.Meta;

namespace Skirmish.Ui.Tutorials;

/// <summary>Remembers how often the player has skipped each tutorial. A skipped one may return once.</summary>
public sealed class SkippedTutorials(IMetaRepositoryService repositoryService)
{
    private const string Key = "skipped_tutorials";
    private const int MaxSkips = 2;

    private Dictionary<string, int> Skips => repositoryService.Load<Dictionary<string, int>>(Key) ?? [];

    public bool IsOver(string id) => Skips.GetValueOrDefault(id) >= MaxSkips;

    public void Add(string id)
    {
        var skips = Skips;
        skips[id] = skips.GetValueOrDefault(id) + 1;
        repositoryService.Save(Key, skips);
    }
}
