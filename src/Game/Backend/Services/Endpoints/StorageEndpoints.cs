using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

public sealed record StorageObjectIdentifier(string Collection, string Key, string? Version = null, string? UserId = null)
    : WireRecord;

/// <param name="Collection">A group of objects.</param>
/// <param name="Key">The name within the collection.</param>
/// <param name="Value">The text of a JSON object.</param>
/// <param name="Version">If set, the write is refused unless the stored object has this version; * means that none is
/// stored.</param>
/// <param name="PermissionRead">1: the owner, 2: everyone, 0: nobody, which nothing can change again.</param>
/// <param name="PermissionWrite">1: the owner, 0: nobody, which nothing can change again.</param>
public sealed record StorageObjectUpdate(
    string Collection, string Key, string Value, string? Version = null, int PermissionRead = 1, int PermissionWrite = 1)
    : WireRecord;

/// <summary>The server reformats the value, so it is not the text that was written.</summary>
public sealed record StorageObject(
    string? Collection, string? Key, string? UserId, string? Version, string? CreateTime, int PermissionRead, int PermissionWrite,
    string? UpdateTime, string? Value) : WireRecord;

/// <param name="Cursor">Continues the listing; null after the last page.</param>
public sealed record StorageObjectCollection(string? Cursor) : WireRecord
{
    public List<StorageObject>? Objects { get; init; }
}

public sealed record StorageObjectAcknowledgement(string? Collection, string? Key, string? UserId, string? Version) : WireRecord;

public sealed record StorageObjectUpdateAcknowledgements : WireRecord
{
    [JsonProperty("acks")] public List<StorageObjectAcknowledgement>? Acknowledgements { get; init; }
}

public sealed record StorageDeclaration(string? Collection, string? Key, DateTime CreateTime, DateTime UpdateTime) : WireRecord;

public sealed record StorageDeclarationCollection(string? Cursor) : WireRecord
{
    [JsonProperty("objects")] public List<StorageDeclaration>? Declarations { get; init; }
}

/// <summary>The player's objects without their values.</summary>
public interface IApiStorageDeclarationsList
{
    /// <summary>Continues the list; null after the last page.</summary>
    string? Cursor { get; }

    IEnumerable<ApiStorageDeclaration> Declarations { get; }
}

public sealed class ApiStorageDeclarationsList(StorageDeclarationCollection declarations) : IApiStorageDeclarationsList
{
    private readonly ApiStorageDeclaration[] objects =
        [.. declarations.Declarations!.Select(declaration => new ApiStorageDeclaration(declaration))];

    public string? Cursor { get; } = declarations.Cursor;
    public IEnumerable<ApiStorageDeclaration> Declarations => objects;
}

public readonly struct ApiStorageDeclaration(StorageDeclaration declaration)
{
    public string? Collection => declaration.Collection;
    public string? Key => declaration.Key;
    public DateTime CreateTime => declaration.CreateTime;
    public DateTime UpdateTime => declaration.UpdateTime;
}

public sealed class GetStorageObjectsResponse : HttpResponseBase<StorageObjectCollection>
{
    public StorageObjectCollection Objects => Result;
}

public sealed class WriteStorageObjectsResponse : HttpResponseBase<StorageObjectUpdateAcknowledgements>
{
    public StorageObjectUpdateAcknowledgements Acknowledgments => Result;
}

public sealed class GetUserStorageDeclarationsResponse : HttpResponseBase<StorageDeclarationCollection>
{
    public StorageDeclarationCollection Declarations => Result;
}

/// <summary>Objects that do not exist are missing in the reply. An identifier without a user id matches nothing.</summary>
[HttpPost("/v2/storage")]
public sealed record GetStorageObjectsRequest(Session Session, [BodyParameter] GetStorageObjectsRequest.Body? RequestBody)
    : HttpSessionRequest<GetStorageObjectsResponse>(Session)
{
    public GetStorageObjectsRequest(Session session, IReadOnlyList<StorageObjectIdentifier> objectIds)
        : this(session, new Body(objectIds))
    {
    }

    public sealed record Body(IReadOnlyList<StorageObjectIdentifier> ObjectIds) : WireRecord;
}

