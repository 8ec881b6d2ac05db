/*
 * Immutable records that Newtonsoft.Json fills with the look of a battle pass: the root record
 * holds the shared values and one nested record per screen. The JSON names are the contract with
 * the stored configs and sometimes differ from the property names, as with "buttonIcon" and
 * ButtonIconPath, so a property can be renamed but its JSON name can't. The per-column arrays
 * carry no column ids, so their order has to follow the columns. With one free and two paid
 * columns, the icons need three entries and the last-chance backgrounds two.
 */
using Newtonsoft.Json;

namespace Skirmish.Events.Passes;

/// <summary>Texts and pictures of a pass. Every path is a sprite name for <see cref="IBattlePassIconStorage"/>.</summary>
/// <param name="ProgressViewOffset">Added to the level numbers that the screens show.</param>
/// <param name="BattlePassColumnIconsPaths">One per column.</param>
public sealed record BattlePassViewConfig(
    [property: JsonProperty("progressViewOffset")] int ProgressViewOffset,
    [property: JsonProperty("buttonIcon")] string ButtonIconPath,
    [property: JsonProperty("mainLayoutViewConfig")] BattlePassLayoutViewConfig MainLayoutViewConfig,
    [property: JsonProperty("columnOfferLayoutViewConfig")] BattlePassColumnOfferLayoutViewConfig ColumnOfferLayoutViewConfig,
    [property: JsonProperty("firstLaunchLayoutViewConfig")] BattlePassFirstLaunchLayoutViewConfig FirstLaunchLayoutViewConfig,
    [property: JsonProperty("battlePassInfoLayoutViewConfig")] BattlePassInfoLayoutViewConfig InfoLayoutViewConfig,
    [property: JsonProperty("battlePassColumnIconsPaths")] string[] BattlePassColumnIconsPaths);

/// <summary>
/// The parameters are all strings, so the compiler won't notice a localization key swapped with a
/// sprite path when this is constructed by position.
/// </summary>
public sealed record BattlePassLayoutViewConfig(
    [property: JsonProperty("headerLocalizationKey")] string HeaderLocalizationKey,
    [property: JsonProperty("descriptionLocalizationKey")] string DescriptionLocalizationKey,
    [property: JsonProperty("infoPopupLocalizationKey")] string InfoPopupLocalizationKey,
    [property: JsonProperty("headerSpritePath")] string HeaderSpritePath,
    [property: JsonProperty("progressBackSpritePath")] string ProgressBackSpritePath);

/// <param name="OfferHeaderLineSpritePaths">One per column.</param>
/// <param name="LastChanceColumnBackgroundSprite">One per paid column.</param>
public sealed record BattlePassColumnOfferLayoutViewConfig(
    [property: JsonProperty("offerHeaderLineSpritePaths")] string[] OfferHeaderLineSpritePaths,
    [property: JsonProperty("lastChanceColumnBackgroundSprite")] string[] LastChanceColumnBackgroundSprite);

/// <summary>
/// The JSON names for header and description recur in the other layouts without a clash, because
/// each layout is its own nested object.
/// </summary>
public sealed record BattlePassFirstLaunchLayoutViewConfig(
    [property: JsonProperty("headerLocalizationKey")] string HeaderLocalizationKey,
    [property: JsonProperty("descriptionLocalizationKey")] string DescriptionLocalizationKey,
    [property: JsonProperty("backIconSpritePath")] string BackIconSpritePath);

public sealed record BattlePassInfoLayoutViewConfig(
    [property: JsonProperty("headerLocalizationKey")] string HeaderLocalizationKey,
    [property: JsonProperty("descriptionLocalizationKey")] string DescriptionLocalizationKey);
