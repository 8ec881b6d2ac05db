namespace Skirmish.Backend.Nakama;

public sealed record NakamaStorageObjectId(string Collection, string Key, string? Version = null, string? UserId = null);

/// <param name="Collection">A group of objects.</param>
/// <param name="Key">The name within the collection.</param>
/// <param name="Version">If set, only this version is deleted.</param>
public sealed record NakamaStorageDeleteId(string Collection, string Key, string? Version = null);

/// <summary>An id without a user matches nothing.</summary>
public sealed record NakamaStorageReadId(string Collection, string Key, string? UserId);

/// <param name="Collection">A group of objects.</param>
/// <param name="Key">The name within the collection.</param>
/// <param name="Value">The text of a JSON object.</param>
/// <param name="Version">If set, the write is refused unless the stored object has this version; * means that none is
/// stored.</param>
/// <param name="PermissionRead">1: the owner, 2: everyone, 0: nobody, which nothing can change again.</param>
/// <param name="PermissionWrite">1: the owner, 0: nobody, which nothing can change again.</param>
public sealed record NakamaStorageWrite(
    string Collection, string Key, string Value, string? Version = null, int PermissionRead = 1, int PermissionWrite = 1);

/// <summary>The server reformats the value, so it is not the text that was written.</summary>
public sealed record NakamaStorageObject(
    string? Collection, string? CreateTime, string? Key, int PermissionRead, int PermissionWrite, string? UpdateTime,
    string? UserId, string? Value, string? Version);

public sealed record NakamaStorageObjects(IReadOnlyList<NakamaStorageObject>? Objects);

/// <param name="Cursor">Continues the listing; null after the last page.</param>
/// <param name="Objects">One page.</param>
public sealed record NakamaStorageObjectList(string? Cursor, IReadOnlyList<NakamaStorageObject>? Objects);

public sealed record NakamaStorageObjectAck(string? Collection, string? Key, string? UserId, string? Version);

public sealed record NakamaStorageObjectAcks(IReadOnlyList<NakamaStorageObjectAck>? Acks);
