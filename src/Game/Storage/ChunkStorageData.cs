using System.ComponentModel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage;

/// <summary>One section of the saved progress: a JSON object that is loaded and saved as a whole.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ChunkStorageData(string id) : IStorageData<ChunkStorageData>, IStorageDataThreadSafeCallbacks
{
    private static readonly PropertyChangedEventArgs dataArgs = new(nameof(Data));

    // Several serializations can overlap. Lock the gate to access the counter.
    private readonly object gate = new();
    private int serializations;

    [JsonProperty("data", Required = Required.DisallowNull, NullValueHandling = NullValueHandling.Include)]
    private JObject data = [];

    public event Action<IStorageData>? Loaded;
    public event PropertyChangedEventHandler? PropertyChanged;

    public string Key { get; } = id;
    public string Collection { get; } = id;
    public object Lock { get; } = new();

    /// <summary>The live content, not a copy. Blocks while a worker thread serializes it.</summary>
    public JObject Data
    {
        get
        {
            lock (gate)
                while (serializations > 0) Monitor.Wait(gate);
            return data;
        }
    }

    /// <summary>Replaces the content and marks the chunk as changed, even if it is the same instance.</summary>
    public void Save(JObject value)
    {
        data = value;
        PropertyChanged?.Invoke(this, dataArgs);
    }

    public void Load(ChunkStorageData newData)
    {
        data = newData.data;
        Loaded?.Invoke(this);
    }

    public void OnSerializingOnThread()
    {
        lock (gate) serializations++;
    }

    public void OnSerializedOnThread()
    {
        lock (gate)
        {
            serializations--;
            Monitor.PulseAll(gate);
        }
    }
}
