/*
 * Wraps requests whose replies need a check, a filter or a calculation before callers can use
 * them. Each method builds a request, sends it through the GameServerClient with the caller's
 * CallOptions and returns the refined result, or in FetchOffersAsync the reply as it is.
 */
namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Calls that do more than send one request.</summary>
public static class GameServerClientExtensions
{
    /// <summary>Fails with the server's reason if the user was not added.</summary>
    public static async Task AddGroupUserExclusivelyAsync(
        this GameServerClient client, Session session, string groupId, string userId, CallOptions options = default)
    {
        // The reply maps the ids of users who were not added to the reasons. One id was sent, so
        // looking up that id decides between success and failure.
        var errors = await client.Send(new AddGroupUsersExclusiveRequest(session, groupId, [userId]), options);
        if (errors.TryGetValue(userId, out var error)) throw new CrvException(error);
    }

    /// <summary>Null if the player has no open request.</summary>
    public static async Task<ResourceRequest?> GetResourceRequestAsync(
        this GameServerClient client, Session session, CallOptions options = default) =>
        await client.Send(new GetResourceReqRequest(session), options) is { Details: not null } request ? request : null;

    /// <summary>Returns the request that is open afterwards, if any.</summary>
    public static async Task<ResourceRequest?> CloseResourceRequestAsync(
        this GameServerClient client, Session session, CallOptions options = default)
    {
        // Must finish before the query below, which would otherwise still find the request that is
        // being closed.
        await client.Send(new RemoveResourceReqRequest(session), options);
        return await client.GetResourceRequestAsync(session, options);
    }

    /// <summary>
    /// OfType drops null entries, and must come first because the filter after it reads Details of
    /// each entry. Requests without details count as not open, as in GetResourceRequestAsync.
    /// </summary>
    public static async Task<List<ResourceRequest>> GetGroupResourceRequestsAsync(
        this GameServerClient client, Session session, string groupId, CallOptions options = default) =>
        [.. (await client.Send(new GetGroupResourceReqRequest(session, groupId), options)).OfType<ResourceRequest>()
            .Where(request => request.Details != null)];

    /// <summary>Returns the amount that the recipient could take.</summary>
    public static async Task<int> SendRequestedResourceAsync(
        this GameServerClient client, Session session, string channelId, string resourceId, int amount, string recipientUserId,
        CallOptions options = default)
    {
        // Zero or a negative amount is answered without a call to the server.
        if (amount < 1) return 0;
        var request = new FulfillResourceReqRequest(session, channelId, resourceId, amount, recipientUserId);
        // The server reports what it gave back: of 10 sent with 3 returned, the recipient took 7.
        return amount - (await client.Send(request, options)).ReturnedAmount;
    }

    public static Task<List<Offer>> FetchOffersAsync(
        this GameServerClient client, Session session, int[] versions, string? abGroup = null, CallOptions options = default)
    {
        // The device id and advertising id come from the running services, so these must be set up
        // before offers are fetched.
        var game = CorvaneServices.Instance;
        return client.Send(new GenerateOffersRequest(session, versions, game.DeviceId, game.Idfa, abGroup), options);
    }
}
