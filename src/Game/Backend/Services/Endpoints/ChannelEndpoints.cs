/*
 * Finds the channel that belongs to a target, pages through its messages and deletes single
 * messages. BuildChannelRequest yields the channel id that GetChannelMessagesRequest and
 * DeleteChannelMessageRequest put into their paths, so it comes first when the id is not yet
 * known. BuildChannelResultModel wraps the first reply for callers, while messages are handed out
 * as plain records.
 */
using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

public sealed record BuildChannelResult(string? Target, int ChannelType, string? ChannelId) : WireRecord;

/// <summary>The channel of a target, such as a group.</summary>
public interface IBuildChannelResult
{
    string? Target { get; }
    int ChannelType { get; }
    string? ChannelId { get; }
}

public sealed class BuildChannelResultModel(BuildChannelResult result) : IBuildChannelResult
{
    /// <summary>
    /// Hides the constructor parameter of the same name, so the properties read the checked value
    /// and a null result fails at construction.
    /// </summary>
    private readonly BuildChannelResult result = result ?? throw new ArgumentNullException(nameof(result));

    public string? Target => result.Target;
    public int ChannelType => result.ChannelType;
    public string? ChannelId => result.ChannelId;
}

public sealed record ChannelMessage(
    string? ChannelId, int Code, string? Content, string? CreateTime, string? GroupId, string? MessageId, bool Persistent,
    string? RoomName, string? SenderId, string? UpdateTime, string? UserIdOne, string? UserIdTwo, string? Username) : WireRecord;

/// <summary>
/// Holds one page. To get the following one, send GetChannelMessagesRequest again with NextCursor
/// as its Cursor. Messages is null if the reply has no list.
/// </summary>
public sealed record GetChannelMessagesResult(string? CacheableCursor, string? NextCursor) : WireRecord
{
    public List<ChannelMessage>? Messages { get; init; }
}

public sealed class BuildChannelResponse : HttpResponseBase<BuildChannelResult>;

public sealed class GetChannelMessagesResponse : HttpResponseBase<GetChannelMessagesResult>;

[HttpPost("/v1/channel/build")]
public sealed record BuildChannelRequest(Session Session, [Required, BodyParameter] BuildChannelRequest.Body RequestBody)
    : HttpSessionRequest<BuildChannelResponse>(Session)
{
    public BuildChannelRequest(Session session, string target, int channelType)
        : this(session, new Body(target, channelType))
    {
    }

    public sealed record Body([Required] string Target, int ChannelType) : WireRecord;
}

/// <summary>
/// The channel id fills the placeholder in the path, but the message id travels in the body, so
/// this DELETE must be sent with its body.
/// </summary>
[HttpDelete("/v1/channel/{ChannelId}/message")]
public sealed record DeleteChannelMessageRequest(
    Session Session, [Required] string ChannelId, [Required, BodyParameter] DeleteChannelMessageRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public DeleteChannelMessageRequest(Session session, string channelId, string messageId, bool? persistent = null)
        : this(session, channelId, new Body(messageId, persistent))
    {
    }

    public sealed record Body(string MessageId, bool? Persistent) : WireRecord;
}

[HttpGet("/v2/channel/{ChannelId}")]
public sealed record GetChannelMessagesRequest(
    Session Session, [Required] string ChannelId, [QueryParameter("limit")] int? Limit = null,
    [QueryParameter("forward")] bool? Forward = null, [QueryParameter("cursor")] string? Cursor = null)
    : HttpSessionRequest<GetChannelMessagesResponse>(Session);
