/*
 * Holds the positions of the racers. The player's progress is handed to each member through
 * UpdateProgress, and GetProgress returns the member's own position: the player's is that progress
 * itself, a bot's is a rounded-down share of it plus its boost.
 */
namespace Skirmish.Events.Race.Members;

public interface IRaceEventMember
{
    string ID { get; }

    int GetProgress();

    /// <param name="progress">The player's progress.</param>
    void UpdateProgress(int progress);
}

public class PlayerRaceEventMember(string id) : IRaceEventMember
{
    private int progress;

    public string ID => id;

    public virtual int GetProgress() => progress;

    public virtual void UpdateProgress(int progress) => this.progress = progress;
}

/// <summary>A bot is not simulated: it shows a fraction of the player's progress, plus its boost.</summary>
public sealed class BotRaceEventMember(string id, float difficultyCoefficient, int boost) : PlayerRaceEventMember(id)
{
    public float DifficultyCoefficient => difficultyCoefficient;
    public int Boost { get; private set; } = boost;

    public override int GetProgress() => base.GetProgress() + Boost;

    /// <summary>
    /// Replaces the scaled share and leaves Boost alone. With a coefficient of 0.8 and a boost of
    /// 2, player progress 7 gives 5 + 2 = 7.
    /// </summary>
    public override void UpdateProgress(int progress) => base.UpdateProgress(Scale(difficultyCoefficient, progress));

    public void IncreaseBoost(float value) => Boost += Scale(difficultyCoefficient, value);

    public void IncreaseBoostWithoutDifficultyCoefficient(int steps) => Boost += steps;

    /// <summary>
    /// Rounds down for negative values too: -2.5 becomes -3, where a plain cast would give -2.
    /// </summary>
    internal static int Scale(float coefficient, float value) => (int)MathF.Floor(coefficient * value);
}
