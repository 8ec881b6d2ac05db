/*
 * Supplies the names, ids and icons for new bots, and the activity name. Names and icons are
 * picked at random and can repeat; ids cannot repeat within one RaceEventBotNameParameter.
 */
namespace Skirmish.Events.Race.Members;

/// <summary>Marks the inputs from which the stage factory creates bots.</summary>
public interface IRaceEventParameter;

/// <param name="userNameText">One name per line.</param>
public sealed class RaceEventBotNameParameter(string userNameText) : IRaceEventParameter
{
    private const int IdLength = 5;
    /// <summary>
    /// Trimming also removes the carriage return of Windows line ends, and blank lines yield no
    /// name.
    /// </summary>
    private readonly string[] names =
        userNameText.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    private readonly HashSet<string> usedIds = [];

    public string GetName() => names.Length == 0 ? "" : Host.Current.Random.Pick(names);

    public string GetUniqueId()
    {
        // Five characters of a GUID can collide, so it draws again until the id is new. Saved bots
        // are looked up by id, so a duplicate would send a boost to the wrong one.
        string id;
        do id = Guid.NewGuid().ToString()[..IdLength];
        while (!usedIds.Add(id));
        return id;
    }

    public string GetBotID() => GetUniqueId();
}

public sealed class RaceEventBotIconsParameter(IReadOnlyList<string> iconIds) : IRaceEventParameter
{
    public string GetRandomIconId() => iconIds.Count == 0 ? "" : Host.Current.Random.Pick(iconIds);
}

public sealed class RaceEventActivityNameParameter : IRaceEventParameter
{
    public string ActivityName => Data.Constants.ActivitiesNames.RACE_EVENT;
}
