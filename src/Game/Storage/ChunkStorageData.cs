using System.ComponentModel;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Storage;

/// One of the parts in which the progress is stored. Its content is replaced as a whole and never changed in place, so
/// it can be written on another thread.
[JsonObject(MemberSerialization.OptIn)]
public sealed class ChunkStorageData(string id) : IStorageData<ChunkStorageData>, IStorageDataThreadSafe
{
    private static readonly PropertyChangedEventArgs dataArgs = new(nameof(Data));

    [JsonProperty("data")]
    private JObject data = [];

    public event Action<IStorageData>? Loaded;
    public event PropertyChangedEventHandler? PropertyChanged;

    public string Key { get; } = id;
    public string Collection { get; } = id;
    public object Lock { get; } = new();
    public JObject Data => data;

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
}
