/*
 * Signs players in by email address against a server whose requests pass through Intercept, and
 * checks which account each simulated computer ends up with. A test gets a RemoteServices from the
 * inherited Start, logs it in with LogIn and adds the address with SignIn; MoveToNextComputer then
 * makes the following Start look like another machine. Two fields steer the server and have to be
 * set before the call they affect: heldPath parks matching requests until lateAnswers completes,
 * and isBroken swaps the real answer for an error. Tests that hold a request start the task
 * themselves and step the host until the request has arrived.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;

namespace Skirmish.Game.Tests.Backend;

public sealed class EmailLoginTests : AccountTest
{
    /// <summary>
    /// The capital letter matters: the log test searches for both "Anna@" and "anna@", so it also
    /// notices an address that was lowercased on its way.
    /// </summary>
    private const string Address = "Anna@example.com", Password = "a long password";

    /// <summary>
    /// A gate that opens once: after SetResult the task stays completed, so later requests to
    /// heldPath pass without waiting.
    /// </summary>
    private readonly TaskCompletionSource lateAnswers = new();
    /// <summary>
    /// Returns true if the request is to be refused, and must by then have set the status code,
    /// because Intercept adds just the body.
    /// </summary>
    private Func<HttpContext, bool> isBroken = _ => false;
    private string heldPath = "/none";
    /// <summary>
    /// Counted up where the server handles a request and read by the waiting test, hence volatile.
    /// The test asks merely whether it is above zero.
    /// </summary>
    private volatile int heldRequests;

    [Fact]
    public void Address_gets_the_account_of_the_first_computer_and_opens_it_on_the_second()
    {
        var first = Start();
        LogIn(first);
        var account = first.CurrentAccountId;
        // Without a registration choice an unknown address is reported but not registered, so the
        // platform stays logged out until the call is repeated with Link.
        Assert.Equal(EmailLoginResult.CanLink, SignIn(first));
        Assert.False(first.AuthProviderPlatform!.IsLoggedIn);
        Assert.Equal(EmailLoginResult.Success, SignIn(first, EmailRegistration.Link));
        Assert.Equal((account, true), (first.CurrentAccountId, first.AuthProviderPlatform.IsLoggedIn));

        MoveToNextComputer();
        var second = Start();
        LogIn(second);
        var ownAccount = second.CurrentAccountId;
        // A wrong password must not cost the player the session of this computer's own account.
        Assert.Equal(EmailLoginResult.WrongPassword, SignIn(second, password: "another password"));
        Assert.Equal((ownAccount, true), (second.CurrentAccountId, second.IsLoggedIn));
        Assert.Equal(EmailLoginResult.Success, SignIn(second));
        Assert.Equal(account, second.CurrentAccountId);
        Assert.Equal(EmailLoginResult.WrongPassword, SignIn(second, password: "another password"));

        // No token lasts for months.
        foreach (var type in Enum.GetValues<RemoteServicesPlatformType>())
        {
            // Emptying both tokens of each platform forces the next start to log in anew instead
            // of resuming a saved session. The D format puts the enum's number into the key.
            Secrets.Set($"auth_token_{type:D}", "");
            Secrets.Set($"auth_refresh_token_{type:D}", "");
        }
        second = Start();
        // With createAccount false, a freshly made account cannot stand in for the expected one.
        LogIn(second, createAccount: false);
        Assert.Equal((account, account), (second.CurrentAccountId, second.CurrentAuthProvider!.Session!.UserId));

        Assert.IsType<RemoteServicesLogoutResultSuccess>(Host.Run(() => second.LogoutPlatform()));
        // Signing out falls back to the account that this computer had before the address was
        // used, which has no user name.
        second = Start();
        LogIn(second, createAccount: false);
        Assert.Equal((ownAccount, ""), (second.CurrentAccountId, second.AuthProviderPlatform!.UserName));
    }

    [Fact]
    public void Second_address_on_a_computer_gets_an_account_of_its_own()
    {
        var game = Start();
        LogIn(game);
        var account = game.CurrentAccountId;
        SignIn(game, EmailRegistration.Link);
        Host.Run(() => game.LogoutPlatform());

        // The computer's account already carries the first address, so Link is answered with
        // CanCreate, and a new account takes the explicit NewAccount in the next call.
        Assert.Equal(EmailLoginResult.CanCreate, SignIn(game, EmailRegistration.Link, address: "bob@example.com"));
        Assert.Equal(EmailLoginResult.Success, SignIn(game, EmailRegistration.NewAccount, address: "bob@example.com"));
        Assert.NotEqual(account, game.CurrentAccountId);

        Host.Run(() => game.LogoutPlatform());
        Assert.Equal(EmailLoginResult.Success, SignIn(game));
        Assert.Equal(account, game.CurrentAccountId);
    }

    [Fact]
    public void Computer_without_an_account_gets_that_of_the_new_address()
    {
        // LogIn is left out on purpose: with no account to link to, Link succeeds at once with a
        // new one, and that account stays with the computer after the sign-out.
        var game = Start();
        Assert.Equal(EmailLoginResult.Success, SignIn(game, EmailRegistration.Link));
        var account = game.CurrentAccountId;
        Host.Run(() => game.LogoutPlatform());
        Assert.Equal(account, game.CurrentAccountId);
    }

    [Fact]
    public void After_a_refusal_the_game_asks_for_the_password_and_uses_no_other_account()
    {
        var game = Start();
        LogIn(game);
        SignIn(game, EmailRegistration.Link);
        MoveToNextComputer();
        game = Start();
        LogIn(game);
        SignIn(game);
        var account = game.CurrentAccountId;
        // Unlinking through the provider instead of LogoutPlatform leaves the game remembering the
        // address, so the next start tries it and is refused.
        Host.Run(() => game.AuthProviderPlatform!.Unlink());

        game = Start();
        Assert.IsType<RemoteServicesLoginResultFail>(LogIn(game));
        // The account id is kept although nobody is logged in. Falling back to the computer's own
        // account here would silently show the player other progress.
        Assert.Equal((account, false, true), (game.CurrentAccountId, game.IsLoggedIn, NeedsPassword(game)));
        Assert.Equal(EmailLoginResult.WrongPassword, SignIn(game, password: "another password"));
        Assert.Equal((account, false), (game.CurrentAccountId, game.IsLoggedIn));
        Assert.Equal(EmailLoginResult.Success, SignIn(game));
        Assert.Equal((account, false), (game.CurrentAccountId, NeedsPassword(game)));
    }

    /// <summary>
    /// In the last case the address is accepted and a later step fails, yet the player must still
    /// end up with the computer's account.
    /// </summary>
    [Theory]
    [InlineData("/v2/account/authenticate/email", 503, EmailLoginResult.NoConnection)]
    [InlineData("/v2/account/authenticate/email", 403, EmailLoginResult.Blocked)]
    [InlineData("/v2/account/authenticate", 401, EmailLoginResult.NoConnection)]
    [InlineData("/v2/account/authenticate/email", 400, EmailLoginResult.InvalidAddress)]
    [InlineData("/v2/account/link/device", 503, EmailLoginResult.NoConnection)]
    public void Refusal_leaves_the_player_with_the_account_of_the_computer(string path, int status, EmailLoginResult expected)
    {
        var game = Start();
        LogIn(game);
        var account = game.CurrentAccountId;
        SignIn(game, EmailRegistration.Link);
        Host.Run(() => game.LogoutPlatform());
        // The 401 case restarts without LogIn, so SignIn begins with no session from this run.
        if (status == 401) game = Start();
        isBroken = context => Refuse(context, path, status);

        Assert.Equal(expected, SignIn(game));
        Assert.Equal((account, false), (game.CurrentAccountId, game.AuthProviderPlatform!.IsLoggedIn));
        isBroken = _ => false;
        // The same call succeeds once the server answers again, so the refusal has left nothing
        // behind that blocks the address.
        Assert.Equal(EmailLoginResult.Success, SignIn(game));
    }

    [Theory]
    [InlineData("/v2/account/link/email", 409, EmailRegistration.Link)]
    [InlineData("/v2/account/authenticate/email", 401, EmailRegistration.NewAccount)]
    public void Address_that_another_computer_takes_during_the_registration_needs_its_password(
        string path, int status, EmailRegistration registration)
    {
        var game = Start();
        LogIn(game);
        // NewAccount is the choice for a computer whose account already has an address, so that
        // case links another one first.
        if (registration == EmailRegistration.NewAccount) SignIn(game, EmailRegistration.Link, address: "bob@example.com");
        Host.Run(() => game.LogoutPlatform());
        // A look-up with create=false still gets the real answer, "unknown address". The
        // registering request after it is refused, as if another computer had taken the address in
        // between.
        isBroken = context => context.Request.Query["create"] != "false" && Refuse(context, path, status);
        Assert.Equal(EmailLoginResult.WrongPassword, SignIn(game, registration));
    }

    [Theory]
    [InlineData("/v2/account/authenticate", false)]
    [InlineData("/v2/account/link", false)]
    [InlineData("/v2/account/authenticate", true)]
    public void Reply_after_the_player_has_stopped_waiting_changes_no_account(string path, bool isSignedIn)
    {
        var game = Start();
        LogIn(game);
        SignIn(game, EmailRegistration.Link);
        MoveToNextComputer();
        game = Start();
        LogIn(game);
        if (isSignedIn) SignIn(game);
        var account = game.CurrentAccountId;

        heldPath = path;
        // Started without Host.Run, which would wait for a task that cannot finish while its
        // request is held.
        Task change = isSignedIn ? game.LogoutPlatform() : game.LoginEmail(new EmailCredentials(Address, Password));
        // Cancelling before the request has reached the server would test a call that was never
        // sent, not a late reply.
        WaitForHeldRequest();
        game.CancelLogin();
        Host.Run(() => change);
        lateAnswers.SetResult();
        // Twenty steps of 10 ms give the released reply time to arrive and run its continuations
        // on the host before the state is checked.
        for (var i = 0; i < 20; i++)
        {
            Thread.Sleep(10);
            Host.Step();
        }
        Assert.Equal((account, true, isSignedIn), (game.CurrentAccountId, game.IsLoggedIn, game.AuthProviderPlatform!.IsLoggedIn));
    }

    [Fact]
    public void Log_in_that_starts_during_the_end_of_a_sign_out_does_not_undo_it()
    {
        var game = Start();
        SignIn(game, EmailRegistration.Link);
        heldPath = "/v2/account/unlink";
        var signOut = game.LogoutPlatform();
        WaitForHeldRequest();
        // Starts while the sign-out still waits for its unlink reply, so both are under way when
        // the gate opens. The sign-out has to win on the platform.
        var automatic = game.Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: true);
        lateAnswers.SetResult();
        Host.Run(() => Task.WhenAll(signOut, automatic));
        Assert.Equal((true, false), (game.IsLoggedIn, game.AuthProviderPlatform!.IsLoggedIn));
    }

    [Fact]
    public void Refused_server_key_is_logged_also_for_a_signed_in_player()
    {
        SignIn(Start(), EmailRegistration.Link);
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        isBroken = context => Refuse(context, "/v2/account/authenticate", 401);
        LogIn(Start());
        Assert.Contains("The game server cannot be used. It refuses the server key of this game.", EventLog);
    }

    [Fact]
    public void Server_keeps_only_the_last_address_of_an_account()
    {
        var game = Start();
        SignIn(game, EmailRegistration.Link);
        // Goes straight to the client, so the server learns of the second address without
        // RemoteServices taking part. The first address is unknown afterwards, hence CanCreate.
        Host.Run(() => game.Client!.LinkEmailAsync(
            game.CurrentAuthProvider!.Session!, "bob@example.com", "another password"));
        Host.Run(() => game.LogoutPlatform());
        Assert.Equal(EmailLoginResult.CanCreate, SignIn(game));
        Assert.Equal(EmailLoginResult.Success, SignIn(game, address: "bob@example.com", password: "another password"));
    }

    [Fact]
    public void Address_and_password_reach_neither_the_log_nor_the_preferences()
    {
        var log = new ConcurrentQueue<string>();
        Host.Log.Written += entry => log.Enqueue($"{entry.Text} {entry.StackTrace}");
        // Switches on the detailed log lines; with the tags off, the search below could pass for
        // lack of output.
        foreach (var tag in new[] { RemoteServices.Tag, CrvRemoteServices.CrvTag }) DevLog.Tags[tag] = true;

        var game = Start();
        SignIn(game, EmailRegistration.Link);
        SignIn(game, password: "another password");
        LogIn(Start());

        var storage = new RemoteServicesStorage(Secrets);
        string[] secrets = ["Anna@", "anna@", Password, "another password", storage.EmailDeviceId];
        Assert.NotEmpty(log);
        Assert.NotEmpty(game.AuthProviderPlatform!.UserId);
        // The stored user id and the provider's user id are searched along with the log, since a
        // name derived from the address could show up there.
        Assert.DoesNotContain(log.Append(storage.UserId).Append(game.AuthProviderPlatform.UserId), text =>
            secrets.Any(text.Contains));
        Assert.DoesNotContain(Password, Secrets.Get("auth_email"));
    }

    /// <summary>
    /// The count rises before the wait, so WaitForHeldRequest sees a request that is still parked.
    /// isBroken is asked after the release and before any body is written, because the status can
    /// no longer change once the response has started.
    /// </summary>
    private protected override async Task Intercept(HttpContext context, Func<Task> answer)
    {
        if (context.Request.Path.StartsWithSegments(heldPath))
        {
            heldRequests++;
            await lateAnswers.Task;
        }
        if (isBroken(context)) await context.Response.WriteAsync("""{"code": 13, "message": "refused"}""");
        else await answer();
    }

    /// <summary>
    /// Compares by prefix: "/v2/account/authenticate" also refuses
    /// "/v2/account/authenticate/email". Setting the status is a side effect that happens on a
    /// match.
    /// </summary>
    private static bool Refuse(HttpContext context, string path, int status)
    {
        if (!context.Request.Path.Value!.StartsWith(path, StringComparison.Ordinal)) return false;
        context.Response.StatusCode = status;
        return true;
    }

    private static bool NeedsPassword(RemoteServices game) =>
        game.AuthProviderPlatform is RemoteServicesAuthProviderEmail { NeedsPassword: true };

    private EmailLoginResult SignIn(
        RemoteServices game, EmailRegistration registration = EmailRegistration.None, string address = Address,
        string password = Password) => Host.Run(() => game.LoginEmail(new EmailCredentials(address, password, registration)));

    /// <summary>
    /// Steps the host while it polls, so that work queued there can go on and send the request.
    /// Fails after a minute instead of hanging.
    /// </summary>
    private void WaitForHeldRequest() => Assert.True(SpinWait.SpinUntil(() =>
    {
        Host.Step();
        return heldRequests > 0;
    }, TimeSpan.FromMinutes(1)));

    /// <summary>
    /// Replaces the secret store and deletes three id keys, while other preferences stay. Call it
    /// before Start; a game started earlier belongs to the previous computer.
    /// </summary>
    private void MoveToNextComputer()
    {
        Secrets = new SecureStore(null, Host.Log);
        foreach (var key in new[] { "auth_user_id", "auth_account_id", "auth_platform_user_id_6" }) Host.Preferences.Delete(key);
    }
}
