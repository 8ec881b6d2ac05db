/*
 * Plays on two computers against one local server and checks that no progress is lost while
 * uploads, replies and sign-ins fail. A piece of progress is a number, so a save is a list such as
 * 1 3. The tests steer the server through counters and flags that Intercept reads at each request,
 * and ReadClouds takes the saves of the accounts from the server's state file. A number may leave
 * a save if a computer still has it or if a choice deleted it, which Computer records in Deleted.
 * A limit set for one step has to be lifted before the next one.
 */
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json.Linq;
using Skirmish.GameServer;
using Skirmish.Playtest;

namespace Skirmish.Game.Tests.Backend;

public sealed class TwoComputersTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly LocalGameServer server;
    private readonly List<string> steps = [];
    /// <summary>
    /// Counters that Intercept uses up: uploads to abort, uploads whose reply is dropped, and
    /// requests that are still answered before the server falls silent. A value below zero means
    /// used up, and int.MaxValue is no limit in practice. Requests can overlap, hence the
    /// Interlocked calls there.
    /// </summary>
    private int lostUploads, lostReplies, answeredRequests = int.MaxValue;
    private bool closesDuringSignIn, isUnreachable;

    public TwoComputersTests() =>
        server = new LocalGameServer(new ServerOptions { StateFile = StateFile, Intercept = Intercept });

    private string StateFile => Path.Combine(folder.FullName, "server");

    public void Dispose()
    {
        // The server has to stop first, because its state file lies in the folder.
        server.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// The seed fixes the choice of computer, action and failure for 40 steps. A draw added to or
    /// removed from Act shifts all later ones, so the listed seeds would then play different games.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(1031, false)]
    [InlineData(1073, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(5072, true)]
    [InlineData(1, false, true)]
    [InlineData(1, true, true)]
    [InlineData(5115, false, true)]
    [InlineData(1, false, false, true)]
    [InlineData(1, true, true, true)]
    public void No_progress_is_lost_unless_the_player_has_chosen_so(
        int seed, bool usesEmail, bool closesDuringSignIn = false, bool isLeftOpen = false)
    {
        this.closesDuringSignIn = closesDuringSignIn;
        var random = new Random(seed);
        Computer[] computers = [.. new[] { "first", "second" }.Select(name =>
            new Computer(server, Path.Combine(folder.FullName, name), random.Next(), usesEmail) { IsLeftOpen = isLeftOpen })];
        try
        {
            var clouds = ReadClouds();
            for (var step = 1; step <= 40; step++)
            {
                var index = random.Next(2);
                var computer = computers[index];
                var before = computer.Progress;
                // The parts of the text are evaluated from left to right, so Act has run before
                // Progress is read and the line shows the state after the step.
                steps.Add($"{step}. {index}: {Act(computer, random, step)}, now {string.Join(' ', computer.Progress)}");
                var cloudsAfter = ReadClouds();
                // Another account has its own progress. That of the last account stays in the cloud.
                CheckKept("this computer", before.Except(cloudsAfter.Values.SelectMany(numbers => numbers)), computers);
                // Accounts are compared one by one. If a save changes from 1 2 to 1 3, the number
                // 2 is missing and has to be on a computer or in Deleted. An account that
                // disappears fails at the lookup.
                foreach (var (account, numbers) in clouds)
                    CheckKept(account, numbers.Except(cloudsAfter[account]), computers);
                clouds = cloudsAfter;
            }
        }
        finally
        {
            foreach (var computer in computers) computer.Dispose();
        }
    }

    /// <summary>
    /// Each round allows one more answer than the last. With answered = 2, the first two requests
    /// of the sign-out are answered and the third is held, which makes answeredRequests negative
    /// and tells the computer to close. The loop ends with the first round that reports no
    /// interruption, so each request has been the held one once.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Next_start_completes_a_sign_out_that_was_interrupted_at_any_request(bool usesEmail, bool interruptsStart)
    {
        PlayOnFirstComputer(usesEmail);
        var isInterrupted = true;
        for (var answered = 0; isInterrupted; answered++)
        {
            // A new folder for each round keeps the remains of an earlier interruption away from
            // this one.
            using var second = new Computer(server, Path.Combine(folder.FullName, $"second{answered}"), seed: 0, usesEmail);
            second.Open();
            second.SignInOrOut();
            Assert.Equal([1], second.Progress);

            answeredRequests = answered;
            isInterrupted = second.CloseDuringSignInOrOut(() => answeredRequests < 0);
            // Without this, the requests of the next start would be held as well.
            answeredRequests = int.MaxValue;
            if (interruptsStart) second.CloseDuringStart();
            second.Open();
            // After the restart the sign-out is either complete, with no progress left, or undone,
            // with the 1 still there. No state in between is accepted.
            Assert.Equal(second.IsSignedOut ? [] : [1], second.Progress);
            Assert.Empty(second.Log);
            if (!second.IsSignedIn) second.SignInOrOut();
            Assert.Equal([1], second.Progress);
        }
    }

    /// <summary>
    /// The second computer plays 2 before it signs in to the account that holds 1. Wherever the
    /// sign-in stops, the 2 has to be in a cloud save, still on the computer or deleted by a
    /// choice.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Sign_in_that_was_interrupted_at_any_request_replaces_only_stored_progress_without_a_question(
        bool usesEmail, bool acceptsUploads)
    {
        PlayOnFirstComputer(usesEmail);
        var isInterrupted = true;
        for (var answered = 0; isInterrupted; answered++)
        {
            using var second = new Computer(server, Path.Combine(folder.FullName, $"second{answered}"), seed: 0, usesEmail);
            // With all uploads refused, the 2 cannot reach the cloud, so the sign-in may not drop
            // it from the computer without a choice.
            lostUploads = acceptsUploads ? 0 : int.MaxValue;
            second.Open();
            second.Play(2);
            // Set after the start, so that opening the game does not use up the answers meant for
            // the sign-in.
            answeredRequests = answered;
            isInterrupted = second.CloseDuringSignInOrOut(() => answeredRequests < 0);
            answeredRequests = int.MaxValue;
            second.Open();
            var isStored = acceptsUploads && ReadClouds().Values.Any(numbers => numbers.SequenceEqual([2]));
            Assert.True(isStored || second.Progress.SequenceEqual([2]) || second.Deleted.Contains(2),
                $"The progress is lost if the game is closed after {answered} requests.");
        }
    }

    /// <summary>
    /// Both computers have 1, then the first adds 2 and the second adds 3. Signing out on the
    /// second has to ask exactly once, with its own save 1 3 named before the cloud's 1 2.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Player_chooses_between_the_saves_of_the_account_before_signing_out_of_it(int seed)
    {
        using var first = new Computer(server, Path.Combine(folder.FullName, "first"), seed, usesEmail: true);
        using var second = new Computer(server, Path.Combine(folder.FullName, "second"), seed, usesEmail: true);
        first.Open();
        first.Play(1);
        first.SignInOrOut();
        second.Open();
        second.SignInOrOut();
        first.Play(2);
        first.Close();
        second.Play(3);
        second.SignInOrOut();
        Assert.StartsWith("1 3 | 1 2", Assert.Single(second.Log));
        Assert.Equal((true, 0), (second.IsSignedOut, second.Progress.Length));
        // If the choice deleted 2, the save of this computer won and the cloud holds 1 3;
        // otherwise the cloud keeps 1 2. Accounts without numbers are skipped, and a second one
        // with numbers would fail the test.
        Assert.Equal(second.Deleted.Contains(2) ? [1, 3] : [1, 2], ReadClouds().Values.Single(numbers => numbers.Length > 0));
    }

    /// <summary>Also if the sign-in of that player is interrupted at any request.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Next_player_does_not_replace_the_progress_of_an_account_that_the_server_has_lost_without_a_question(bool usesEmail)
    {
        // Anna signs in.
        using (var second = new Computer(server, Path.Combine(folder.FullName, "second"), seed: 1, usesEmail))
        {
            second.Open();
            second.Play(1);
            second.SignInOrOut();
        }
        var isInterrupted = true;
        for (var answered = 0; isInterrupted; answered++)
        {
            // Ben signs in, and then Anna, whose account can contain the number of an earlier computer.
            var number = 2 + answered;
            using var first = new Computer(server, Path.Combine(folder.FullName, $"first{answered}"), seed: 2, usesEmail);
            first.Open();
            first.Play(number);
            first.SignInOrOut();
            first.DeleteAccount();
            first.Close();
            first.Open();
            answeredRequests = answered;
            isInterrupted = first.CloseDuringSignInOrOut(() => answeredRequests < 0);
            answeredRequests = int.MaxValue;
            first.Open();
            // A sign-in that replaces the number without logging a question fails here. What an
            // earlier round left behind cannot make the test pass: with answered = 3 it looks for
            // 5, which no earlier round has played.
            Assert.True(first.Progress.Contains(number) || first.Log.Count > 0,
                $"The progress is lost if the game is closed after {answered} requests.");
        }
    }

    /// <summary>The game could not log in before: the key store is new, or there was no connection at the start.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_who_signs_in_to_the_same_account_again_goes_on_from_the_other_computer_without_a_question(bool usesEmail)
    {
        PlayOnFirstComputer(usesEmail);
        using (var second = new Computer(server, Path.Combine(folder.FullName, "second"), seed: 0, usesEmail))
        {
            second.Open();
            second.SignInOrOut();
            second.Play(2);
        }
        // This is the folder that PlayOnFirstComputer used, so the 1 is still stored there.
        using var first = new Computer(server, Path.Combine(folder.FullName, "first"), seed: 0, usesEmail);
        // Without an email, the unreachable server is what keeps the game from logging in at the
        // start. With one, the new Computer is not signed in after its start although the server
        // answers.
        isUnreachable = !usesEmail;
        first.Open();
        isUnreachable = false;
        // Assert.Single also shows that the 1 is the sole progress here, so the 2 expected below
        // has to come from the cloud.
        Assert.Equal((false, 1), (first.IsSignedIn, Assert.Single(first.Progress)));
        first.SignInOrOut();
        Assert.Equal([1, 2], first.Progress);
        Assert.Empty(first.Log);
    }

    /// <summary>Leaves the progress 1 in the account of the player who signs in.</summary>
    private void PlayOnFirstComputer(bool usesEmail)
    {
        using var first = new Computer(server, Path.Combine(folder.FullName, "first"), seed: 0, usesEmail);
        first.Open();
        first.Play(1);
        first.SignInOrOut();
        first.Close();
    }

    /// <summary>
    /// Checks against both computers, because a choice on one can delete progress that the other has uploaded, and its upload can
    /// finish during a step of the other one.
    /// </summary>
    private void CheckKept(string place, IEnumerable<int> missing, Computer[] computers)
    {
        // A number counts as lost if no computer has it and no choice deleted it. The steps in the
        // message show how a random game got there.
        var lost = missing.Except(computers.SelectMany(computer => computer.Progress.Concat(computer.Deleted))).ToArray();
        Assert.True(lost.Length == 0, $"{string.Join(' ', lost)} is lost from {place}.\n{string.Join('\n', steps)}\n"
            + string.Join('\n', computers.SelectMany(computer => computer.Log)));
    }

    /// <summary>
    /// Performs one action and returns its description for the list of steps. A closed computer can
    /// just be opened. Otherwise, of ten equal draws, four play, two wait, and one each uploads,
    /// uploads without a reply, closes, and signs in or out.
    /// </summary>
    private string Act(Computer computer, Random random, int step)
    {
        if (!computer.IsOpen)
        {
            computer.Open();
            return "open";
        }
        switch (random.Next(10))
        {
            case < 4:
                // The step number is used once per game, so a lost number tells when it was
                // played.
                computer.Play(step);
                return $"play {step}";
            case 4:
                computer.Upload();
                return "upload";
            case 5:
                lostReplies = random.Next(1, 4);
                computer.Upload();
                lostReplies = 0;
                return "upload without a reply";
            case < 8:
                computer.Wait();
                return "wait";
            case 8:
                computer.Close();
                return "close";
            default:
                if (closesDuringSignIn && random.Next(2) == 0)
                {
                    answeredRequests = random.Next(10);
                    computer.CloseDuringSignInOrOut(() => answeredRequests < 0);
                    answeredRequests = int.MaxValue;
                    return "close while signing in or out";
                }
                // Either no upload is refused or the next 100 are.
                lostUploads = random.Next(2) * 100;
                var change = $"sign in or out{(lostUploads > 0 ? " without an upload" : "")}";
                computer.SignInOrOut();
                lostUploads = 0;
                return change;
        }
    }

    /// <summary>The progress in the cloud save of each account.</summary>
    private Dictionary<string, int[]> ReadClouds()
    {
        var state = JObject.Parse(File.ReadAllText(StateFile));
        return ((JObject)state["Players"]!).Properties().ToDictionary(player => player.Name, player =>
        {
            // The value of a stored object is itself JSON text and has to be parsed again. A save
            // without numbers counts as an empty one.
            var saves = player.Value["Objects"]!.Where(stored => (string?)stored["Key"] is "user_data" or "in_app_data")
                .Select(stored => JObject.Parse((string)stored["Value"]!)["data"]!["numbers"]?.Values<int>().ToArray() ?? [])
                .ToArray();
            // Both objects have to be stored and hold the same numbers, so an upload that changed
            // just one of them fails here. An account without saves gives an empty list.
            if (saves.Length > 0) Assert.Equal(saves[0], saves[1]);
            return saves.FirstOrDefault([]);
        });
    }

    /// <summary>
    /// Settles each request in a fixed order: abort it, hold it, drop its reply or answer it. An
    /// aborted request does not reach the later counters, so refused uploads do not use up
    /// answeredRequests.
    /// </summary>
    private async Task Intercept(HttpContext context, Func<Task> answer)
    {
        var isUpload = context.Request.Method == HttpMethods.Put;
        if (isUnreachable || isUpload && Interlocked.Decrement(ref lostUploads) >= 0) context.Abort();
        else if (Interlocked.Decrement(ref answeredRequests) < 0)
        {
            // The server still carries out a held request, but its response goes nowhere and the
            // connection stays open until the game leaves. With two answers allowed, the third
            // request therefore takes effect without the game learning of it, which is the hardest
            // moment to be closed.
            context.Response.Body = Stream.Null;
            await answer();
            // The delay ends by cancellation when the request is aborted; the empty continuation
            // keeps that from becoming an exception.
            await Task.Delay(Timeout.Infinite, context.RequestAborted).ContinueWith(_ => { }, TaskScheduler.Default);
        }
        else if (isUpload && Interlocked.Decrement(ref lostReplies) >= 0) await PlaytestServer.DropReply(context, answer);
        else await answer();
    }
}
