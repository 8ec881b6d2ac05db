/*
 * Holds a minimum SDK level read from JSON, together with the processor that compares it with the
 * device's SDK_INT.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Framework.Quality;

/// <summary>Requires a minimum Android SDK level. Always false on a desktop.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IsAndroidVersionCondition : ICondition<IsAndroidVersionCondition>
{
    public string Key => "is_android_version";

    [JsonProperty("version")]
    public int Version { get; set; }

    public void Override(IsAndroidVersionCondition condition) => Version = condition.Version;
}

public sealed class IsAndroidVersionConditionProcessor : IConditionProcessor<IsAndroidVersionCondition>
{
    /// <summary>
    /// On iOS, or when PhoneCalls is null, the result is false before SDK_INT is read. With SDK_INT
    /// 33, a Version of 33 passes and 34 fails.
    /// </summary>
    public bool Check(IsAndroidVersionCondition condition) => !OperatingSystem.IsIOS()
        && Host.Current.Options.PhoneCalls is { } phone
        && phone.GetStatic("android.os.Build$VERSION", "SDK_INT") >= condition.Version;
}
