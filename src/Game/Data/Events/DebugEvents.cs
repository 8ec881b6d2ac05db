/*
 * Declares the messages for debug actions; the toggle message carries no value.
 */
using Skirmish.Data.Levels;

namespace Skirmish.Data.Events;

public readonly record struct DebugWinOrLoseData(bool IsWin);

public readonly record struct DebugAiComplexityTypeData(AiComplexityType AiComplexityType);

public readonly record struct ToggleDebugAccessEventData;
