using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Profiles;

/// <summary>An avatar. A null <paramref name="OpenCondition"/> means that it is always available.</summary>
public sealed record ProfileIconData(string IconId, Sprite Icon, ICondition? OpenCondition);
