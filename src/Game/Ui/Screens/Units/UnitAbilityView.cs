/*
 * Builds the localized name, description, icon and frame color of each battle ability of a unit.
 * For the description, Describe picks a text key, GetValues supplies the arguments as rich text,
 * and the localization manager merges the two. The order of the values in GetValues must therefore
 * match the placeholders in the translations. Only the icon atlas is kept between calls.
 */
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Screens.Units;

/// <summary>
/// Name and Description are already localized, and Description can contain material and color tags,
/// so it needs a rich text label.
/// </summary>
public readonly record struct UnitViewAbilityData(string Name, string Description, Sprite? Icon, Color FrameColor);

/// <summary>Describes a unit's battle abilities with their current values and the gains of the next level.</summary>
public sealed class UnitAbilityView(UnitRaritiesData unitRaritiesData)
{
    public const string OutlineMaterial = "LilitaOne-Regular SDF BlackOutline Material";
    /// <summary>
    /// The doubled braces leave a plain {0} in the constant, which string.Format fills later.
    /// </summary>
    public const string ADD_VALUE_FORMAT = $"<material=\"{OutlineMaterial}\"><color=#5FE615>{{0}}</color></material>";
    private const string VALUE_FORMAT = $"<material=\"{OutlineMaterial}\"><color=#FFFFFF>{{0}}</color></material>";

    private SpriteAtlas? icons;

    /// <param name="level">The player's level of the unit; 0 if it is not owned.</param>
    public async Task<IReadOnlyList<UnitViewAbilityData>> GetAbilityDataAsync(
        UnitAdditionalParameters additionalParameters, RareType rareType, bool isOfferAbility, bool isLevelMaxed, int level)
    {
        var frameColor = unitRaritiesData.Get(rareType).AbilityFrameColor;
        var views = new List<UnitViewAbilityData>();
        foreach (var ability in additionalParameters.All)
        {
            // An ability's own cap takes precedence over the unit's. With MaxLevel 5, an ability
            // is maxed at level 5 even if the unit can still be upgraded.
            var isMaxed = ability.MaxLevel is { } maxLevel ? level >= maxLevel : isLevelMaxed;
            views.Add(new(Localize(ability.Name), Describe(ability, isOfferAbility, isMaxed, level),
                await GetIcon(GetIconId(ability)), frameColor));
        }
        return views;
    }

