using Skirmish.Data.Generation;

namespace Skirmish.Data.Profiles;

public interface IUserGameProfileService
{
    GameProfile Create(Data createProfileData);

    public sealed record Data(bool HasAccountLevel);
}

public interface IBotGameProfileService
{
    GameProfile Create(ProfileArgs profileArgs);
}

public sealed record ProfileArgs(
    string Nickname, string AvatarId, int TargetCombatPower, UnitsGenerateParameter UnitsGenerateParameter,
    GameProfileConfig Config);

public interface IProfileConfigResolver
{
    /// <summary>Returns the first entry whose condition holds, or the first entry if none does.</summary>
    GameProfileConfig Resolve(IEnumerable<GameProfileCollectionConfig.WithCondition>? collection);
}
