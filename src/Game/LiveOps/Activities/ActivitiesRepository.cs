using System.Reactive.Disposables;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public sealed class ActivitiesRepository(
    IRepositoryService rootRepository, IEnumerable<JsonConverter> converters, ICollection<IDisposable> disposables)
    : IActivitiesRepository
{
    private const string ACTIVITIES_ID = "activities";

    private readonly IRepositoryService repositoryService =
        rootRepository.Inner("activities_data").Inner(ACTIVITIES_ID, converters).Build();

    // The activities as last loaded or saved. Only those that differ are written, which preserves unreadable records and records
    // that a cloud save has replaced in the meantime.
    private readonly Dictionary<string, JToken?> savedStates = [];

    public ReactiveDictionary<string, IActivity> Activities { get; } = new();

    public void Initialize()
    {
        Load();
        var host = Host.Current;
        host.Quitting += Save;
        // Immediately, so that a bought offer is written together with its price.
        disposables.Add(new CompositeDisposable(
            Activities.ObservableCount.Skip(1).Subscribe(_ => Save()),
            Activities.Replaced.Subscribe(_ => Save()),
            host.IsFocused.Skip(1).Subscribe(_ => Save()),
            Disposable.Create(() => host.Quitting -= Save)));
    }

    private void Load()
    {
        foreach (var activity in repositoryService.Load<IActivity?[]>(ACTIVITIES_ID) ?? [])
        {
            if (activity is not { Id.Length: > 0 }) continue;
            Activities[activity.Id] = activity;
            savedStates[activity.Id] = CreateRecord(activity);
        }
    }

    // Compares all activities, because parameters can change without a notification.
    private void Save()
    {
        var changes = new Dictionary<string, JToken?>();
        foreach (var id in Activities.Keys.Union(savedStates.Keys).ToList())
        {
            var state = Activities.TryGetValue(id, out var activity) ? CreateRecord(activity) : null;
            if (JToken.DeepEquals(state, savedStates.GetValueOrDefault(id))) continue;
            savedStates[id] = state;
            changes[id] = state?.DeepClone();
        }
        if (changes.Count == 0) return;
        var records = LoadRecords().ToLookup(record => changes.ContainsKey(GetId(record) ?? ""));
        // Parameters that only a newer version of the game knows are kept for it.
        foreach (var record in records[true])
            (changes[GetId(record)!]?["parameters"] as JArray)?.Add(
                JsonConverterTypeCache.GetUnknownRecords<IParameterJson>(record["parameters"]));
        repositoryService.Save(ACTIVITIES_ID, new JArray(records[false].Concat(changes.Values.OfType<JToken>())));
    }

    private IEnumerable<JToken> LoadRecords() => repositoryService.Load<JToken>(ACTIVITIES_ID) switch
    {
        null => [],
        JArray records => records,
        var record => [record],
    };

    // The configuration restores the other members, which are three quarters of a record. A configured parameter that only a
    // newer version of the game knows is null, which would count as damaged.
    private static JObject CreateRecord(IActivity activity) => new()
    {
        ["key"] = activity.Key,
        ["id"] = activity.Id,
        ["parameters"] = JArray.FromObject(activity.Parameters.OfType<IParameterJson>()),
    };

    private static string? GetId(JToken record) => (record as JObject)?["id"]?.ToString();
}
