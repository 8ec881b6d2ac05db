using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Storage;

internal enum Failure { None, LostRequest, LostReply }

/// <summary>A game server in memory that can lose requests and replies.</summary>
internal sealed class CloudServer
{
    public Dictionary<string, string> Objects { get; } = [];
    public Failure Failure { get; set; }
    public int Requests { get; private set; }
    public (int Level, int Quests) Progress => (Read("user_data"), Read("quests_data"));

    public async Task Send(Action serve)
    {
        Requests++;
        await Frames.Next();
        if (Failure == Failure.LostRequest) throw new IOException("no connection");
        serve();
        if (Failure == Failure.LostReply) throw new IOException("no reply");
    }

    private int Read(string key) => (int?)JObject.Parse(Objects[key])["data"]!["value"] ?? 0;
}

internal sealed class CloudProvider(CloudServer server) : IStorageProvider
{
    public bool IsReady => true;
    public Dictionary<string, string> CachedJson { get; } = [];

    public Task Initialize(IParameter[] storageParameters) => Task.CompletedTask;

    public async Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller = default) where T : IStorageData
    {
        var texts = dataArray.Select(data => (Data: data, Text: JsonConvert.SerializeObject(data))).ToArray();
        await server.Send(() =>
        {
            foreach (var (data, text) in texts) server.Objects[data.Key] = text;
        });
        foreach (var (data, text) in texts) ((IStorageProvider)this).CacheJson(data, text);
    }

    public Task Load<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => server.Send(() =>
    {
        foreach (var data in dataArray)
        {
            var text = server.Objects.GetValueOrDefault(data.Key, "{}");
            data.Load((IStorageData)JsonConvert.DeserializeObject(text, data.GetType())!);
        }
    });

    public Task Remove<T>(T[] dataArray, CancellationToken canceller = default) where T : IStorageData => server.Send(() =>
    {
        foreach (var data in dataArray) server.Objects.Remove(data.Key);
    });
}
