namespace Skirmish.Publisher.Kit;

/// <summary>Application and device information exposed by the publisher SDK.</summary>
public sealed class RuntimeInfo
{
    public string version { get; } = typeof(RuntimeInfo).Assembly.GetName().Version!.ToString(3);

    /// <summary>The advertising id. All zeros means unavailable, as always on desktop.</summary>
    public string idfa { get; } = Guid.Empty.ToString();

    /// <summary>Identifies this device.</summary>
    public string idfv => Host.Current.DeviceInfo.Id;
    public string deviceOs => Host.Current.DeviceInfo.Platform;
    public string deviceModel => Host.Current.DeviceInfo.CpuName;
    public string language => Host.Current.DeviceInfo.Language.Name;
}
