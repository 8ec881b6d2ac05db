using System.ComponentModel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage;

/// One of the parts in which the progress is stored.
[JsonObject(MemberSerialization.OptIn)]
public sealed class ChunkStorageData(string id) : IStorageData<ChunkStorageData>, IStorageDataThreadSafeCallbacks
{
    private static readonly PropertyChangedEventArgs dataArgs = new(nameof(Data));

    private readonly ManualResetEventSlim isFree = new(initialState: true);

    [JsonProperty("data", Required = Required.DisallowNull, NullValueHandling = NullValueHandling.Include)]
    private JObject data = [];

    public event Action<IStorageData>? Loaded;
    public event PropertyChangedEventHandler? PropertyChanged;

    public string Key { get; } = id;
    public string Collection { get; } = id;
    public object Lock { get; } = new();

    /// The content itself, to be read and changed. Who wants it while another thread writes it down waits for a moment.
    public JObject Data
    {
        get
        {
            isFree.Wait();
            return data;
        }
    }

    /// Takes over the content, which may be the present one after a change.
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

    public void OnSerializingOnThread() => isFree.Reset();
    public void OnSerializedOnThread() => isFree.Set();
}
