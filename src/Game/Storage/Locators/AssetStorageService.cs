using System.Text.RegularExpressions;

namespace Skirmish.Storage.Locators;

/// <summary>Loads assets by key.</summary>
public interface IStorageService
{
    /// <summary>Lazily loads every asset whose key starts with <paramref name="rootPath"/> and matches the regex.</summary>
    IAsyncEnumerable<T> GetAll<T>(string rootPath, string pattern = "") where T : class;

    Task<T> Get<T>(string path) where T : class;
}

public sealed class AssetStorageService : IStorageService
{
    public async IAsyncEnumerable<T> GetAll<T>(string rootPath, string pattern = "") where T : class
    {
        foreach (var key in Host.Current.Assets.Keys.Where(key => key.StartsWith(rootPath, StringComparison.Ordinal)))
            if (string.IsNullOrWhiteSpace(pattern) || Regex.IsMatch(key, pattern)) yield return await Get<T>(key);
    }

    public async Task<T> Get<T>(string path) where T : class => (await Host.Current.Assets.Load<T>(path)).Value;
}
