using Newtonsoft.Json;

namespace Skirmish.Backend.Services;

/// <summary>Content from the server whose hash changes when it changes.</summary>
public interface IHashable
{
    string? Hash { get; }
}

/// <summary>A response that calculates its hash after it was parsed.</summary>
public interface ICalcHashable : IHashable
{
    void CalculateHash();
}

public static class HashableExtensions
{
    public static bool HasHash(this IHashable hashable) => !string.IsNullOrEmpty(hashable.Hash);
}

public abstract record HashableRecord : WireRecord, IHashable
{
    /// <summary>Null while it is calculated, because the hashed JSON contains it.</summary>
    [JsonProperty("Hash", Order = -2)] public string? Hash { get; set; }
}

/// <summary>A list that has a hash like each of its records.</summary>
public abstract class HashableListResponse<T> : HttpResponseBase<List<T>>, ICalcHashable where T : HashableRecord
{
    public string Hash { get; private set; } = "";

    public void CalculateHash()
    {
        Hash = CalculateHash(Result);
        foreach (var record in Result?.OfType<T>() ?? []) record.Hash = CalculateHash(record);

        static string CalculateHash(object content) =>
            CrvUtil.CalculateHash(JsonConvert.SerializeObject(content, WireRecord.Settings));
    }
}