    // The icon id is the type's name in camel case.
    private static string GetIconId(IUnitAbility ability)
    {
        // Renaming an ability class also changes the sprite name that is looked up:
        // ProtectionShield needs "protectionShield".
        var name = ability.GetType().Name;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    private async Task<Sprite?> GetIcon(string id)
    {
        icons ??= (await Host.Current.Assets.Load<SpriteAtlas>("AbilityIcons")).Value;
        return icons[id];
    }

    private static string Describe(IUnitAbility ability, bool isOffer, bool isMaxed, int level)
    {
        // The maxed cases come first, so a maxed Reinforcement or Stun uses its max-level text
        // even in an offer.
        var key = ability switch
        {
            Reinforcement reinforcement when isMaxed => reinforcement.MaxLevelDescription,
            Stun stun when isMaxed => stun.MaxLevelDescription,
            _ => isOffer ? ability.OfferDescription : ability.Description,
        };
        // A unit that is not owned has level 0 and is described as if at level 1, because
        // WholeGain counts the steps above level 1.
        var values = GetValues(ability, showsGains: !isOffer && !isMaxed, Math.Max(level, 1));
        // Without the two gains, the multiplier moves from placeholder {2} to {1} in the offer
        // text.
        if (isOffer && ability is Vampirism) values = [values[0], values[2]];
        // A blank gain leaves neighboring spaces in the text, which are collapsed here. An ability
        // without a key gets an empty description.
        return key == null ? "" : TarnWrapper.LocalizationManager.Format(key, values).RemoveMultipleSpaces();
    }

    /// <summary>
    /// A hidden gain stays in the array as an empty string, so the later placeholders keep their
    /// numbers. A new ability type needs its own case here, or the exception ends the whole list.
    /// </summary>
    private static object[] GetValues(IUnitAbility ability, bool showsGains, int level)
    {
        // Suppression stores the fire rate that remains, so a coefficient of 0.8 is shown as 20%.
        // Suppression and Accelerator join value and gain into one argument.
        return ability switch
        {
            CriticalStrike a =>
            [
                .. Chance(a.Chance, a.ChancePerLevel), Value($"X{a.Multiplier}"),
                a.MultiplierPerLevel == 0 ? "" : string.Format(ADD_VALUE_FORMAT, $"+{a.MultiplierPerLevel}"),
            ],
            Dodge a => [Value($"{Percent(a.Chance)}%"), Gain($"+{Percent(a.ChancePerLevel)}%")],
            DoubleStrike a => [.. Chance(a.Chance, a.ChancePerLevel, "%"), Value(a.ShootCount)],
            LastStrike a => [Value(a.Damage), Gain($"+{a.DamagePerLevel}", a.DamagePerLevel)],
            BurningStrike a => [.. Chance(a.Chance, a.ChancePerLevel), Value(a.DamageTime)],
            FreezingStrike a => [.. Chance(a.Chance, a.ChancePerLevel), Value(a.FreezeTime)],
            MultiStrike a => [.. Chance(a.Chance, a.ChancePerLevel), Value(a.CountTargets)],
            ExplosiveStrike a => Chance(a.Chance, a.ChancePerLevel),
            ProtectionShield a => [Value(a.CountAttacks), WholeGain(a.CountAttacksPerLevel)],
            Suppression a => [Value($"{Percent(1 - a.FireRateCoefficient)}%") + " " + Gain($"+{Percent(a.FireRatePerLevel)}%")],
            Reinforcement a =>
            [
                Value(a.ReinforcementAmount), Value(Round(a.ReinforcementCooldown)), Gain($"-{a.ReinforcementCooldownPerLevel}"),
            ],
            Stun a => [Value(Round(a.StunDuration)), Gain($"+{Round(a.StunDurationPerLevel)}")],
            Accelerator a =>
            [
                Value($"{Percent(a.SpeedCoefficient, 0)}%") + " " + Gain($"+{Percent(a.SpeedPerLevel, 0)}%"),
                Value(a.AcceleratorTime),
            ],
            Vampirism a =>
            [
                Value($"{Percent(a.VampirismChance, 0)}%"), Gain($"+{Percent(a.VampirismChancePerLevel, 0)}%"),
                Value($"{Percent(a.VampirismMultiplier, 0)}%"),
                Gain($"+{Percent(a.VampirismMultiplierPerLevel, 0)}%", a.VampirismMultiplierPerLevel),
            ],
            EnergyWave a => [Value((int)a.Damage), WholeGain(a.DamagePerLevel), Value(a.Cooldown)],
            _ => throw new ArgumentException($"{ability.GetType().Name} has no description values."),
        };

        // Callers that pass perLevel get a blank for 0. The others rely on the default of 1, so
        // their text depends on showsGains alone.
        string Gain(string text, float perLevel = 1) => showsGains && perLevel != 0 ? string.Format(ADD_VALUE_FORMAT, text) : "";

        // The ability grows by a fraction per level, but only whole numbers count in battle.
        string WholeGain(float perLevel)
        {
            // With 0 the loop below would never find a higher whole number.
            if (perLevel <= 0) return "";
            // Level 1 has no growth yet, so the total at a level is perLevel * (level - 1), cut to
            // a whole number. The loop seeks the first later level where that total changes. With
            // 0.5 at level 1, start is 0 and next stops at 2, which gives +1.
            var start = (int)(perLevel * (level - 1));
            var next = level;
            while ((int)(perLevel * next) == start) next++;
            var gain = $"+{(int)(perLevel * next) - start}";
            // next counts steps above level 1, so the level to name is next + 1: level 3 in the
            // example above. If the very next level already brings the gain, the level is not
            // mentioned.
            return Gain(next == level ? gain : TarnWrapper.LocalizationManager.Format("ability_gain_at_level", gain, next + 1));
        }

        // Yields two arguments, the chance and its gain. The gain has a percent sign only if
        // gainSuffix supplies it.
        object[] Chance(float chance, float perLevel, string gainSuffix = "") =>
            [Value($"{Percent(chance)}%"), Gain($"+{Percent(perLevel)}{gainSuffix}", perLevel)];
    }

    private static string Value(object value) => string.Format(VALUE_FORMAT, value);

    private static double Percent(float fraction, int digits = 1) => Round(fraction * 100, digits);

    /// <summary>
    /// Math.Round takes midpoints to the even digit: 0.25 becomes 0.2, and Percent(0.125, 0) gives
    /// 12.
    /// </summary>
    private static double Round(float value, int digits = 1) => Math.Round((double)value, digits);

    private static string Localize(string? key) => key == null ? "" : TarnWrapper.LocalizationManager.GetLocalizedString(key);
}
