using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Profiles;

/// <summary>An avatar. <paramref name="OpenCondition"/> is null if the content has no readable condition.</summary>
public sealed record ProfileIconData(string IconId, Sprite Icon, ICondition? OpenCondition);
