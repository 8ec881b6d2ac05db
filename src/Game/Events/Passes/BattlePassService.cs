/*
 * Keeps the running passes in memory by id, for lookup and for ordered listing. It disposes the
 * passes only when it is itself disposed, so whoever replaces or unregisters one must take care of
 * its disposal.
 */
namespace Skirmish.Events.Passes;

/// <summary>The running passes.</summary>
public interface IBattlePassService : IDisposable
{
    void Initialize(IEnumerable<IBattlePass> passes);

    /// <summary>Replaces a pass with the same id.</summary>
    void Register(IBattlePass pass);

    void Unregister(IBattlePass pass);
    IBattlePass? GetBattlePass(string id);

    /// <summary>In registration order.</summary>
    IReadOnlyList<IBattlePass> GetBattlePasses();
}

public sealed class BattlePassService : IBattlePassService
{
    private readonly OrderedDictionary<string, IBattlePass> passesById = [];

    public void Initialize(IEnumerable<IBattlePass> passes)
    {
        foreach (var pass in passes) Register(pass);
    }

    /// <summary>
    /// Replacing an id keeps its old position in the order.
    /// </summary>
    public void Register(IBattlePass pass) => passesById[pass.Id] = pass;

    /// <summary>
    /// Removes by id, whichever instance is passed.
    /// </summary>
    public void Unregister(IBattlePass pass) => passesById.Remove(pass.Id);

    public IBattlePass? GetBattlePass(string id) => passesById.GetValueOrDefault(id);

    /// <summary>
    /// Returns a copy, so callers can register or unregister passes while looping over it.
    /// </summary>
    public IReadOnlyList<IBattlePass> GetBattlePasses() => [.. passesById.Values];

    public void Dispose()
    {
        foreach (var pass in passesById.Values) pass.Dispose();
    }
}
