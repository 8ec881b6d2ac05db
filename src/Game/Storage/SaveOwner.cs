using Newtonsoft.Json;

namespace Skirmish.Storage;

/// <summary>The log-in that a save was last synchronized with.</summary>
/// <param name="AccountId">The account at the game server.</param>
/// <param name="PlayerId">Identifies the player who had signed in. Empty if only this computer was logged in.</param>
/// <param name="PlayerName">The name that the player signed in with.</param>
public sealed record SaveOwner(string AccountId, string PlayerId, string PlayerName)
{
    [JsonIgnore] public bool HasPlayer => PlayerId.Length > 0;

    /// <summary>Whether two different players have signed in.</summary>
    public static bool AreDifferentPlayers(SaveOwner? first, SaveOwner? second) =>
        first is { HasPlayer: true } && second is { HasPlayer: true } && first.PlayerId != second.PlayerId;

    /// <summary>The owner of the account's save. After a sign-out, it still belongs to the player who had signed in.</summary>
    public SaveOwner OrPrevious(SaveOwner? previous) => !HasPlayer && previous?.AccountId == AccountId ? previous : this;

    // The name can be an e-mail address, which must not reach the log.
    public override string ToString() => nameof(SaveOwner);
}
