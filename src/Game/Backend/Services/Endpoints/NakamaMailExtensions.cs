namespace Skirmish.Backend.Services.Endpoints;

public static class NakamaMailExtensions
{
    extension(GameServerClient client)
    {
        public Task<FetchLettersResult> FetchLettersAsync(
            Session session, int version = 1, bool? useDefaultLang = null, CallOptions options = default) =>
            client.FetchLettersAsync(session, [version], useDefaultLang, options);

        public async Task<FetchLettersResult> FetchLettersAsync(
            Session session, int[] versions, bool? useDefaultLang = null, CallOptions options = default)
        {
            var response = await client.Send(new GetMailRequest(session, versions, useDefaultLang), options);
            return new FetchLettersResult([.. response.Letters.Select(letter => new LetterModel(letter))], response.Hash);
        }

        public Task ReadLetterAsync(Session session, string id, CallOptions options = default) =>
            client.Send(new ReadLettersRequest(session, [id]), options);

        public Task ClaimLetterAsync(Session session, string id, CallOptions options = default) =>
            client.Send(new ClaimLettersRequest(session, [id]), options);

        /// <summary>Restores all letters. For development.</summary>
        public Task ResetDevLettersAsync(Session session, CallOptions options = default) =>
            client.Send(new DevResetLettersRequest(session), options);
    }
}
