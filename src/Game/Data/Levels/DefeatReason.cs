/*
 * Lists the explanations for a lost battle, with Other as the enum's default value.
 */
namespace Skirmish.Data.Levels;

public enum DefeatReason { Other, BossAlmostBeaten, SlowStart, UndefendedBuildings, Outnumbered }
