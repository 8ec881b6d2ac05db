/*
 * Checks that saved preferences survive restarts, kills, damaged files, blocked files and a second
 * running copy. Most tests prepare the folder with SaveTwoLevels, then damage, lock or replace
 * files, and open the preferences again to see which values and messages come out. The files
 * involved are preferences.json, its backup preferences.previous.json and the unfinished write
 * preferences.next.json. Only one instance may use the folder at a time, so each has to be
 * disposed before the next is opened, and disposing also writes pending changes.
 */
using System.Diagnostics;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Device;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private string FilePath => Path.Combine(folder, "preferences.json");

    /// <summary>
    /// The caller owns the result and has to dispose it, or the next Open on the same folder gets a
    /// LoadError instead of the values.
    /// </summary>
    private Preferences Open() => new(folder, new Log { PrintToConsole = false });

    [Fact]
    public void Values_are_readable_immediately_and_after_reopening()
    {
        // 1.5 million characters, with quotes, braces, line breaks and letters outside ASCII that
        // have to survive the file format.
        var large = string.Concat(Enumerable.Repeat("größer \"{}\" 大 \n", 100_000));
        using (var preferences = Open())
        {
            preferences.SetString("text", large);
            preferences.SetString("date", "2024-02-29T12:00:00Z");
            preferences.SetInteger("integer", long.MinValue);
            preferences.SetDouble("fraction", 0.1);
            preferences.SetDouble("five", 5);
            preferences.SetString("deleted", "soon");
            preferences.Delete("deleted");
            // The first call reads values that are not yet committed, the second one, after
            // reopening, what came from the file.
            AssertValues(preferences);
        }
        using (var preferences = Open())
        {
            AssertValues(preferences);
            preferences.DeleteAll();
            Assert.False(preferences.Has("text"));
        }
        using (var preferences = Open()) Assert.False(preferences.Has("text"));

        void AssertValues(Preferences preferences)
        {
            Assert.Equal(large, preferences.GetString("text"));
            Assert.Equal("2024-02-29T12:00:00Z", preferences.GetString("date"));
            Assert.Equal(long.MinValue, preferences.GetInteger("integer"));
            Assert.Equal((0.1, 5.0), (preferences.GetDouble("fraction"), preferences.GetDouble("five")));
            Assert.Equal((false, "none"), (preferences.Has("deleted"), preferences.GetString("deleted", "none")));
            // A value of another type counts as missing, so the default is returned.
            Assert.Equal(7, preferences.GetInteger("text", 7));
        }
    }

    [Fact]
    public void Changes_are_written_after_the_frame_and_on_quit()
    {
        var host = new Host(new HostOptions { UserFolder = folder });
        host.Preferences.SetInteger("coins", 5);
        host.Step();
        // The file is written in the background after the frame, so the test polls for it, for ten
        // seconds at most.
        var clock = Stopwatch.StartNew();
        while (!File.Exists(FilePath) && clock.Elapsed.TotalSeconds < 10) Thread.Sleep(10);
        Assert.Contains("\"coins\": 5", File.ReadAllText(FilePath));

        // A value set by a Closing handler still has to be saved, so Dispose must raise the event
        // before its last write.
        host.Closing += () => host.Preferences.SetInteger("coins", 6);
        host.Dispose();
        Assert.Contains("\"coins\": 6", File.ReadAllText(FilePath));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Deleted_progress_stays_deleted_until_the_next_start_writes(bool restart)
    {
        var host = new Host(new HostOptions { UserFolder = folder });
        // Two commits put coins into both files: 6 into the current one and 5 into its backup.
        // Deleting has to clear both.
        for (var coins = 5; coins < 7; coins++)
        {
            host.Preferences.SetInteger("coins", coins);
            Assert.True(host.Run(host.Preferences.Commit));
        }
        // Neither this 7, set while closing, nor the 8 set right after DeleteAll may reach the
        // disk. Otherwise a game that still holds the old progress in memory would bring it back.
        host.Closing += () => host.Preferences.SetInteger("coins", 7);
        host.Preferences.DeleteAll();
        host.Preferences.SetInteger("coins", 8);
        if (restart)
        {
            host.Restart();
            host.Step();
            Assert.False(Host.Current.Preferences.Has("coins"));
            // After the restart changes are saved again, so "level" exists at the end only in that
            // case.
            Host.Current.Preferences.SetInteger("level", 1);
        }
        host.Dispose();

        Assert.DoesNotContain(Directory.GetFiles(folder), file => File.ReadAllText(file).Contains("coins"));
        using var preferences = Open();
        Assert.Equal(restart, preferences.Has("level"));
    }

    [Fact]
    public void Killing_the_process_loses_no_committed_data()
    {
        // Each run goes on with the files that the previous kill left behind. The delay grows from
        // 20 to 55 ms, so that the kills hit different moments of a save.
        for (var run = 0; run < 6; run++)
        {
            // Starts this test assembly as a program and passes it the method name and the folder
            // as arguments.
            using var child = Process.Start(new ProcessStartInfo("dotnet")
            {
                ArgumentList = { "exec", typeof(PreferencesTests).Assembly.Location, nameof(SaveUntilKilled), folder },
                RedirectStandardOutput = true,
            })!;
            // Waits for the first committed number, so the kill cannot come before there is
            // anything to lose.
            var lines = new List<string?> { child.StandardOutput.ReadLine() };
            Thread.Sleep(20 + run * 7);
            child.Kill();
            lines.AddRange(child.StandardOutput.ReadToEnd().ReplaceLineEndings("\n").Split('\n'));
            // The kill can cut the last line short, so only lines that end with a full stop count:
            // after "12." and "13" the saved number is 12.
            var saved = long.Parse(lines.Last(line => line?.EndsWith('.') == true)![..^1]);

            using var preferences = Open();
            Assert.Empty(preferences.ErrorMessages);
            // All chunks of a save hold the same number. More than one distinct value would mean
            // that parts of two saves were mixed.
            var found = Enumerable.Range(0, 14).Select(chunk => preferences.GetString($"chunk{chunk}")).Distinct();
            // One more than the printed number is allowed, because the child can be killed after a
            // commit and before it prints.
            Assert.InRange(long.Parse(Assert.Single(found)), saved, saved + 1);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0, "\0\0\0\0")]
    public async Task Corrupt_file_is_set_aside_and_the_backup_is_loaded(double keptFraction, string suffix = "")
    {
        await SaveTwoLevels();
        var text = File.ReadAllText(FilePath);
        // The rows give an empty file, the first tenth of the text, and four zero characters.
        var damaged = text[..(int)(text.Length * keptFraction)] + suffix;
        File.WriteAllText(FilePath, damaged);

        using (var preferences = Open())
        {
            var renamedFile = Directory.GetFiles(folder, "*unreadable*").Single();
            Assert.EndsWith("restored from the previous save, because the last one was damaged. "
                + $"The damaged file is kept as {Path.GetFileName(renamedFile)}.", Assert.Single(preferences.ErrorMessages));
            Assert.Equal(damaged, File.ReadAllText(renamedFile));
            Assert.Equal(1, preferences.GetInteger("level"));
            preferences.SetInteger("level", 3);
        }
        // The loss is reported only at the start that noticed it. The save after it has made the
        // file intact again.
        using (var preferences = Open()) Assert.Equal((3, 0), (preferences.GetInteger("level"), preferences.ErrorMessages.Count));
    }

    /// <summary>
    /// A damaged name only looks like a missing value. A file without a checksum is from an older version or was changed by hand.
    /// </summary>
    [Theory]
    [InlineData("damaged", "intact", 1, false)]
    [InlineData("damaged", "without checksum", 1, false)]
    [InlineData("damaged", "damaged", 0, true)]
    [InlineData("damaged", "unreadable", 0, true)]
    [InlineData("damaged", "missing", 0, true)]
    [InlineData("missing", "damaged", 0, true)]
    [InlineData("unreadable", "damaged", 0, true)]
    [InlineData("intact", "damaged", 2, false)]
    [InlineData("without checksum", "intact", 2, false)]
    [InlineData("with other line ends", "intact", 2, false)]
    [InlineData("with damaged comment", "intact", 2, false)]
    public async Task Damaged_name_is_noticed_by_the_checksum(string file, string backup, int level, bool isDamageLoaded)
    {
        // In the rows above, level 2 comes from the file, 1 from the backup, and 0 means that
        // neither had an intact value.
        await SaveTwoLevels();
        Change(FilePath, file);
        Change(Path.Combine(folder, "preferences.previous.json"), backup);

        string copy;
        using (var preferences = Open())
        {
            copy = preferences.GetString(Preferences.DamagedCopyKey);
            // The path of a damaged copy is stored only if damaged data had to be loaded.
            // Restoring the intact backup gives an error message instead, as the next line checks.
            Assert.Equal((level, isDamageLoaded), (preferences.GetInteger("level"), copy.Length > 0));
            Assert.Equal(level == 1 ? 1 : 0, preferences.ErrorMessages.Count);
            preferences.SetInteger("volume", 3);
        }
        // Until the game has handled the loss, other changes do not hide it.
        using (var preferences = Open())
        {
            Assert.Equal(copy, preferences.GetString(Preferences.DamagedCopyKey));
            Assert.Equal((level, 0), (preferences.GetInteger("level"), preferences.ErrorMessages.Count));
        }
        // Shows which file was copied. An unreadable file has lost its colons, so "level": 2 has
        // become "level" with two spaces before the 2; finding that proves that the copy is of the
        // file and not of the damaged backup.
        if (isDamageLoaded) Assert.Contains(file == "unreadable" ? "\"level\"  2" : "lever", File.ReadAllText(copy));

        static void Change(string path, string state)
        {
            var text = File.ReadAllText(path);
            if (state == "damaged") File.WriteAllText(path, text.Replace("level", "lever"));
            if (state == "unreadable") File.WriteAllText(path, text.Replace(":", " "));
            // The checksum stands in a comment at the end of the file, so cutting the text there
            // leaves complete values without a checksum.
            if (state == "without checksum") File.WriteAllText(path, text[..text.IndexOf("/*")]);
            if (state == "with other line ends") File.WriteAllText(path, text.Replace("\n", "\r\n"));
            // Without its comment marks the checksum is not recognised, and the file loads like
            // one that has none.
            if (state == "with damaged comment") File.WriteAllText(path, text.Replace("/*", "**").Replace("*/", ""));
            if (state == "missing") File.Delete(path);
        }
    }

    [Fact]
    public void Only_the_damaged_line_is_lost_without_a_backup()
    {
        using (var preferences = Open())
        {
            preferences.SetInteger("level", 1);
            preferences.SetInteger("stars", 3);
            preferences.SetString("name", "Anna");
        }
        // Removes the closing quote of the name, which breaks this one line. Only one save has
        // been made, so there is no backup to restore, and "stars" falls back to 0.
        File.WriteAllText(FilePath, File.ReadAllText(FilePath).Replace("stars\"", "stars"));
        using (var preferences = Open())
            Assert.Equal((1, 0, "Anna"),
                (preferences.GetInteger("level"), preferences.GetInteger("stars"), preferences.GetString("name")));
    }

    [Fact]
    public void Half_of_a_surrogate_pair_is_saved_and_does_not_count_as_damage()
    {
        using (var preferences = Open()) preferences.SetString("name", "Anna \ud83d");
        // Five characters and the lone half make 6. Only the length is compared, so the half may
        // come back as another single character.
        using (var preferences = Open())
            Assert.Equal((6, false), (preferences.GetString("name").Length, preferences.Has(Preferences.DamagedCopyKey)));
    }

    [Fact]
    public async Task Briefly_locked_files_are_read_after_a_retry()
    {
        await SaveTwoLevels();
        var locks = LockFiles("preferences.json", "preferences.previous.json");
        // Opening blocks this thread while it retries, so the locks have to be released by another
        // one.
        new Thread(() =>
        {
            Thread.Sleep(100);
            locks.ForEach(file => file.Dispose());
        }).Start();

        using var preferences = Open();
        Assert.Equal((null, 2, 0), (preferences.LoadError, preferences.GetInteger("level"), preferences.ErrorMessages.Count));
    }

    [Fact]
    public async Task Damaged_file_is_left_untouched_while_its_backup_is_locked()
    {
        await SaveTwoLevels();
        File.WriteAllText(FilePath, "{");
        using (LockFiles("preferences.previous.json").Single())
        using (var blocked = Open())
        {
            // The file is damaged and its backup cannot be read yet, so loading fails instead of
            // starting with empty values. The change to 0 must not be written either, or the
            // backup's level 1 would be lost below.
            Assert.Contains("preferences.previous.json", blocked.LoadError);
            blocked.SetInteger("level", 0);
        }

        using var preferences = Open();
        Assert.Equal((1, 1), (preferences.GetInteger("level"), preferences.ErrorMessages.Count));
    }

    [Fact]
    public async Task Locked_backup_does_not_block_an_intact_file()
    {
        await SaveTwoLevels();
        // The backup is needed only if the file itself is damaged, so this lock must go unnoticed.
        using var backup = LockFiles("preferences.previous.json").Single();
        using var preferences = Open();
        Assert.Equal((null, 2), (preferences.LoadError, preferences.GetInteger("level")));
    }

    [Fact]
    public async Task Save_waits_for_a_program_that_blocks_a_file_for_a_moment()
    {
        using var preferences = Open();
        // Unlike an open file, folders of the same names block on every platform.
        foreach (var (level, name) in new[] { "preferences.json", "preferences.previous.json", "preferences.next.json" }.Index())
        {
            // Each name has to be free when its turn comes, because CreateDirectory fails where a
            // file exists. That is why preferences.json comes before the first save and the backup
            // before the second.
            var obstacle = Directory.CreateDirectory(Path.Combine(folder, name));
            preferences.SetInteger("level", level);
            // The commit starts while the folder is in the way, and must still succeed once the
            // folder is gone 100 ms later.
            var commit = preferences.Commit();
            await Task.Delay(100);
            obstacle.Delete();
            Assert.True(await commit);
        }
        Assert.Empty(preferences.ErrorMessages);
        Assert.Contains("\"level\": 2", File.ReadAllText(FilePath));
    }

    /// <summary>The game was killed, or another program blocked the file until the game was closed.</summary>
    [Theory]
    [InlineData("intact", "intact", 3)]
    [InlineData("damaged", "intact", 3)]
    [InlineData("missing", "intact", 3)]
    [InlineData("replaced by an older copy", "intact", 1)]
    [InlineData("intact", "incomplete", 2)]
    [InlineData("missing", "incomplete", 1)]
    public async Task Complete_write_that_could_not_replace_the_file_is_loaded(string file, string next, int level)
    {
        var (nextPath, backupPath) = (SafeFile.GetNext(FilePath), Path.Combine(folder, "preferences.previous.json"));
        await SaveTwoLevels();
        // Keeps the texts of all three saves, so that any mix of them can be put back. These two
        // have to be read before the next save replaces both files.
        var (level1, level2) = (File.ReadAllText(backupPath), File.ReadAllText(FilePath));
        using (var preferences = Open()) preferences.SetInteger("level", 3);
        var level3 = File.ReadAllText(FilePath);

        File.WriteAllText(nextPath, next == "intact" ? level3 : level3[..12]);
        // The computer's clock was set back.
        File.SetLastWriteTimeUtc(nextPath, DateTime.UtcNow.AddDays(-1));
        // Puts back the state before the third save. An older copy in place of the file then wins
        // over the unfinished write, as the row with level 1 expects.
        File.WriteAllText(backupPath, level1);
        File.WriteAllText(FilePath, file switch
        {
            "damaged" => level2.Replace("level", "lever"),
            "replaced by an older copy" => level1,
            _ => level2,
        });
        if (file == "missing") File.Delete(FilePath);

        // The second start must find the same level, so loading may not use up or spoil the files.
        for (var start = 0; start < 2; start++)
        {
            using var preferences = Open();
            Assert.Equal((level, 0), (preferences.GetInteger("level"), preferences.ErrorMessages.Count));
        }
        using (var preferences = Open()) preferences.SetInteger("level", 4);
        using (var preferences = Open()) Assert.Equal(4, preferences.GetInteger("level"));
        Assert.False(File.Exists(nextPath));
    }

    /// <summary>Another program has kept it in its place, and the game has gone on saving.</summary>
    [Fact]
    public async Task Old_unfinished_write_does_not_replace_the_backup_of_a_damaged_file()
    {
        await SaveTwoLevels();
        var unfinished = File.ReadAllText(FilePath);
        // Leaves level 5 in the file and 4 in its backup, while the unfinished text still holds 2.
        // With the file damaged, 4 is the newest intact value.
        for (var level = 3; level < 6; level++)
            using (var preferences = Open()) preferences.SetInteger("level", level);
        File.WriteAllText(SafeFile.GetNext(FilePath), unfinished);
        Damage(FilePath);
        using (var preferences = Open()) Assert.Equal(4, preferences.GetInteger("level"));
    }

    [Fact]
    public async Task Unfinished_write_of_a_game_that_has_started_with_damaged_files_is_loaded()
    {
        await SaveTwoLevels();
        var backupPath = Path.Combine(folder, "preferences.previous.json");
        Damage(FilePath);
        Damage(backupPath);
        var (damaged, damagedBackup) = (File.ReadAllText(FilePath), File.ReadAllText(backupPath));
        using (var preferences = Open()) preferences.SetInteger("level", 3);
        // Recreates a stop just before the new text replaced the file: level 3 waits in the next
        // file, and both damaged files are back. Here the unfinished write is the only intact one
        // and has to win.
        File.Move(FilePath, SafeFile.GetNext(FilePath));
        File.WriteAllText(FilePath, damaged);
        File.WriteAllText(backupPath, damagedBackup);
        using (var preferences = Open()) Assert.Equal(3, preferences.GetInteger("level"));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("preferences.previous.json")]
    public void Progress_that_was_deleted_while_a_file_was_blocked_does_not_return(string blocked)
    {
        // Leaves 6 in the file and 5 in the backup, so whichever of them is blocked still holds
        // coins when it comes back.
        for (var coins = 5; coins < 7; coins++)
            using (var preferences = Open()) preferences.SetString("coins", $"{coins}");
        using (var preferences = Open())
        {
            var unblock = Block(Path.Combine(folder, blocked));
            preferences.DeleteAll();
            // The last write has to happen while the file is blocked, so the test disposes here
            // and not at the end of the using block.
            preferences.Dispose();
            unblock();
        }
        using (var preferences = Open())
        {
            Assert.Equal((false, null), (preferences.Has("coins"), preferences.GetBackupString("coins")));
            preferences.SetInteger("level", 1);
        }
        // The save in between must not have turned the returned file into a backup, where
        // GetBackupString would find the coins.
        using (var preferences = Open())
            Assert.Equal((1, null), (preferences.GetInteger("level"), preferences.GetBackupString("coins")));
    }

    [Fact]
    public void Failed_write_keeps_the_last_complete_text()
    {
        // There is no file yet, so the complete text cannot reach its place and has to wait in the
        // next file.
        var unblock = Block(FilePath);
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(FilePath, text => text.Write("complete")));
        Assert.Throws<InvalidDataException>(() => SafeFile.Write(FilePath, text =>
        {
            text.Write("incomplete");
            // Sends the partial text on its way before the failure. Even so, it may not replace
            // the complete text in the next file.
            text.Flush();
            throw new InvalidDataException();
        }));
        Assert.Equal("complete", File.ReadAllText(SafeFile.GetNext(FilePath)));
        unblock();
        SafeFile.Write(FilePath, text => text.Write("new"));
        // A successful write also removes what the failed ones left behind.
        Assert.Equal([FilePath], Directory.GetFiles(folder));
    }

    [Fact]
    public void Blocked_earlier_write_does_not_block_the_next_one()
    {
        File.WriteAllText(FilePath, "old");
        // Never unblocked: the folder stays until Dispose deletes everything. The write has to get
        // past it by another way.
        Block(SafeFile.GetNext(FilePath));
        SafeFile.Write(FilePath, text => text.Write("new"));
        Assert.Equal("new", File.ReadAllText(FilePath));
    }

    [Fact]
    public async Task Blocked_backup_does_not_block_the_save()
    {
        using var preferences = Open();
        preferences.SetInteger("level", 1);
        await preferences.Commit();
        Block(Path.Combine(folder, "preferences.previous.json"));
        preferences.SetInteger("level", 2);
        Assert.True(await preferences.Commit());
        Assert.Contains("\"level\": 2", File.ReadAllText(FilePath));
    }

    [Fact]
    public async Task Write_failure_is_reported_once_and_retried()
    {
        using var preferences = Open();
        preferences.SetInteger("level", 1);
        Assert.True(await preferences.Commit());

        // Both names that a new text can be written to are blocked, so the commit has to fail and
        // leave the old file as it is.
        string[] names = ["preferences.next.json", "preferences.next.json.new"];
        var obstacles = Array.ConvertAll(names, name => Directory.CreateDirectory(Path.Combine(folder, name)));
        preferences.SetInteger("level", 2);
        Assert.False(await preferences.Commit());
        preferences.SetInteger("stars", 3);
        Assert.False(await preferences.Commit());
        Assert.Single(preferences.ErrorMessages);
        Assert.Contains("\"level\": 1", File.ReadAllText(FilePath));

        foreach (var obstacle in obstacles) obstacle.Delete();
        // Nothing was changed since the last failure, so this commit succeeds only if the earlier
        // changes are still waiting to be written.
        Assert.True(await preferences.Commit());
        Assert.Contains("\"stars\": 3", File.ReadAllText(FilePath));
    }

    [Fact]
    public async Task Second_instance_is_refused_and_writes_nothing()
    {
        using var first = Open();
        first.SetInteger("level", 5);
        Assert.True(await first.Commit());
        using (var second = Open())
        {
            Assert.Contains("already running", second.LoadError);
            // A refused instance accepts changes in memory but does not save them, so level 5 is
            // still there after the first one has ended.
            second.SetInteger("level", 1);
            Assert.False(await second.Commit());
        }
        first.Dispose();
        using var after = Open();
        Assert.Equal((null, 5), (after.LoadError, after.GetInteger("level")));
    }

    // Leaves level 2 in the file and level 1 in its backup.
    private async Task SaveTwoLevels()
    {
        using var preferences = Open();
        preferences.SetInteger("level", 1);
        Assert.True(await preferences.Commit());
        // Not committed here: disposing at the end of the method writes it and turns the file with
        // level 1 into the backup.
        preferences.SetInteger("level", 2);
    }

    /// <summary>
    /// Changes the name and leaves the checksum alone, so the file can still be parsed but no
    /// longer matches.
    /// </summary>
    private static void Damage(string file) => File.WriteAllText(file, File.ReadAllText(file).Replace("level", "lever"));

    // Unlike an open file, a folder of the same name blocks on every platform.
    private static Action Block(string file)
    {
        // Moves an existing file aside, and the returned action puts it back unchanged. The folder
        // has to be empty by then, because Delete is not recursive.
        var hasFile = File.Exists(file);
        if (hasFile) File.Move(file, $"{file}.blocked");
        Directory.CreateDirectory(file);
        return () =>
        {
            Directory.Delete(file);
            if (hasFile) File.Move($"{file}.blocked", file);
        };
    }

    /// <summary>
    /// The list is filled before it is returned, so all locks hold from then on, until the caller
    /// disposes each stream.
    /// </summary>
    private List<FileStream> LockFiles(params string[] names) =>
        [.. names.Select(name => File.Open(Path.Combine(folder, name), FileMode.Open, FileAccess.ReadWrite, FileShare.None))];

    /// <summary>Child process of the kill test: prints each number after it is committed to disk.</summary>
    internal static void SaveUntilKilled(string folder)
    {
        using var preferences = new Preferences(folder, new Log());
        // Has no end but the kill. Counting goes on from the number that the previous run left in
        // the folder.
        for (var number = preferences.GetInteger("number") + 1; ; number++)
        {
            preferences.SetInteger("number", number);
            // Padded with zeros to 100,000 digits, so 14 chunks make 1.4 million characters and a
            // kill is likely to fall into a write.
            var text = number.ToString("D100000");
            for (var chunk = 0; chunk < 14; chunk++) preferences.SetString($"chunk{chunk}", text);
            if (preferences.Commit().Result) Console.WriteLine($"{number}.");
        }
    }
}
