namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaOffersExtensions
{
    extension(GameServerClient client)
    {
        public Task<FetchOffersResult> FetchOffersAsync(
            Session session, int version = 1, string? abGroup = null, CallOptions options = default) =>
            client.FetchOffersAsync(session, [version], abGroup, options);

        public async Task<FetchOffersResult> FetchOffersAsync(
            Session session, int[] versions, string? abGroup = null, CallOptions options = default)
        {
            var game = CorvaneAppInfo.Instance;
            var response = await client.Send(
                new GenerateOffersRequest(session, versions, game.DeviceId, game.Idfa, abGroup), options);
            return new FetchOffersResult([.. response.Offers.Select(offer => new OfferModel(offer))], response.Hash);
        }

        /// <summary>Restores all offers. For development.</summary>
        public Task ResetDevOffersAsync(Session session, CallOptions options = default) =>
            client.Send(new ResetDevOffersRequest(session), options);
    }
}