/// <summary>Writes all objects or none.</summary>
[HttpPut("/v2/storage")]
public sealed record WriteStorageObjectsRequest(
    Session Session, [Required, BodyParameter] WriteStorageObjectsRequest.Body RequestBody)
    : HttpSessionRequest<WriteStorageObjectsResponse>(Session)
{
    public WriteStorageObjectsRequest(Session session, IReadOnlyList<StorageObjectUpdate> objects)
        : this(session, new Body(objects))
    {
    }

    [QueryParameter("idfa")] public string? Idfa { get; init; } = CorvaneAppInfo.Instance.Idfa;
    [QueryParameter("device_id")] public string? DeviceId { get; init; } = CorvaneAppInfo.Instance.DeviceId;
    [QueryParameter("app_key")] public string? AppKey { get; init; } = CorvaneAppInfo.Instance.AppKey;
    [QueryParameter("build_version")] public string? BuildVersion { get; init; } = CorvaneAppInfo.Instance.AppVersion;
    [QueryParameter("level")] public int Level { get; init; } = CorvaneAppInfo.Instance.GetLevel();

    /// <summary>The playing time in seconds.</summary>
    [QueryParameter("ptime")] public int PTime { get; init; } = CorvaneAppInfo.Instance.GetPlayingTime();

    public sealed record Body(IReadOnlyList<StorageObjectUpdate> Objects) : WireRecord;
}

/// <summary>One missing object refuses the whole request.</summary>
[HttpPut("/v2/storage/delete")]
public sealed record DeleteStorageObjectsRequest(Session Session, [BodyParameter] DeleteStorageObjectsRequest.Body? RequestBody)
    : HttpSessionRequest(Session)
{
    public DeleteStorageObjectsRequest(Session session, IReadOnlyList<StorageObjectIdentifier> objectIds)
        : this(session, new Body(objectIds))
    {
    }

    public sealed record Body(IReadOnlyList<StorageObjectIdentifier> ObjectIds) : WireRecord;
}

/// <param name="Session">The reader.</param>
/// <param name="Collection">The collection to list.</param>
/// <param name="UserId">The owner.</param>
/// <param name="Limit">1 to 100.</param>
/// <param name="Cursor">From the previous page.</param>
[HttpGet("/v2/storage/{Collection}/{UserId}")]
public sealed record GetStorageCollectionRequest(
    Session Session, [Required] string Collection, [Required] string UserId, [QueryParameter("limit")] int? Limit = null,
    [QueryParameter("cursor")] string? Cursor = null) : HttpSessionRequest<GetStorageObjectsResponse>(Session);

[HttpPost("/v1/storage/keys")]
public sealed record GetUserStorageDeclarationsRequest(
    Session Session, [BodyParameter] GetUserStorageDeclarationsRequest.Body? RequestBody)
    : HttpSessionRequest<GetUserStorageDeclarationsResponse>(Session)
{
    public GetUserStorageDeclarationsRequest(Session session, string? cursor, int limit)
        : this(session, new Body(cursor, limit))
    {
    }

    public sealed record Body(string? Cursor, int Limit) : WireRecord;
}

[HttpDelete("/v1/storage/except")]
public sealed record DeleteAllStorageExceptRequest(
    Session Session, [BodyParameter] DeleteAllStorageExceptRequest.Body? RequestBody)
    : HttpSessionRequest(Session)
{
    public DeleteAllStorageExceptRequest(Session session, IReadOnlyList<StorageObjectIdentifier> exceptions)
        : this(session, new Body(exceptions))
    {
    }

    public sealed record Body(
        [property: JsonProperty("storages")] IReadOnlyList<StorageObjectIdentifier> Exceptions) : WireRecord;
}
