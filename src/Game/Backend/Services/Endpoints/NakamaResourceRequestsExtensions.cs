namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Players ask the members of a chat channel for resources, give items to their group and trade resources.</summary>
public static class NakamaResourceRequestsExtensions
{
    extension(GameServerClient client)
    {
        public Task<ResourceRequestConfig?> GetResourceRequestConfigAsync(CallOptions options = default) =>
            client.GetCustomGameConfigAsync<ResourceRequestConfig?>(ResourceRequestConfig.ID, options);

        /// <summary>Null if the player has no open request.</summary>
        public async Task<ResourceRequestData?> GetResourceRequestAsync(Session session, CallOptions options = default) =>
            (await client.Send(new GetResourceReqRequest(session), options)).Result is { } request
                ? new ResourceRequestData(request) : null;

        /// <summary>The result is empty if the server did not open a request.</summary>
        public async Task<ResourceRequestData> CreateResourceRequestAsync(
            Session session, string channelId, string resourceId, CallOptions options = default) =>
            new((await client.Send(new CreateResourceReqRequest(session, channelId, resourceId), options)).Result);

        public Task<ResourceRequestData> CreateResourceRequestAsync(
            Session session, BuildChannelResultModel channel, string resourceId, CallOptions options = default)
        {
            ArgumentNullException.ThrowIfNull(channel);
            return client.CreateResourceRequestAsync(session, channel.ChannelId!, resourceId, options);
        }

        /// <summary>Returns the request that is open afterwards, if any.</summary>
        public async Task<ResourceRequestData?> CloseResourceRequestAsync(Session session, CallOptions options = default)
        {
            await client.Send(new RemoveResourceReqRequest(session), options);
            return await client.GetResourceRequestAsync(session, options);
        }

        public async Task<ResorceRequestList> GetGroupResourceRequestsAsync(
            Session session, string groupId, CallOptions options = default)
        {
            var response = await client.Send(new GetGroupResourceReqRequest(session, groupId), options);
            return new ResorceRequestList([.. response.Result.Select(request => new ResourceRequestData(request))]);
        }

        /// <summary>Sends nothing, and returns null, if the amount is below 1.</summary>
        public async Task<SendRequestedResourceResult?> SendRequestedResourceAsync(
            Session session, string channelId, string resourceId, int amount, string recipientUserId,
            CallOptions options = default)
        {
            if (amount < 1) return null;
            var request = new FulfillResourceReqRequest(session, channelId, resourceId, amount, recipientUserId);
            var returned = (await client.Send(request, options)).Result.ReturnedAmount;
            return new SendRequestedResourceResult(amount - returned, returned);
        }

        public Task<SendRequestedResourceResult?> SendRequestedResourceAsync(
            Session session, BuildChannelResultModel channel, string resourceId, int amount, string recipientUserId,
            CallOptions options = default)
        {
            ArgumentNullException.ThrowIfNull(channel);
            return client.SendRequestedResourceAsync(session, channel.ChannelId!, resourceId, amount, recipientUserId, options);
        }

        public async Task<TradeResourceResultData> TradeResourceAsync(
            Session session, long itemId, long itemCount, int tradeType, CallOptions options = default) =>
            new((await client.Send(new TradeResourceRequest(session, itemId, itemCount, tradeType), options)).Result);

        public async Task<GiveawayData> CreateGiveawayAsync(
            Session session, string groupId, long itemId, long itemCount, CallOptions options = default) =>
            new((await client.Send(new CreateGiveawayRequest(session, groupId, itemId, itemCount), options)).Result);

        public Task ClaimGiveawayAsync(
            Session session, string groupId, string messageId, string userId, CallOptions options = default) =>
            client.Send(new ClaimGiveawayRequest(session, groupId, messageId, userId), options);
    }
}
