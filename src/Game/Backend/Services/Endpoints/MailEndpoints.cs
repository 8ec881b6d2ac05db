/*
 * Covers two kinds of message: letters of the mailbox, under the v1 routes, and notifications,
 * under v2. GetMailRequest yields a GetMailResponse with MailLetter records; FetchLettersResult
 * wraps such records in LetterModel objects and carries a hash beside them. The requests that mark
 * letters as read, claim them or delete them send the ids in a JSON body and declare no result
 * type. Notifications are returned as plain records without a model.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>
/// Metadata and Extra are left out of the JSON when they are null, while the other members have no
/// such setting here.
/// </summary>
public sealed record MailLetter(
    string? Id, string? Title, string? Description, JToken? Attachment, DateTime ExpiredAt,
    [property: JsonProperty(NullValueHandling = NullValueHandling.Ignore)] JToken? Metadata,
    [property: JsonProperty(NullValueHandling = NullValueHandling.Ignore)] MailLetterExtra? Extra, bool Read, bool Claimed)
    : HashableRecord;

/// <summary>A letter of the player's mailbox.</summary>
public interface ILetter : IHashable
{
    string? Id { get; }
    string? Title { get; }
    string? Description { get; }
    JToken? Attachment { get; }

    /// <summary>Converts the attachment once, and returns the same object afterwards.</summary>
    T? GetDeserializedAttachment<T>(JsonSerializerSettings? settings = null);

    DateTime ExpiredAt { get; }
    bool Claimed { get; }
    bool Read { get; }

    /// <summary>For analytics; empty if there is none.</summary>
    string TrackingPayload { get; }
}

public interface IFetchLettersResult : IHashable
{
    /// <summary>In the server's order.</summary>
    IReadOnlyList<ILetter> Letters { get; }
}

public sealed class LetterModel(MailLetter letter) : ILetter
{
    /// <summary>
    /// One converter for each letter, so the converted attachment lives as long as the model does.
    /// </summary>
    private readonly ConvertedJson deserializedAttachment = new();

    public string? Hash => letter.Hash;
    public string? Id => letter.Id;
    public string? Title => letter.Title;
    public string? Description => letter.Description;
    public JToken? Attachment => letter.Attachment;
    public DateTime ExpiredAt => letter.ExpiredAt;
    public bool Claimed => letter.Claimed;
    public bool Read => letter.Read;

    /// <summary>What <see cref="TrackingPayload"/> contains. A change after its first use has no effect.</summary>
    public JToken? Extra { get; set; } = letter.Extra == null ? null : JToken.FromObject(letter.Extra);

    /// <summary>
    /// Written without line breaks on first use and then kept. The empty text is kept as well: if
    /// Extra is null at the first read, the result stays "" from then on.
    /// </summary>
    public string TrackingPayload => field ??= Extra?.ToString(Formatting.None) ?? "";

    public T? GetDeserializedAttachment<T>(JsonSerializerSettings? settings = null) =>
        deserializedAttachment.As<T>(Attachment, settings);
}

/// <summary>
/// LetterModel turns this record back into JSON for its tracking payload, so these names are keys
/// there as well as in the server's answer. Renaming one changes both.
/// </summary>
public sealed record MailLetterExtra : WireRecord
{
    [JsonProperty("mail_id")] public string? MailTemplateId { get; init; }
    [JsonProperty("uid")] public string? UserId { get; init; }
    [JsonProperty("name")] public string? Name { get; init; }
    [JsonProperty("id")] public string? MailId { get; init; }
}

public sealed record Notification(
    int Code, string? Content, string? CreateTime, string? Id, bool Persistent, string? SenderId, string? Subject) : WireRecord;

public sealed record GetNotificationsResult(string? CacheableCursor) : WireRecord
{
    public List<Notification>? Notifications { get; init; }
}

/// <summary>
/// The hash comes from the caller and is not calculated from the letters, so the two must belong to
/// the same answer. The letters are wrapped at once, in their given order.
/// </summary>
public sealed class FetchLettersResult(IEnumerable<MailLetter> letters, string hash) : IFetchLettersResult
{
    public IReadOnlyList<ILetter> Letters { get; } = [.. letters.Select(letter => new LetterModel(letter))];
    public string Hash => hash;
}

public sealed class GetMailResponse : HashableListResponse<MailLetter>
{
    /// <summary>
    /// Gives the inherited Result a clearer name; it is not a second list.
    /// </summary>
    public List<MailLetter> Letters => Result;
}

public sealed class GetNotificationsResponse : HttpResponseBase<GetNotificationsResult>;

[HttpGet("/v1/mails/list")]
public sealed record GetMailRequest(
    Session Session, [Required, QueryParameter("versions")] IEnumerable<int> Versions,
    [QueryParameter("force_locale")] bool? ForceLocale = null) : HttpSessionRequest<GetMailResponse>(Session)
{
    /// <summary>
    /// The sequence is run through once, here, so a lazy query is not evaluated again on later
    /// reads, and changes to the caller's collection do not reach the request. A null is passed on
    /// as null instead of throwing at this point.
    /// </summary>
    public IEnumerable<int> Versions { get; } = Versions?.ToArray()!;
}

[HttpPut("/v1/mails/read")]
public sealed record ReadLettersRequest(Session Session, [Required, BodyParameter] ReadLettersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    /// <summary>
    /// Copies the ids, so the caller may reuse its collection afterwards. Null ids give a body
    /// whose IDs are null, while an empty sequence gives an empty list.
    /// </summary>
    public ReadLettersRequest(Session session, IEnumerable<string> ids)
        : this(session, new Body(ids?.ToList()!))
    {
    }

    /// <summary>
    /// The object around the list is the body itself: ids "a" and "b" are sent as
    /// {"ids":["a","b"]}.
    /// </summary>
    public sealed record Body([Required][property: JsonProperty("ids")] IReadOnlyList<string> IDs) : WireRecord;
}

[HttpPut("/v1/mails/claimed")]
public sealed record ClaimLettersRequest(Session Session, [Required, BodyParameter] ClaimLettersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public ClaimLettersRequest(Session session, IEnumerable<string> ids)
        : this(session, new Body(ids?.ToList()!))
    {
    }

    public sealed record Body([Required][property: JsonProperty("ids")] IReadOnlyList<string> IDs) : WireRecord;
}

/// <summary>
/// A DELETE that carries its ids in the body, unlike DeleteNotificationsRequest, which puts them in
/// the query.
/// </summary>
[HttpDelete("/v1/mails")]
public sealed record DeleteLettersRequest(Session Session, [Required, BodyParameter] DeleteLettersRequest.Body RequestBody)
    : HttpSessionRequest(Session)
{
    public DeleteLettersRequest(Session session, IEnumerable<string> ids)
        : this(session, new Body(ids?.ToList()!))
    {
    }

    public sealed record Body([Required][property: JsonProperty("ids")] IReadOnlyList<string> IDs) : WireRecord;
}

/// <summary>Restores all letters. For development.</summary>
[HttpGet("/v1/mails/reset")]
public sealed record DevResetLettersRequest(Session Session) : HttpSessionRequest(Session);

/// <summary>
/// To fetch just what came later, pass the CacheableCursor of an earlier GetNotificationsResult;
/// null starts without a position.
/// </summary>
[HttpGet("/v2/notification")]
public sealed record GetNotificationsRequest(
    Session Session, [QueryParameter("limit")] int? Limit = null,
    [QueryParameter("cacheable_cursor")] string? CacheableCursor = null) : HttpSessionRequest<GetNotificationsResponse>(Session);

/// <summary>
/// Keeps the caller's list itself, not a copy as the mail requests do, so leave the list unchanged
/// until the request is sent.
/// </summary>
[HttpDelete("/v2/notification")]
public sealed record DeleteNotificationsRequest(Session Session, [QueryParameter("ids")] IReadOnlyList<string>? IDs)
    : HttpSessionRequest(Session);
