using System.Reactive.Disposables;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public sealed class ActivitiesRepository(
    IRepositoryService rootRepository, IEnumerable<JsonConverter> converters, ICollection<IDisposable> disposables)
    : IActivitiesRepository
{
    private const string ACTIVITIES_ID = "activities";

    private readonly IRepositoryService repositoryService = rootRepository.Inner("activities_data").Inner(ACTIVITIES_ID).Build();

    // Loaded records that have not changed in this run. They are written back as they are, which preserves unreadable ones.
    private readonly List<JToken> unchangedRecords = [];

    public ReactiveDictionary<string, IActivity> Activities { get; } = new();

    public void Initialize()
    {
        Load();
        var host = Host.Current;
        var changedIds = Observable.Merge(
            Activities.Added.Select(item => item.Key),
            Activities.Removed.Select(item => item.Key),
            Activities.Replaced.Select(item => item.Key));
        host.Quitting += Save;
        disposables.Add(new CompositeDisposable(
            changedIds.Subscribe(OnChanged),
            host.IsFocused.Skip(1).Subscribe(_ => Save()),
            Disposable.Create(() => host.Quitting -= Save)));
    }

    private void Load()
    {
        if (repositoryService.Load<JToken>(ACTIVITIES_ID) is not { } saved) return;
        unchangedRecords.AddRange(saved.DeepClone() is JArray records ? [.. records] : new[] { saved.DeepClone() });
        var serializer = JsonSerializer.Create(new JsonSerializerSettings
        {
            ContractResolver = new JsonPropertyAliasContractResolver(),
            Converters = [.. converters],
        });
        foreach (var record in unchangedRecords)
        {
            if (record.ToObject<IActivity>(serializer) is { Id.Length: > 0 } activity) Activities[activity.Id] = activity;
            else Host.Current.Log.Warning($"Saved activity \"{GetId(record)}\" cannot be read and is skipped.");
        }
    }

    private void OnChanged(string id)
    {
        unchangedRecords.RemoveAll(record => GetId(record) == id);
        Save();
    }

    private void Save()
    {
        var changed = Activities.Values.ExceptBy(unchangedRecords.Select(GetId), activity => activity.Id);
        repositoryService.Save(ACTIVITIES_ID, new JArray(unchangedRecords.Concat(changed.Select(JToken.FromObject))));
    }

    private static string? GetId(JToken record) => (record as JObject)?["id"]?.ToString();
}
