/*
 * Groups the racers of one stage and picks out the bot with the largest difficulty coefficient,
 * which the boost rules treat apart from the others.
 */
namespace Skirmish.Events.Race.Members;

public sealed class RaceEventMembersContainer
{
    public RaceEventMembersContainer(IRaceEventMember player, IEnumerable<IRaceEventMember> bots)
    {
        Player = player;
        // Entries of another type are dropped. At least one bot must remain, because Aggregate
        // throws on an empty list.
        Bots = [.. bots.OfType<BotRaceEventMember>()];
        Members = [player, .. Bots];
        BotWithMaxDifficultyCoefficient =
            Bots.Aggregate((best, next) => best.DifficultyCoefficient > next.DifficultyCoefficient ? best : next);
    }

    public IRaceEventMember Player { get; }
    public IReadOnlyList<BotRaceEventMember> Bots { get; }

    /// <summary>Among equals, the last one.</summary>
    public BotRaceEventMember BotWithMaxDifficultyCoefficient { get; }

    /// <summary>The player, then the bots.</summary>
    public IReadOnlyList<IRaceEventMember> Members { get; }
}
