using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>Deals the damage of a frame's shots after all fighters have been updated, so that both squads of a duel can hit.</summary>
internal sealed class FrameHits
{
    private static readonly HostLocal<FrameHits> current = new(() => new FrameHits());
    private readonly List<(FighterComponent Fighter, IDamageable Target, IDamage Damage)> hits = [];

    private FrameHits() => Frames.Every.Subscribe(_ => Deal());

    public static void Add(FighterComponent fighter, IDamageable target, IDamage damage) =>
        current.Value.hits.Add((fighter, target, damage));

    private void Deal()
    {
        if (hits.Count == 0) return;
        try
        {
            // A hit can cause further ones.
            for (var i = 0; i < hits.Count; i++) hits[i].Fighter.DealHit(hits[i].Target, hits[i].Damage);
        }
        finally
        {
            hits.Clear();
        }
    }
}
