/*
 * Reads, lists, writes and deletes the JSON values that players store under a collection and a
 * key. Write and Delete work on a copy of the player's list and assign it only after every item
 * has passed, so an exception midway leaves the old list in place; StoredObject is immutable,
 * which makes a shallow copy enough. Read and List show only what CanRead allows. CreateList and
 * FormatTime also serve Accounts.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.GameServer;

/// <summary>The players' stored objects. A request changes all of its objects or none.</summary>
internal sealed class ObjectStore(ServerState state)
{
    private const int MaxKeyLength = 128, MaxListLimit = 100;

    private static readonly JsonSerializerOptions unescaped = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Unknown owners, missing objects and unreadable ones are all left out without an error, so
    /// the reader cannot tell them apart.
    /// </summary>
    public JsonObject Read(Player reader, JsonObject body) => CreateList("objects",
        from id in body["object_ids"]?.AsArray() ?? []
        let owner = state.Players.GetValueOrDefault((string?)id["user_id"] ?? "")
        where owner != null
        let found = Find(owner.Objects, id)
        where found != null && CanRead(reader, owner, found)
        select Describe(owner, found));

    public JsonObject List(Player reader, string collection, string ownerId, int limit, string cursor)
    {
        if (limit is < 1 or > MaxListLimit) throw Refusal.Invalid($"The limit is 1 to {MaxListLimit}.");
        if (!state.Players.TryGetValue(ownerId, out var owner)) return [];
        // Keys are unique within an owner's collection, so continuing strictly after the cursor
        // neither repeats nor skips one. With keys a, b, c and limit 2, the first page has a, b
        // and the cursor "b"; the next has c and no cursor. Ordinal order must be used in both
        // steps, or pages would not fit together.
        var following = owner.Objects.Where(stored => stored.Collection == collection && CanRead(reader, owner, stored))
            .OrderBy(stored => stored.Key, StringComparer.Ordinal).Where(stored => string.CompareOrdinal(stored.Key, cursor) > 0)
            .ToArray();
        var page = CreateList("objects", following.Take(limit).Select(stored => Describe(owner, stored)));
        // Set only if more objects follow the page. The limit is at least 1, so the index is
        // valid.
        if (following.Length > limit) page["cursor"] = following[limit - 1].Key;
        return page;
    }

    public static JsonObject Write(Player player, JsonObject body)
    {
        var changed = player.Objects.ToList();
        var written = new List<StoredObject>();
        foreach (var update in body["objects"]?.AsArray() ?? [])
        {
            // Searches the copy, so a later update in the same request sees the earlier ones: of
            // two updates of a new key with version "*", the second is refused and neither is
            // kept.
            var old = Find(changed, update!);
            var next = CreateObject(update!, old);
            CheckVersion(old, (string?)update!["version"]);
            if (old != null) changed.Remove(old);
            changed.Add(next);
            written.Add(next);
        }
        player.Objects = changed;
        return CreateList("acks", written.Select(stored => new JsonObject
        {
            ["collection"] = stored.Collection,
            ["key"] = stored.Key,
            ["version"] = stored.Version,
            ["user_id"] = player.Id,
            ["create_time"] = FormatTime(stored.Created),
            ["update_time"] = FormatTime(stored.Updated),
        }));
    }

    public static void Delete(Player player, JsonObject body)
    {
        var remaining = player.Objects.ToList();
        foreach (var id in body["object_ids"]?.AsArray() ?? [])
        {
            // An id that is listed twice is refused too, as the first has already left the copy.
            var stored = Find(remaining, id!) ?? throw Refusal.Invalid("One of these objects does not exist.");
            CheckVersion(stored, (string?)id!["version"]);
            remaining.Remove(stored);
        }
        player.Objects = remaining;
    }

    /// <summary>
    /// The Z is copied as plain text and nothing is converted, so the time must already be in UTC.
    /// Fractions of a second are dropped.
    /// </summary>
    public static string FormatTime(DateTime time) => time.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);

    /// <summary>An empty list is left out.</summary>
    public static JsonObject CreateList(string name, IEnumerable<JsonObject> items)
    {
        // The items must be new nodes, as a JsonNode can have only one parent.
        JsonNode[] nodes = [.. items];
        return nodes.Length == 0 ? [] : new JsonObject { [name] = new JsonArray(nodes) };
    }

    private static StoredObject? Find(List<StoredObject> objects, JsonNode id)
    {
        var (collection, key) = ((string?)id["collection"], (string?)id["key"]);
        if (string.IsNullOrEmpty(collection) || string.IsNullOrEmpty(key))
            throw Refusal.Invalid("An object has a collection and a key.");
        return objects.Find(stored => (stored.Collection, stored.Key) == (collection, key));
    }

    private static StoredObject CreateObject(JsonNode update, StoredObject? old)
    {
        // Find has already refused an update without a key or collection, so neither is null here.
        var key = (string)update["key"]!;
        var value = (string?)update["value"] ?? "";
        var now = DateTime.UtcNow;
        if (key.Length > MaxKeyLength) throw Refusal.Internal("This key is too long.");
        // Overwriting keeps the creation time but not the old permissions: one that is not sent
        // becomes 1. The version is hashed from the sent text, so hashing the reformatted value
        // that Read returns can give another result.
        return new StoredObject(
            (string)update["collection"]!, key, Reformat(value),
            Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(value))),
            (int?)update["permission_read"] ?? 1, (int?)update["permission_write"] ?? 1, old?.Created ?? now, now);
    }

    private static void CheckVersion(StoredObject? old, string? version)
    {
        // Comes first, so permission 0 blocks writing and deleting whatever version is sent. For a
        // new object the comparison with null is false.
        if (old?.WritePermission == 0) throw Refusal.Invalid("This object can never change.");
        if (string.IsNullOrEmpty(version)) return;
        // "*" demands that the object does not exist yet. Any other text must equal the current
        // version, so it also fails if there is no object. Without a version, the check above has
        // already returned.
        if (version == "*" ? old != null : old?.Version != version) throw Refusal.Invalid("This object has another version.");
    }

    /// <summary>
    /// 2 lets everyone read, 1 only the owner, and any other value nobody, not even the owner.
    /// Player defines no equality, so this compares references, and both must come from
    /// state.Players.
    /// </summary>
    private static bool CanRead(Player reader, Player owner, StoredObject stored) =>
        stored.ReadPermission == 2 || stored.ReadPermission == 1 && reader == owner;

    private static JsonObject Describe(Player owner, StoredObject stored)
    {
        var description = new JsonObject
        {
            ["collection"] = stored.Collection,
            ["key"] = stored.Key,
            ["user_id"] = owner.Id,
            ["value"] = stored.Value,
            ["version"] = stored.Version,
            ["create_time"] = FormatTime(stored.Created),
            ["update_time"] = FormatTime(stored.Updated),
        };
        // A permission of 0 is left out here, whereas one missing from a write becomes 1.
        if (stored.ReadPermission != 0) description["permission_read"] = stored.ReadPermission;
        if (stored.WritePermission != 0) description["permission_write"] = stored.WritePermission;
        return description;
    }

    /// <summary>
    /// Formats a value like the database of a real server, so that games do not rely on the text they sent: members are sorted by
    /// length and bytes, and the last of several with one name is kept.
    /// </summary>
    private static string Reformat(string value)
    {
        using var document = JsonDocument.Parse(value);
        if (document.RootElement.ValueKind != JsonValueKind.Object) throw Refusal.Invalid("A value is a JSON object.");
        // The text must be complete before the document is disposed, as its elements cannot be
        // read afterwards. A Refusal from Quote is no InvalidOperationException and passes
        // through.
        try { return Reformat(document.RootElement); }
        // Thrown for half a surrogate pair.
        catch (InvalidOperationException) { throw Refusal.Internal("This text cannot be stored."); }
    }

    /// <summary>
    /// Calls itself for nested values: {"bb":1,"a":2,"a":3} becomes {"a": 3, "bb": 1}. Names of
    /// equal length are ordered by the hex text of their bytes, so "B" (42) precedes "a" (61).
    /// Numbers that fit a decimal lose their exponent, as 1e3 becomes 1000; larger ones, true,
    /// false and null keep their text.
    /// </summary>
    private static string Reformat(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => $"{{{string.Join(", ",
            from member in element.EnumerateObject()
            group member.Value by member.Name into members
            orderby Encoding.UTF8.GetByteCount(members.Key), Convert.ToHexString(Encoding.UTF8.GetBytes(members.Key))
            select $"{Quote(members.Key)}: {Reformat(members.Last())}")}}}",
        JsonValueKind.Array => $"[{string.Join(", ", element.EnumerateArray().Select(Reformat))}]",
        JsonValueKind.String => Quote(element.GetString()!),
        JsonValueKind.Number when decimal.TryParse(element.GetRawText(), NumberStyles.Float, CultureInfo.InvariantCulture,
            out var number)
            => number.ToString(CultureInfo.InvariantCulture),
        _ => element.GetRawText(),
    };

    private static string Quote(string text) =>
        text.Contains('\0') ? throw Refusal.Internal("This text cannot be stored.") : JsonSerializer.Serialize(text, unescaped);
}
