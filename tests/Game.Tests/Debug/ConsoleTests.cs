/*
 * Tests the console without playing: the password question, the storing of granted access, the
 * encryption helper and the behaviour of single elements. The password tests build their own Host
 * on a temporary folder with no start action, while the others use the Host of the base class.
 * Static DebugConsole calls open the console, and its views are then found in the host's scenes.
 * Input takes effect only once the host has stepped.
 */
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Debug;

public sealed class ConsoleTests : GameTest
{
    /// <summary>
    /// The test framework creates a new instance for each test, so passwords and secrets never pass
    /// from one test to another.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    [Fact]
    public void Only_the_right_password_opens_the_console()
    {
        using var host = new Host(Program.Options with { Start = null, UserFolder = folder.FullName });
        Authentication.Save(folder.FullName, "open sesame");
        var answers = new List<bool>();
        var openings = 0;
        DebugConsole.OpenEvent += () => openings++;

        DebugConsole.TryAuthentication(null, answers.Add);
        // Asking to show the console while the question is still open must neither answer it nor
        // open anything.
        DebugConsole.TryShow();
        Assert.Equal((0, 0), (answers.Count, openings));

        Enter(host, "wrong");
        Assert.True(host.Scenes.Find<DebugConsoleView>()!.authentication.exception.IsActive);
        Assert.Empty(answers);

        // Empties the field so that the right password is not typed behind the wrong one.
        host.Scenes.Find<DebugConsoleView>()!.authentication.input.Value = "";
        Enter(host, "open sesame");
        Assert.Equal([true], answers);
        Assert.Equal(1, openings);

        // A second request is answered at once.
        DebugConsole.TryAuthentication(null, answers.Add);
        Assert.Equal([true, true], answers);
        Assert.False(host.Scenes.Find<DebugConsoleView>()!.authentication.parent.IsActive);
    }

    /// <summary>
    /// Checks that storing developer access adds to the secure store and does not overwrite what an
    /// earlier run saved there.
    /// </summary>
    [Fact]
    public void Giving_the_password_keeps_the_secrets_of_earlier_runs()
    {
        using var host = new Host(Program.Options with { Start = null, UserFolder = folder.FullName });
        // Outside the editor the toggle event leads to the password question, which this test
        // needs.
        GameSettings.Current = new GameSettings { IsEditor = false };
        Authentication.Save(folder.FullName, "open sesame");
        // The earlier store is disposed before another one opens on the same folder.
        using (var earlier = new SecureStore(folder.FullName, host.Log)) host.Run(() => earlier.Set("auth_device_id", "id"));

        var debugService = new DebugService(new DebugRepository(new MemoryRepositoryService()));
        var presenters = new PresentersService();
        presenters.Register(new DebugInfoContainerPresenter(
            new(() => host.Assets.Instantiate<DebugInfoContainerView>("Console/InfoOverlay")), [], debugService));
        using (var secrets = new SecureStore(folder.FullName, host.Log))
        using (var observer = new DebugModeObserver(debugService, presenters, [], secrets))
        {
            host.Run(observer.Initialize);
            host.Broker.Publish(new ToggleDebugAccessEventData());
            Enter(host, "open sesame");
            // Access is stored some frames after the password was entered, so the test waits for
            // the value before it disposes the store.
            host.Run(() => Frames.Until(() => secrets.Get("developer_access").Length > 0));
        }
        // Reads through a new store, so the values must come from the folder and not from memory.
        using var next = new SecureStore(folder.FullName, host.Log);
        host.Run(next.Load);
        Assert.Equal(("id", "granted"), (next.Get("auth_device_id"), next.Get("developer_access")));
    }

    /// <summary>
    /// An empty password must be refused both when there is no settings file and when the file
    /// exists but holds no password.
    /// </summary>
    [Fact]
    public void Without_a_stored_password_none_is_right()
    {
        using var host = new Host(Program.Options with { Start = null, UserFolder = folder.FullName });
        Assert.False(Authentication.Try(""));
        File.WriteAllText(Path.Combine(folder.FullName, Authentication.SettingsFile), "{}");
        Assert.False(Authentication.Try(""));
    }

    [Fact]
    public void Closing_the_question_answers_false()
    {
        // Starts as null so that a missing answer fails too: Assert.False accepts neither null nor
        // true.
        bool? answer = null;
        DebugConsole.TryAuthentication(null, result => answer = result);
        Host.Scenes.Find<DebugConsoleView>()!.authentication.closeBtn.Click();
        Assert.False(answer);
    }

