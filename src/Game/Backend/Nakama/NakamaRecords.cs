/*
 * Holds what the game server returns about log-ins, accounts, messages, scores and notifications.
 * CrvConvert fills the records from the types of the server's JSON; groups and their members are
 * described by interfaces. A record's generated ToString prints its public members, so the records
 * with tokens, device ids or account data replace it with their bare type name. Lists in the
 * records may be null and compare by reference, so two results with equal entries in different
 * arrays are not equal.
 */
namespace Skirmish.Backend.Nakama;

/// <summary>The tokens of a log-in.</summary>
public sealed record NakamaApiSession(string? Token, string? RefreshToken, bool Created)
{
    /// <summary>
    /// The generated text would contain both tokens, and either could then end up in a log.
    /// </summary>
    public override string ToString() => nameof(NakamaApiSession);
}

/// <summary>A device id logs the player in, so this record is never logged.</summary>
public sealed record NakamaAccountDevice(string? Id, Dictionary<string, string>? Vars)
{
    public override string ToString() => nameof(NakamaAccountDevice);
}

public sealed record NakamaAccount(
    string? CustomId, IReadOnlyList<NakamaAccountDevice>? Devices, string? DisableTime, string? Email, NakamaUser? User,
    string? VerifyTime, string? Wallet)
{
    /// <summary>
    /// The generated text would show the e-mail address, the wallet and the members of User.
    /// </summary>
    public override string ToString() => nameof(NakamaAccount);
}

/// <summary>A player as the game server sees them.</summary>
public interface INakamaUser
{
    string? AppleId { get; }
    string? AvatarUrl { get; }
    /// <summary>
    /// The server's text, which CrvConvert passes on without parsing it; the same holds for
    /// UpdateTime.
    /// </summary>
    string? CreateTime { get; }
    string? DisplayName { get; }
    int EdgeCount { get; }
    string? FacebookId { get; }
    string? FacebookInstantGameId { get; }
    string? GamecenterId { get; }
    string? GoogleId { get; }
    string? Id { get; }
    string? LangTag { get; }
    string? Location { get; }

    /// <summary>The text of a JSON object.</summary>
    string? Metadata { get; }

    bool Online { get; }
    string? SteamId { get; }
    string? Timezone { get; }
    string? UpdateTime { get; }
    string? Username { get; }
}

/// <summary>
/// CrvConvert fills this by position. Many neighbours are strings, so a changed order still
/// compiles there but puts values under the wrong names.
/// </summary>
public sealed record NakamaUser(
    string? AppleId, string? AvatarUrl, string? CreateTime, string? DisplayName, int EdgeCount, string? FacebookId,
    string? FacebookInstantGameId, string? GamecenterId, string? GoogleId, string? Id, string? LangTag, string? Location,
    string? Metadata, bool Online, string? SteamId, string? Timezone, string? UpdateTime, string? Username) : INakamaUser;

public sealed record NakamaUsers(IReadOnlyList<NakamaUser>? Users);

public interface INakamaGroup
{
    string? AvatarUrl { get; }
    string? CreateTime { get; }
    string? CreatorId { get; }
    string? Description { get; }
    int EdgeCount { get; }
    string? Id { get; }
    string? LangTag { get; }
    int MaxCount { get; }

    /// <summary>The text of a JSON object.</summary>
    string? Metadata { get; }

    string? Name { get; }
    bool Open { get; }
    string? UpdateTime { get; }
}

public interface INakamaGroupUser
{
    int State { get; }
    INakamaUser User { get; }
}

/// <summary>The members of one group.</summary>
public interface INakamaGroupUserList
{
    /// <summary>Continues the list; null after the last page.</summary>
    string? Cursor { get; }

    /// <summary>
    /// Cannot be null, unlike the lists in the records, so a page without members is an empty
    /// sequence.
    /// </summary>
    IEnumerable<INakamaGroupUser> GroupUsers { get; }
}

public sealed record NakamaChannelMessage(
    string? ChannelId, int Code, string? Content, string? CreateTime, string? GroupId, string? MessageId, bool Persistent,
    string? RoomName, string? SenderId, string? UpdateTime, string? UserIdOne, string? UserIdTwo, string? Username);

/// <summary>
/// The two cursors are separate values of the same type, on either side of the messages.
/// </summary>
public sealed record NakamaChannelMessageList(
    string? CacheableCursor, IReadOnlyList<NakamaChannelMessage>? Messages, string? NextCursor);

/// <summary>How a new score changes the record.</summary>
public enum NakamaScoreOperator { NoOverride, Best, Set, Increment, Decrement }

/// <summary>
/// Score and Subscore are long, so they can exceed 2,147,483,647, the limit of Rank and NumScore.
/// </summary>
public sealed record NakamaLeaderboardRecord(
    string? CreateTime, string? ExpiryTime, string? LeaderboardId, int MaxNumScore, string? Metadata, int NumScore,
    string? OwnerId, int Rank, long Score, long Subscore, string? UpdateTime, string? Username);

/// <summary>
/// OwnerRecords and Records have the same type, so the compiler does not notice if they are
/// swapped. Either can be null without the other.
/// </summary>
public sealed record NakamaLeaderboardRecordList(
    string? NextCursor, string? PrevCursor, IReadOnlyList<NakamaLeaderboardRecord>? OwnerRecords,
    IReadOnlyList<NakamaLeaderboardRecord>? Records);

public sealed record NakamaNotification(
    int Code, string? Content, string? CreateTime, string? Id, bool Persistent, string? SenderId, string? Subject);

public sealed record NakamaNotificationList(string? CacheableCursor, IReadOnlyList<NakamaNotification>? Notifications);
