/*
 * Runs log-ins of the game against a test server and checks which account they end in, what they
 * store and what they log. With the helpers of its base class, a test starts a game, for a
 * platform player such as "anna" or for none, logs it in and often starts another one on the same
 * profile. Secrets, preferences and server accounts outlive a single Start, so the order of the
 * log-ins decides the outcome. Intercept replaces answers of the server while isBroken is set, and
 * WaitingAdapter holds one request open on the client's side.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Logging;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

public sealed class LoginTests : AccountTest
{
    /// <summary>
    /// Intercept reads these fields at each request, so a test can break the server and mend it
    /// between two log-ins. With the initial values all paths fail, because they start with a
    /// slash.
    /// </summary>
    private bool isBroken;
    private string brokenPath = "/", errorPage = "no JSON";
    private int errorStatus = 500;

    /// <summary>
    /// The first log-in meets an empty profile and may not create an account, so it fails. The
    /// second creates one, and the third finds it. CurrentAccountId is read from games that have
    /// not logged in yet, so it must come from what the profile has stored.
    /// </summary>
    [Fact]
    public void Profile_keeps_its_account_and_gets_one_only_on_request()
    {
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(Start(), createAccount: false));

        Assert.True(Assert.IsType<RemoteServicesLoginResultSuccess>(LogIn(Start())).IsCreated);
        var account = Start().CurrentAccountId;
        Assert.False(Assert.IsType<RemoteServicesLoginResultSuccess>(LogIn(Start(), createAccount: false)).IsCreated);
        Assert.Equal(account, Start().CurrentAccountId);
    }

    /// <summary>
    /// There is no assertion: the test fails when Dispose throws while a request is still open.
    /// </summary>
    [Fact]
    public void Game_can_be_closed_during_a_log_in()
    {
        var adapter = new WaitingAdapter("/v2/account");
        var game = Start(adapter: adapter);
        Host.Run(() =>
        {
            // The log-in is not awaited, since its request stays open until the game is disposed.
            // The run ends as soon as the adapter holds that request.
            game.Login(createAccount: true, forceNativeLogin: false, breakOnAccountChange: false).Forget();
            return Frames.Until(() => adapter.IsWaiting);
        });
        Host.Run(() =>
        {
            game.Dispose();
            return Task.CompletedTask;
        });
    }

    [Fact]
    public void Secrets_are_neither_logged_nor_stored_with_the_preferences()
    {
        // The queue is a concurrent one, so entries may arrive from several threads. The stack
        // trace is searched as well as the text.
        var log = new ConcurrentQueue<string>();
        Host.Log.Written += entry => log.Enqueue($"{entry.Text} {entry.StackTrace}");
        foreach (var tag in new[] { RemoteServices.Tag, CrvRemoteServices.CrvTag }) DevLog.Tags[tag] = true;

        // A log-in by device, one by platform and one on a broken server cover the messages of
        // success and of failure.
        var game = Start("anna");
        LogIn(game);
        LogIn(game, forceNativeLogin: true);
        isBroken = true;
        LogIn(Start());

        var storage = new RemoteServicesStorage(Secrets);
        const RemoteServicesPlatformType platform = RemoteServicesPlatformType.GooglePlayGames;
        var (token, refreshToken) = (storage.GetAuthToken(platform), storage.GetAuthRefreshToken(platform));
        string[] secrets = [storage.GetOrCreateDeviceId(), Server.Key, token, refreshToken, "dev:anna"];
        // Any text contains the empty string, so an empty secret would make the last assertion
        // fail for the wrong reason.
        Assert.All(secrets, secret => Assert.NotEmpty(secret));
        // Proves that the detailed messages reached the queue. Without this, the next assertion
        // would also pass on an empty log.
        Assert.Contains(log, text => text.Contains("A server code is requested"));
        Assert.DoesNotContain(log.Append(storage.UserId).Append(game.AuthProviderDevice!.UserId), text =>
            secrets.Any(text.Contains));
    }

    /// <summary>
    /// The tuple is evaluated from left to right, so the store is read after the getter of UserId
    /// has run. This shows that the getter creates no device id; the log-in then supplies the user
    /// id.
    /// </summary>
    [Fact]
    public void Reading_the_id_of_the_profile_before_the_log_in_replaces_no_secret()
    {
        var game = Start();
        Assert.Equal(("", ""), (game.AuthProviderDevice!.UserId, Secrets.Get("auth_device_id")));
        LogIn(game);
        Assert.NotEmpty(game.AuthProviderDevice.UserId);
    }

    /// <summary>
    /// The token starts out in the preferences alone. Reading it through the storage must return
    /// it, and afterwards it is in the secure store and gone from the preferences, so it is moved
    /// and not copied.
    /// </summary>
    [Fact]
    public void Tokens_among_the_preferences_move_to_the_secure_store()
    {
        Host.Preferences.SetString("auth_token_3", "token");
        var storage = new RemoteServicesStorage(Secrets);

        Assert.Equal("token", storage.GetAuthToken(RemoteServicesPlatformType.Device));
        Assert.Equal(("token", false), (Secrets.Get("auth_token_3"), Host.Preferences.Has("auth_token_3")));
    }

    [Fact]
    public void Unlinked_platform_account_opens_no_account()
    {
        var game = Start("anna");
        LogIn(game);
        LogIn(game, forceNativeLogin: true);

        // The first call succeeds, and the second has nothing left to unlink and throws. The
        // client keeps its stored token all the same, as the assertion below shows.
        Assert.True(Host.Run(() => game.AuthProviderPlatform!.Unlink()));
        Assert.Throws<InvalidOperationException>(() => Host.Run(() => game.AuthProviderPlatform!.Unlink()));
        var storage = new RemoteServicesStorage(Secrets);
        Assert.NotEmpty(storage.GetAuthToken(RemoteServicesPlatformType.GooglePlayGames));
        // Without its device id the profile cannot get back to its account by device, and it may
        // not create a new one. The log-in then depends on the unlinked platform account, fails
        // and clears the stored token.
        Secrets.Set("auth_device_id", "");
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(Start("anna"), createAccount: false, forceNativeLogin: true));
        Assert.Empty(storage.GetAuthToken(RemoteServicesPlatformType.GooglePlayGames));
    }

    [Fact]
    public void Platform_account_is_linked_to_the_first_profile_and_opens_its_account_on_others()
    {
        // The device log-in creates the account, and the forced platform log-in links "anna" to
        // it, so the account id stays the same.
        var first = Start("anna");
        LogIn(first);
        var account = first.CurrentAccountId;
        LogIn(first, forceNativeLogin: true);
        Assert.Equal((account, true), (first.CurrentAccountId, first.AuthProviderPlatform!.IsLoggedIn));

        // An empty secure store and the deleted ids make this a new profile, while the server
        // still knows the first account and its link to "anna".
        Secrets = new SecureStore(null, Host.Log);
        foreach (var key in new[] { "auth_user_id", "auth_account_id", "auth_platform_user_id_0" }) Host.Preferences.Delete(key);
        var second = Start("anna");
        LogIn(second);
        var ownAccount = second.CurrentAccountId;
        Assert.NotEqual(account, ownAccount);
        // The platform account is already linked, so this log-in switches to the first account and
        // does not link it to the one of this profile.
        LogIn(second, forceNativeLogin: true);
        Assert.Equal(account, second.CurrentAccountId);

        // Without the platform, the profile uses its own account.
        LogIn(Start());
        // This log-in is not forced, yet it returns to the platform account after a start without
        // the platform. Signing out then leads back to the profile's own account.
        second = Start("anna");
        LogIn(second, createAccount: false);
        Assert.Equal((account, true), (second.CurrentAccountId, second.AuthProviderPlatform!.IsLoggedIn));
        Host.Run(second.LogoutPlatform);
        Assert.Equal((ownAccount, false), (second.CurrentAccountId, second.AuthProviderPlatform!.IsLoggedIn));
    }

    /// <summary>
    /// None of these answers says that the device has no account, not even the two with status 404.
    /// A log-in that went by the status alone would open a new account and link "anna" to that one.
    /// </summary>
    [Theory]
    [InlineData(500, "no JSON")]
    [InlineData(404, "<html>Not found</html>")]
    [InlineData(404, """{"message":"There is no such route."}""")]
    public void Signing_in_creates_no_second_account_while_the_first_cannot_be_reached(int status, string page)
    {
        LogIn(Start());
        var account = Start().CurrentAccountId;
        (errorStatus, errorPage) = (status, page);
        (isBroken, brokenPath) = (true, "/v2/account/authenticate/device");
        // LogIn may create an account unless told otherwise, so the failure is not due to a
        // missing permission.
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(Start("anna"), forceNativeLogin: true));

        isBroken = false;
        var game = Start("anna");
        LogIn(game, forceNativeLogin: true);
        Assert.Equal((account, true), (game.CurrentAccountId, game.AuthProviderPlatform!.IsLoggedIn));
    }

    /// <summary>
    /// The forced log-in starts while an automatic one is under way. It must not settle for the
    /// result of that one, which was not asked to sign in to the platform.
    /// </summary>
    [Fact]
    public void Signing_in_does_not_end_with_the_account_of_an_automatic_log_in()
    {
        var game = Start("anna");
        Host.Run(() => Task.WhenAll(
            game.Login(createAccount: true, forceNativeLogin: false, breakOnAccountChange: false),
            game.Login(createAccount: true, forceNativeLogin: true, breakOnAccountChange: false)));
        Assert.True(game.AuthProviderPlatform!.IsLoggedIn);
    }

    /// <summary>
    /// Here the sign-out comes first and the automatic log-in starts before it has ended. The game
    /// has to end up logged in, but without the platform.
    /// </summary>
    [Fact]
    public void Signing_out_is_not_undone_by_an_automatic_log_in()
    {
        var game = Start("anna");
        LogIn(game, forceNativeLogin: true);
        Host.Run(() => Task.WhenAll(
            game.LogoutPlatform(), game.Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: true)));
        Assert.Equal((true, false), (game.IsLoggedIn, game.AuthProviderPlatform!.IsLoggedIn));
    }

    [Fact]
    public void Calls_wait_for_the_renewal_of_an_expired_session()
    {
        var game = Start();
        LogIn(game);
        // The switch makes the session count as expired, so the first GetSession starts a renewal.
        // The second call is made before the first is awaited and must yield the same session
        // object. IsLoggedIn has to stay true in between.
        RemoteServices.SessionIsAlwaysInvalid = true;
        var sessions = Host.Run(() =>
        {
            var first = game.GetSession();
            Assert.True(game.IsLoggedIn);
            return Task.WhenAll(first, game.GetSession());
        });
        Assert.Same(sessions[0], sessions[1]);
    }

    /// <summary>
    /// With true, the refresh is refused with a 401, so the renewal cannot rest on it. In both
    /// cases the player must appear signed in throughout.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Player_stays_signed_in_while_an_expired_session_is_renewed(bool isRefreshRefused)
    {
        var game = Start("anna");
        LogIn(game, forceNativeLogin: true);
        (RemoteServices.SessionIsAlwaysInvalid, RemoteServices.RefreshSessionThrow401) = (true, isRefreshRefused);
        HashSet<bool> states = [];
        Host.Run(() =>
        {
            var renewal = game.GetSession();
            return Frames.Until(() =>
            {
                // The state is added before the completion is checked, so the set holds at least
                // one sample. It drops repeats, and [true] means that no poll saw the player
                // signed out.
                states.Add(game.IsPlatformLoggedIn);
                return renewal.IsCompleted;
            });
        });
        Assert.Equal([true], states);
    }

    [Fact]
    public void Another_player_of_the_platform_stops_the_log_in()
    {
        LogIn(Start("anna"), forceNativeLogin: true);

        // The profile still belongs to the platform account of "anna". As breakOnAccountChange is
        // set, the log-in of "bob" ends in a failure and raises AccountChanged once.
        var game = Start("bob");
        game.AccountChanged += () => EventLog.Add("changed");
        var result = LogIn(game, breakOnAccountChange: true);

        Assert.Equal("User account has been changed.", Assert.IsType<RemoteServicesLoginResultFail>(result).Error);
        Assert.Equal(["changed"], EventLog);
    }

    [Fact]
    public void Callers_share_one_log_in_and_a_broken_server_fails_it()
    {
        var game = Start();
        // The arguments are createAccount, forceNativeLogin and breakOnAccountChange. The calls
        // differ in two of them, yet the second joins the log-in of the first and gets the same
        // result object.
        var (first, second) = (game.Login(true, false, false), game.Login(false, false, true));
        Assert.Same(Host.Run(() => first), Host.Run(() => second));

        isBroken = true;
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(Start()));
    }

    /// <summary>
    /// The first log-in begins while the internet seems unreachable, waits for the late answer and
    /// succeeds. The second one on the same game fails without asking again, so Checks stays at 1.
    /// </summary>
    [Fact]
    public void Only_the_first_automatic_log_in_waits_for_the_answer_of_a_slow_server()
    {
        (Reachability.IsInternetReachable, Reachability.LateAnswer) = (false, true);
        var game = Start();
        Assert.IsType<RemoteServicesLoginResultSuccess>(LogIn(game));

        Reachability.IsInternetReachable = false;
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(game));
        Assert.Equal(1, Reachability.Checks);
    }

    [Fact]
    public void Switch_lets_every_refresh_of_a_session_fail()
    {
        // Leaves a stored session that the next game can try to refresh.
        LogIn(Start("anna"), forceNativeLogin: true);
        DevLog.Tags[RemoteServices.Tag] = true;
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        RemoteServices.RefreshSessionThrow401 = true;
        Assert.False(Host.Run(() => Start("anna").AuthProviderPlatform!.TryToRefreshSession()));
        Assert.Contains("RemoteServices: LOGIN SERVER | Authentication failed with status code: 401, fake 401", EventLog);
    }

    /// <summary>
    /// The refusal comes with status 400 or 413, and once with an HTML page in place of JSON, so
    /// neither one status nor the body is enough to recognise it.
    /// </summary>
    [Theory]
    [InlineData(400, """{"code":3}""")]
    [InlineData(413, """{"code":3}""")]
    [InlineData(413, "<html>Request Entity Too Large</html>")]
    public void Upload_that_is_too_large_is_told_apart_from_a_lost_connection(int status, string page)
    {
        var game = Start();
        LogIn(game);
        var cloud = new RemoteServicesStorageProvider(game);
        // The log-in and Initialize run before the server is broken, so the failure hits the
        // upload alone.
        Host.Run(() => cloud.Initialize([]));
        (isBroken, brokenPath, errorStatus, errorPage) = (true, "/v2/storage", status, page);
        Assert.Throws<SaveRefusedException>(() =>
            Host.Run(() => cloud.Save([new ChunkStorageData("user_data")], forceSave: true)));
    }

    [Fact]
    public void Server_without_https_gets_no_log_in_and_the_log_says_why()
    {
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        var game = Start(address: "http://example.com");
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(game));
        Assert.EndsWith("http://example.com/ needs https.", Assert.Single(EventLog));
    }

    [Fact]
    public void Refused_server_key_is_logged_once_without_a_tag()
    {
        // Two separate games log in and the message still appears once, so the game object cannot
        // be what remembers it.
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        (isBroken, errorStatus, errorPage) = (true, 401, """{"code":16,"message":"Server key invalid"}""");
        LogIn(Start());
        LogIn(Start());
        Assert.Equal(["The game server cannot be used. It refuses the server key of this game."], EventLog);
    }

    [Fact]
    public void Log_says_how_the_server_answers_a_log_in_that_fails()
    {
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        (isBroken, errorStatus, errorPage) = (true, 500, """{"code":13}""");
        LogIn(Start());
        // The body holds no 500, so the number in the single entry must stem from the status.
        Assert.Contains("500", Assert.Single(EventLog));
    }

    /// <summary>
    /// Calling answer passes the request on to the server. A broken request skips it and so changes
    /// nothing there. The path is compared as a prefix: "/v2/storage" also covers the paths below
    /// it.
    /// </summary>
    private protected override Task Intercept(HttpContext context, Func<Task> answer)
    {
        if (!isBroken || !context.Request.Path.Value!.StartsWith(brokenPath, StringComparison.Ordinal)) return answer();
        // The status has to come before the body, since writing the body sends the headers.
        context.Response.StatusCode = errorStatus;
        return context.Response.WriteAsync(errorPage);
    }

    /// <summary>Does not answer one path until the request is cancelled, which then ends within the call of the cancellation.</summary>
    private sealed class WaitingAdapter(string path) : IHttpAdapter
    {
        public bool IsWaiting { get; private set; }
        public Func<Exception, bool> TransientExceptionDelegate => NakamaWebRequestAdapter.IsTransientException;
        public IClientLogger? Logger { get; set; }

        public Task<string> SendAsync(
            string method, Uri uri, IEnumerable<KeyValuePair<string, string>> headers, byte[]? body, int timeout,
            CancellationToken canceller)
        {
            // The whole path must match. "/v2/account/authenticate/device" is passed on, so the
            // log-in gets through its authentication before it is held at "/v2/account".
            if (uri.AbsolutePath != path)
                return NakamaWebRequestAdapter.Instance.SendAsync(method, uri, headers, body, timeout, canceller);
            IsWaiting = true;
            // Created without RunContinuationsAsynchronously, so the awaiting code can continue
            // inside TrySetCanceled and thus within the call that cancels. With that option, the
            // test would no longer cover this case.
            var answer = new TaskCompletionSource<string>();
            // If the token is already cancelled, Register runs the callback at once, so the task
            // does not stay open then either.
            canceller.Register(() => answer.TrySetCanceled(canceller));
            return answer.Task;
        }
    }
}
