using Newtonsoft.Json;
using Skirmish.Data.Settings;

namespace Skirmish.Data.Battles;

/// <summary>All possible owners in a battle: the player first, then the enemies, and the neutral owner last.</summary>
public sealed class PlayersSettings
{
    public static PlayersSettings Current => Host.Current.Assets.Get<PlayersSettings>(PathsStorage.playersSettingsPath);

    [JsonProperty("settings"), RequiredContent] public IReadOnlyList<PlayerSetting> Settings { get; private set; } = [];

    [JsonIgnore] public string PlayerId => Settings[0].Id;
    [JsonIgnore] public string NeutralId => Settings[^1].Id;

    public PlayerSetting? GetSettingsById(string id) => Settings.FirstOrDefault(setting => setting.Id == id);
}
