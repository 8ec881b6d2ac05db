using System.Reactive.Disposables;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public sealed class ActivitiesRepository(
    IRepositoryService rootRepository, IEnumerable<JsonConverter> converters, ICollection<IDisposable> disposables)
    : IActivitiesRepository
{
    private const string ACTIVITIES_ID = "activities";

    // The configuration restores the others, which are three quarters of a record.
    private static readonly string[] savedFields = ["key", "id", "parameters"];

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
        var changedIds = Observable.Merge(
            Activities.Added.Select(item => item.Key),
            Activities.Removed.Select(item => item.Key),
            Activities.Replaced.Select(item => item.Key));
        host.Quitting += SaveAll;
        disposables.Add(new CompositeDisposable(
            changedIds.Subscribe(id => Save(Activities.Keys.Append(id))),
            host.IsFocused.Skip(1).Subscribe(_ => SaveAll()),
            Disposable.Create(() => host.Quitting -= SaveAll)));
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

    // Parameters can change without a notification.
    private void SaveAll() => Save(Activities.Keys);

    private void Save(params IEnumerable<string> ids)
    {
        var changes = new Dictionary<string, JToken?>();
        foreach (var id in ids)
        {
            var state = Activities.TryGetValue(id, out var activity) ? CreateRecord(activity) : null;
            if (!JToken.DeepEquals(state, savedStates.GetValueOrDefault(id))) changes[id] = savedStates[id] = state;
        }
        if (changes.Count == 0) return;
        var unchanged = LoadRecords().Where(record => !changes.ContainsKey(GetId(record) ?? ""));
        repositoryService.Save(ACTIVITIES_ID, new JArray(unchanged.Concat(changes.Values.OfType<JToken>())));
    }

    private IEnumerable<JToken> LoadRecords() => repositoryService.Load<JToken>(ACTIVITIES_ID) switch
    {
        null => [],
        JArray records => records,
        var record => [record],
    };

    private static JObject CreateRecord(IActivity activity) =>
        new(JObject.FromObject(activity).Properties().Where(field => savedFields.Contains(field.Name)));

    private static string? GetId(JToken record) => (record as JObject)?["id"]?.ToString();
}