    [Fact]
    public void Encrypted_text_has_the_documented_layout()
    {
        const string salt = "0123456789abc";
        var encrypted = Crypto.EncryptStringAES("Pässword", "secret", salt);
        // The text begins with a four-byte length, lowest byte first, here 16.
        Assert.Equal([16, 0, 0, 0], Convert.FromBase64String(encrypted)[..4]);
        Assert.Equal("Pässword", Crypto.DecryptStringAES(encrypted, "secret", salt));
        // Two bytes are too few for the length itself; in the next case the length promises 9
        // bytes and only 1 follows. Both must throw and not return a shortened array.
        Assert.Throws<InvalidDataException>(() => Crypto.ReadByteArray(new MemoryStream([1, 0])));
        Assert.Throws<InvalidDataException>(() => Crypto.ReadByteArray(new MemoryStream([9, 0, 0, 0, 1])));
    }

    /// <summary>
    /// The start value is true but the reader returns false. On opening, the reader wins and the
    /// change is reported as false; the reset then goes back to the start value and reports true.
    /// </summary>
    [Fact]
    public void Elements_read_their_values_each_time_the_console_opens()
    {
        var isOn = false;
        var changes = new List<bool>();
        // With devDefine set, no password is asked, so TryShow opens the console directly.
        DebugConsole.TryAuthentication(null, devDefine: true);
        DebugConsole.AddToggle("Shield", startValue: true, changes.Add, () => isOn).SetGroup("Battle");
        DebugConsole.TryShow();
        var toggle = Host.Scenes.Find<ElementToggleView>()!.toggle;
        Assert.False(toggle.Value);
        Assert.Equal([false], changes);

        DebugConsole.ResetToDefault();
        Assert.Equal([false, true], changes);
    }

    /// <summary>
    /// The search ignores case and looks at the text without markup: "COINS" finds "+10 Coins",
    /// while "color" finds nothing although it occurs in a tag of the first label.
    /// </summary>
    [Fact]
    public void The_search_shows_only_matching_elements()
    {
        DebugConsole.TryAuthentication(null, devDefine: true);
        DebugConsole.AddButton("<color=red>Win</color>", null).SetGroup("Level");
        DebugConsole.AddButton("+10 Coins", null).SetGroup("Currency");
        DebugConsole.AddButton("+10 Keys", null).SetGroup("Currency");
        DebugConsole.TryShow();
        Assert.Equal(["Win", "+10 Coins", "+10 Keys"], Shown());

        Host.Keys.Type("COINS");
        Host.Step();
        Assert.Equal(["+10 Coins"], Shown());

        // The next search starts empty.
        PressF12();
        // The first F12 closes the console, so no button is found; the second opens it again with
        // all three.
        Assert.Empty(Shown());
        PressF12();
        Assert.Equal(3, Shown().Length);
        Host.Keys.Type("color");
        Host.Step();
        Assert.Empty(Shown());

        string[] Shown() => [.. Host.Scenes.FindAll<ElementButtonView>().Select(view => view.label.PlainText)];

        void PressF12()
        {
            Host.Keys.Press(Key.F12);
            Host.Keys.Release(Key.F12);
            Host.Step();
        }
    }

    /// <summary>
    /// The operation fails with an exception. The selector has to keep its old value "1" and accept
    /// clicks again, not stay locked.
    /// </summary>
    [Fact]
    public void A_selector_recovers_after_a_failed_operation()
    {
        DebugConsole.TryAuthentication(null, devDefine: true);
        DebugConsole.AddAsyncSelector("Version", "1", null, () => Task.FromException<string>(new IOException()));
        DebugConsole.TryShow();
        var view = Host.Scenes.Find<ElementSelectorView>()!;
        view.nextBtn.Click();
        Host.Step();
        Assert.Equal(("1", true), (view.valueTxt.Text, view.nextBtn.IsInteractable));
    }

    /// <summary>
    /// Types into whichever field has the focus; the step lets the host process the keys.
    /// </summary>
    private static void Enter(Host host, string password)
    {
        host.Keys.Type(password);
        host.Keys.Press(Key.Enter);
        host.Keys.Release(Key.Enter);
        host.Step();
    }
}
