using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Profiles;

/// <summary>An avatar. <paramref name="OpenCondition"/> is null if the content has no readable condition.</summary>
public sealed record ProfileIconData(string IconId, SpriteAtlas Atlas, ICondition? OpenCondition)
{
    /// <summary>Rendered on first use.</summary>
    public Sprite Icon => Atlas[IconId]!;
}
