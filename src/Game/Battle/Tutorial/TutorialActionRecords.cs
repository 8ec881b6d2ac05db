/*
 * Defines the JSON form of the tutorial steps. TutorialActionFactory picks an action by the type
 * of the record, and the action then reads its settings from that record. The short JsonProperty
 * names are the stored format: a C# member can be renamed freely, but with a changed JSON name the
 * existing data no longer fills the member.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Tutorial;

/// <summary>Localization keys.</summary>
public sealed record TutorialPopupData([property: JsonProperty("t")] string? Title, [property: JsonProperty("b")] string? Body);

/// <summary>Teaches one swipe. Times are in seconds; a blank asset key selects the default.</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record TutorialSendUnitsActionData : ITutorialActionData
{
    /// <summary>
    /// Has no JsonProperty, so the opt-in serialization of this record leaves it out.
    /// </summary>
    public string Key => "sendUnitsTutorialAction";

    [JsonProperty("hvpp")] public string? HandViewPrefabPath { get; init; }
    [JsonProperty("hbpp")] public string? HighlightBuildingParticlePath { get; init; }
    [JsonProperty("lpp")] public string? LinePrefabPath { get; init; }
    /// <summary>
    /// The null! only quiets the compiler. SendUnitsAction reads the path without a null check, so
    /// the content must supply it.
    /// </summary>
    [JsonProperty("p"), RequiredContent] public SendUnitsPath Path { get; init; } = null!;
    /// <summary>
    /// The time for one leg, not for the whole swipe. With 1.5, two sources and a target take 3
    /// seconds.
    /// </summary>
    [JsonProperty("hmd")] public float HandMoveDuration { get; init; }

    /// <summary>Stored, but not used by the animation.</summary>
    [JsonProperty("fd")] public float FadeDelay { get; init; }

    /// <summary>
    /// Used for both the fade in and the fade out. At 0 the hand appears and vanishes without a
    /// transition.
    /// </summary>
    [JsonProperty("fdur")] public float FadeDuration { get; init; }
    /// <summary>
    /// If the title or the body is empty, the swipe is taught without a popup.
    /// </summary>
    [JsonProperty("pd"), RequiredContent] public TutorialPopupData PopupData { get; init; } = null!;
    /// <summary>
    /// Counted from the moment the swipe is possible and the sources have enough power, and again
    /// in each round.
    /// </summary>
    [JsonProperty("sd")] public float ShowDelay { get; init; }

    /// <param name="MinUnitsCount">The power that every source needs before the hint appears.</param>
    public sealed record SendUnitsPath(
        [property: JsonProperty("f"), RequiredContent] IReadOnlyList<Point> From,
        [property: JsonProperty("t")] Point To,
        [property: JsonProperty("c")] int MinUnitsCount);

    /// <summary>The Q and R of a building's hex.</summary>
    public readonly record struct Point([property: JsonProperty("x")] int X, [property: JsonProperty("y")] int Y);
}

/// <summary>Teaches the commander's ability. A blank asset key selects the default.</summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record TutorialAbilityActionData : ITutorialActionData
{
    public string Key => "abilityTutorialAction";

    [JsonProperty("d")] public float StartDelay { get; init; }
    [JsonProperty("hox")] public float HandOffsetOx { get; init; }
    [JsonProperty("hoy")] public float HandOffsetOy { get; init; }
    [JsonProperty("hpp")] public string? HandPrefabPath { get; init; }
    [JsonProperty("bpp")] public string? BlackoutPrefabPath { get; init; }
    [JsonProperty("ppp")] public string? OnTapParticlePrefabPath { get; init; }
}

/// <summary>
/// The text stays for a minimum reading time that PopupAction sets, so it is not part of the data.
/// </summary>
public sealed record TutorialPopupActionData(
    [property: JsonProperty("pd"), RequiredContent] TutorialPopupData PopupData) : ITutorialActionData
{
    public string Key => "popupTutorialAction";
}

/// <summary>
/// A delay of zero or less reports the step at once.
/// </summary>
public sealed record SendAnalyticsTutorialActionData(
    [property: JsonProperty("d")] float InvokeDelay,
    [property: JsonProperty("n")] string TutorialStepName,
    [property: JsonProperty("nb")] string TutorialStepNumber) : ITutorialActionData
{
    public string Key => "sendAnalyticsTutorialAction";
}
