/*
 * Runs the storage service against a simulated host and cloud to check when progress is uploaded,
 * when a cloud save replaces local progress, and when the player has to be asked first. Tests
 * drive the nested Device, which writes progress through a repository and activates or saves
 * through the service. Devices in one test share the host, its preferences and the cloud, and only
 * the name prefix keeps their stored data apart. Creating a Device with a used name therefore acts
 * as a restart. Expectations mostly compare the question count, the device's progress and the
 * cloud's progress.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Engine.Device;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Game.Tests.Framework;
using Skirmish.Publisher.Kit;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Storage;

public sealed class CloudSyncTests : IDisposable
{
    /// <summary>
    /// Shared by the devices of a test, so they also report the same DeviceInfo.Id and lose focus
    /// together.
    /// </summary>
    private readonly Host host = new();
    private readonly CloudServer cloud = new();

    public CloudSyncTests() => host.Log.PrintToConsole = false;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Changes reach the cloud here only through SaveToCloud. Time passing and the loss of focus
    /// leave it at (0, 0).
    /// </summary>
    [Fact]
    public void Forced_saves_upload_changes_and_focus_loss_only_writes_to_the_device()
    {
        var device = new Device(this, "a");
        device.Activate();
        Assert.Equal((0, 0), cloud.Progress);

        device.Play(level: 1, quests: 1);
        host.Step(5);
        host.IsFocused.Value = false;
        host.Step(5);
        Assert.Equal((0, 0), cloud.Progress);

        // Two forced saves may add just one request, because after the first there is nothing new
        // to upload.
        var uploads = cloud.Requests;
        device.SaveToCloud();
        device.SaveToCloud();
        Assert.Equal(((1, 1), uploads + 1, StorageSyncState.Success), (cloud.Progress, cloud.Requests, device.Service.SyncState));
    }

    /// <summary>
    /// The second device starts empty and meets a cloud save at (5, 5). Taking the cloud save gives
    /// 5 everywhere, while keeping the local progress overwrites the cloud with 0.
    /// </summary>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 0)]
    public void Player_chooses_between_two_devices(bool takesCloudSave, int expectedLevel)
    {
        var first = new Device(this, "a");
        first.Play(level: 5, quests: 5);
        first.Activate();

        var second = new Device(this, "b");
        second.Activate();
        // Without an answer the activation stays open: sync is not active yet, but it still counts
        // as activating. The next Activate call carries the answer.
        Assert.Equal((1, false, true), (second.Questions, second.Service.IsSyncActive, second.Service.IsSyncActivating));
        second.Activate(takesCloudSave ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter());
        Assert.Equal((true, false), (second.Service.IsSyncActive, second.Service.IsSyncActivating));
        Assert.Equal((expectedLevel, expectedLevel), second.Progress);
        Assert.Equal((expectedLevel, expectedLevel), cloud.Progress);
        // This device is never activated, so its progress can only come from the preferences. The
        // choice must have been written there too.
        Assert.Equal((expectedLevel, expectedLevel), new Device(this, "b").Progress);

        second.Play(level: 7, quests: 7);
        second.SaveToCloud();
        // The first device still has level 5 when it restarts. If the second one had taken that
        // save, its level 7 is a continuation and loads silently. If it had kept its own, level 7
        // comes from other progress and the player is asked.
        first = new Device(this, "a");
        first.Activate(new ContinueCloudSaveParameter());
        // The second device has gone on from this progress, or has replaced it.
        Assert.Equal(takesCloudSave ? (0, 7) : (1, 5), (first.Questions, first.Progress.Level));
        second = new Device(this, "b");
        second.Activate();
        Assert.Equal(0, second.Questions);
    }

    /// <summary>
    /// ContinueCloudSaveParameter lets a cloud save load without a question only if it goes on from
    /// the local progress. In these three situations that can't be shown, so the device must ask
    /// and stay at level 9.
    /// </summary>
    [Fact]
    public void Cloud_save_that_may_not_continue_the_progress_is_not_taken_without_a_question()
    {
        var device = new Device(this, "a");
        device.Play(level: 5);
        device.Activate();
        // A copy of the cloud at level 5, before level 9 is uploaded. Restoring it later makes the
        // cloud older than the device.
        var backup = cloud.Objects.ToDictionary();
        device.Play(level: 9);
        device.SaveToCloud();

        // An older version of the game has replaced the cloud save.
        var metadata = JObject.Parse(cloud.Objects["storage_sync_metadata"]);
        // A higher lastSync makes the cloud save look newer, and without a branch nothing links it
        // to the local progress.
        metadata["lastSync"] = (long)metadata["lastSync"]! + 1;
        metadata.Remove("branch");
        cloud.Objects["storage_sync_metadata"] = $"{metadata}";
        ExpectQuestion();

        // On this device too.
        var stored = JObject.Parse(host.Preferences.GetString("a.storage_sync_metadata"));
        stored.Remove("branch");
        host.Preferences.SetString("a.storage_sync_metadata", $"{stored}");
        ExpectQuestion();

        // The server was restored from a backup.
        foreach (var (key, value) in backup) cloud.Objects[key] = value;
        ExpectQuestion();

        // Restarts the device for each check, so the question count begins at 0 again and 1 means
        // one new question. The preferences keep the edits made before, so the cases build on each
        // other and their order matters.
        void ExpectQuestion()
        {
            device = new Device(this, "a");
            device.Activate(new ContinueCloudSaveParameter());
            Assert.Equal((1, 9), (device.Questions, device.Progress.Level));
        }
    }

    /// <summary>
    /// Both games stay open, so the first one learns of the other upload only when it tries to
    /// save. It must then stop syncing and ask, with both sides left as they are: (3, 1) here and
    /// (2, 2) in the cloud.
    /// </summary>
    [Fact]
    public void An_open_game_does_not_replace_the_newer_progress_of_another_device_without_a_question()
    {
        var first = new Device(this, "a");
        first.Play(level: 1, quests: 1);
        first.Activate();
        var second = new Device(this, "b");
        second.Activate(new CloudSyncSelectedParameter());
        second.Play(level: 2, quests: 2);
        second.SaveToCloud();
        first.Play(level: 3);
        first.SaveToCloud();
        Assert.Equal((1, false, (3, 1), (2, 2)),
            (first.Questions, first.Service.IsSyncActive, first.Progress, cloud.Progress));

        // An answer applies only to the cloud save the player was asked about. The second device
        // uploads level 4 after this version was read, so the answer is outdated: the question
        // count rises to 2 and the cloud stays at (4, 2).
        var seenVersion = cloud.GetVersion("storage_sync_metadata");
        second.Play(level: 4);
        second.SaveToCloud();
        first.Activate(new LocalSyncSelectedParameter(seenVersion));
        Assert.Equal((2, (4, 2)), (first.Questions, cloud.Progress));

        // With the current version the same answer is accepted, and the cloud takes (3, 1). Now
        // the second device is the one whose basis was replaced, so its next save has to ask.
        first.Activate(new LocalSyncSelectedParameter(cloud.GetVersion("storage_sync_metadata")));
        Assert.Equal((2, (3, 1)), (first.Questions, cloud.Progress));
        second.Play(quests: 5);
        second.SaveToCloud();
        Assert.Equal((1, (3, 1)), (second.Questions, cloud.Progress));
    }

    /// <summary>
    /// The first save is either stored without the device hearing of it, or confirmed and then
    /// wiped from the server. Neither may stop later uploads or lead to a question.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Upload_goes_on_after_the_cloud_has_stored_a_lost_one_or_was_emptied(bool isEmptied)
    {
        var device = new Device(this, "a");
        device.Activate();
        device.Play(level: 1, quests: 1);
        cloud.Failure = isEmptied ? Failure.None : Failure.LostReply;
        device.SaveToCloud();
        cloud.Failure = Failure.None;
        if (isEmptied) cloud.Objects.Clear();

        // Only the level changes here. After the cloud was emptied, the expected (2, 1) shows that
        // the unchanged quests are uploaded again as well.
        device.Play(level: 2);
        device.SaveToCloud();
        Assert.Equal((0, StorageSyncState.Success, (2, 1)),
            (device.Questions, device.Service.SyncState, cloud.Progress));
    }

    /// <summary>
    /// From the device a lost request and a lost reply look the same: the state is Failed. The
    /// cloud differs, with (0, 0) after a lost request and (4, 4) after a lost reply.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Interrupted_upload_is_repeated_without_a_question(bool hasReachedServer)
    {
        var device = new Device(this, "a");
        device.Activate();
        device.Play(level: 4, quests: 4);
        cloud.Failure = hasReachedServer ? Failure.LostReply : Failure.LostRequest;
        device.SaveToCloud();
        Assert.Equal(StorageSyncState.Failed, device.Service.SyncState);
        Assert.Equal(hasReachedServer ? (4, 4) : (0, 0), cloud.Progress);
        // A second failure before the restart must not make the device forget that the first
        // attempt may have reached the server.
        cloud.Failure = Failure.LostRequest;
        device.SaveToCloud();

        cloud.Failure = Failure.None;
        device = new Device(this, "a");
        device.Activate();
        Assert.Equal((0, (4, 4), (4, 4)), (device.Questions, device.Progress, cloud.Progress));

        // No forced save follows this failure. The service has to repeat the upload by itself, and
        // the cloud must end with both the failed level and the later quests.
        cloud.Failure = Failure.LostRequest;
        device.Play(level: 5);
        device.SaveToCloud();
        cloud.Failure = Failure.None;
        device.Play(quests: 5);
        host.Run(() => Frames.Until(() => device.Service.SyncState == StorageSyncState.Success));
        Assert.Equal((5, 5), cloud.Progress);
    }

    /// <summary>
    /// Unlike an upload that fails at once, one that ran into the time limit is not repeated when
    /// the progress changes. Only the next SaveToCloud tries again.
    /// </summary>
    [Fact]
    public void Upload_that_has_timed_out_is_repeated_only_by_a_forced_save()
    {
        var clock = new FakeTimeProvider(DateTimeOffset.UnixEpoch);
        SteadyClock.ComputerClock.Value = clock;
        var device = new Device(this, "a");
        device.Activate();
        cloud.Failure = Failure.LostRequest;
        device.Play(level: 2);
        // Started without waiting for it, so the clock can move on by 50 seconds while the upload
        // is still under way.
        var upload = device.Service.Save();
        clock.Advance(seconds: 50);
        host.Run(() => upload);

        cloud.Failure = Failure.None;
        device.Play(level: 3);
        // Waits until level 3 is in the preferences, so the assertion below can't pass merely
        // because the change has not been handled yet.
        host.Run(() => Frames.Until(() => host.Preferences.GetString("a.user_data").Contains('3')));
        host.Step(5);
        Assert.Equal((StorageSyncState.Failed, 0), (device.Service.SyncState, cloud.Progress.Level));
        device.SaveToCloud();
        Assert.Equal(3, cloud.Progress.Level);
    }

    /// <summary>
    /// Both devices report the same id because they share the host, so the id alone can't tell
    /// whose upload is in the cloud. The first device must not mistake level 7 of the second for
    /// its own interrupted upload.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_profiles_on_one_computer_do_not_replace_each_others_cloud_save(bool isUploadInterrupted)
    {
        var first = new Device(this, "a");
        first.Activate();
        var second = new Device(this, "b");
        second.Activate(new CloudSyncSelectedParameter());

        first.Play(level: 3);
        cloud.Failure = isUploadInterrupted ? Failure.LostRequest : Failure.None;
        first.SaveToCloud();
        cloud.Failure = Failure.None;
        second.Play(level: 7);
        second.SaveToCloud();
        // Settles a question that the save before may have raised. Level 7 is in the cloud from
        // here on, whether or not the first upload arrived.
        second.Activate(new LocalSyncSelectedParameter());
        cloud.Failure = Failure.LostRequest;
        first.Play(level: 4);
        first.SaveToCloud();

        cloud.Failure = Failure.None;
        first = new Device(this, "a");
        first.Activate();
        Assert.Equal((1, 4, 7), (first.Questions, first.Progress.Level, cloud.Progress.Level));
    }

    /// <summary>
    /// The stored state describes an upload whose result the device never learned. The cloud has
    /// number 6, above pendingSince 5 and below pendingSync 7, with this device's id. It must count
    /// as the device's own save although the last confirmed number is 4.
    /// </summary>
    [Fact]
    public void Upload_that_an_older_version_started_is_recognized()
    {
        new Device(this, "a").Activate();
        var id = host.DeviceInfo.Id;
        cloud.Objects["storage_sync_metadata"] = $$"""{"lastSync":6,"lastDeviceId":"{{id}}"}""";
        host.Preferences.SetString(
            "a.storage_sync_metadata", $$"""{"lastSync":4,"lastDeviceId":"{{id}}","pendingSync":7,"pendingSince":5}""");
        var device = new Device(this, "a");
        device.Activate();
        Assert.Equal(0, device.Questions);
    }

    /// <summary>
    /// A refusal is not a conflict: sync stays active and no question comes. The loop makes three
    /// forced saves at levels 1 to 3, yet only one error message may appear.
    /// </summary>
    [Fact]
    public void Player_is_told_once_that_the_cloud_refuses_the_progress()
    {
        var device = new Device(this, "a");
        device.Activate();
        cloud.Failure = Failure.RefusedUpload;
        for (var level = 1; level < 4; level++)
        {
            device.Play(level);
            device.SaveToCloud();
        }
        // After the refusals a plain change to level 4 is still written to the device but sends no
        // request, so the count must stay the same.
        var requests = cloud.Requests;
        device.Play(level: 4);
        host.Run(() => Frames.Until(() => host.Preferences.GetString("a.user_data").Contains('4')));
        host.Step(5);
        Assert.Equal((requests, StorageSyncState.Failed), (cloud.Requests, device.Service.SyncState));
        Assert.Contains("on this computer only", Assert.Single(host.Preferences.ErrorMessages));
        Assert.Equal((0, true, 0), (device.Questions, device.Service.IsSyncActive, cloud.Progress.Level));
        Assert.True(device.Service.IsSaveRefused);
        // A forced save still tries again. Once the cloud accepts it, level 4 arrives and the
        // refusal is cleared.
        cloud.Failure = Failure.None;
        device.SaveToCloud();
        Assert.Equal((4, false), (cloud.Progress.Level, device.Service.IsSaveRefused));
    }

    /// <summary>
    /// Text that is cut off or empty is noticed during activation, so a question comes before
    /// anything is read. The middle case is valid JSON with a word where a number belongs, which
    /// shows only when the value is loaded.
    /// </summary>
    [Theory]
    [InlineData("""{"data":{"value":""", 1)]
    [InlineData("""{"data":{"value":"damaged"}}""", 0)]
    [InlineData("", 1)]
    public void Damaged_progress_does_not_replace_the_cloud_save(string damagedText, int questionsBeforeReading)
    {
        var device = new Device(this, "tarn.storage");
        device.Activate();
        device.Play(level: 5, quests: 5);
        device.SaveToCloud();
        host.Preferences.SetString("tarn.storage.user_data", damagedText);
        var reading = new TaskCompletionSource();
        // The task holds back the end of the reading phase, so the test can look at the state
        // before and after it.
        device = new Device(this, "tarn.storage", new AwaitReadingParameter(() => reading.Task.ForAwaiter()));
        device.Activate();
        // The tuple reads Questions before Progress, so the count is taken before loading the
        // value reveals the damage. The damaged level then reads as 0, while the intact quests
        // still give 5.
        Assert.Equal((questionsBeforeReading, (0, 5)), (device.Questions, device.Progress));
        reading.SetResult();
        // Activating again after the reading has ended must ask once more and leave (5, 5) in the
        // cloud. The count goes from 1 to 2, or from 0 to 1 in the middle case.
        device.Activate();
        Assert.Equal((questionsBeforeReading + 1, (5, 5)), (device.Questions, cloud.Progress));
    }

    /// <summary>
    /// The records themselves are intact here. The entry under DamagedCopyKey alone has to cause
    /// the question, and it is removed after one message that names the copy, so the next start
    /// doesn't report it again.
    /// </summary>
    [Fact]
    public void Progress_of_a_damaged_file_does_not_replace_the_cloud_save()
    {
        var device = new Device(this, "tarn.storage");
        device.Activate();
        device.Play(level: 5, quests: 5);
        device.SaveToCloud();
        host.Preferences.SetString(Preferences.DamagedCopyKey, "copy.json");
        device = new Device(this, "tarn.storage");
        device.Activate();
        Assert.Equal((1, false), (device.Questions, host.Preferences.Has(Preferences.DamagedCopyKey)));
        Assert.Contains("copy.json", Assert.Single(host.Preferences.ErrorMessages));
    }

    /// <summary>
    /// Reading Progress before the activation reveals the damage while sync is still off. The
    /// service has to remember it until then, or level 0 could be uploaded over level 5.
    /// </summary>
    [Fact]
    public void Progress_that_was_damaged_before_the_log_in_does_not_replace_the_cloud_save()
    {
        var device = new Device(this, "tarn.storage");
        device.Activate();
        device.Play(level: 5, quests: 5);
        device.SaveToCloud();
        host.Preferences.SetString("tarn.storage.user_data", """{"data":{"value":"damaged"}}""");
        device = new Device(this, "tarn.storage");
        Assert.Equal((0, 5), device.Progress);
        device.Activate();
        Assert.Equal((1, (5, 5)), (device.Questions, cloud.Progress));
    }

    /// <summary>If the cloud save itself has the damage, the question would come again at every start.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void Damage_after_a_cloud_save_was_loaded_leads_to_a_question_only_if_it_is_new(bool isInCloud, int expectedQuestions)
    {
        const string damaged = """{"data":{"value":"damaged"}}""";
        var first = new Device(this, "a");
        first.Play(level: 5, quests: 5);
        first.Activate();
        // With the damage in the cloud, the device loads it as part of the save and both sides
        // agree, so sync becomes active. Damage written after the load exists only on the device
        // and must be asked about.
        if (isInCloud) cloud.Objects["user_data"] = damaged;
        new Device(this, "tarn.storage").Activate(new CloudSyncSelectedParameter());
        if (!isInCloud) host.Preferences.SetString("tarn.storage.user_data", damaged);
        var device = new Device(this, "tarn.storage");
        Assert.Equal((0, 5), device.Progress);
        device.Activate();
        Assert.Equal((expectedQuestions, isInCloud), (device.Questions, device.Service.IsSyncActive));
    }

    /// <summary>
    /// A restart after a lost reply normally repeats the upload without a question. Here the
    /// progress was damaged in between, so repeating it would replace the good (5, 5) in the cloud
    /// with level 0.
    /// </summary>
    [Fact]
    public void Progress_that_was_damaged_after_the_reply_to_the_first_upload_was_lost_does_not_replace_the_cloud_save()
    {
        var device = new Device(this, "tarn.storage");
        device.Play(level: 5, quests: 5);
        cloud.Failure = Failure.LostReplyToUpload;
        device.Activate();
        cloud.Failure = Failure.None;
        host.Preferences.SetString("tarn.storage.user_data", """{"data":{"value":"damaged"}}""");
        device = new Device(this, "tarn.storage");
        Assert.Equal((0, 5), device.Progress);
        device.Activate();
        Assert.Equal((1, (5, 5)), (device.Questions, cloud.Progress));
    }

    /// <summary>
    /// A failed activation throws to the caller and must leave none of the three flags set. The
    /// game goes on locally, and losing focus still writes (3, 2) to the device.
    /// </summary>
    [Fact]
    public void Unreachable_cloud_leaves_the_progress_and_the_sync_state_intact()
    {
        new Device(this, "a").Activate();
        var device = new Device(this, "b");
        device.Play(level: 2, quests: 2);
        cloud.Failure = Failure.LostRequest;
        Assert.Throws<IOException>(() => device.Activate(new CloudSyncSelectedParameter()));
        Assert.Equal((false, false, false),
            (device.Service.IsSyncActive, device.Service.IsSyncActivating, device.Service.IsBeingReplaced));
        device.Play(level: 3);
        host.IsFocused.Value = false;
        Assert.Equal((3, 2), new Device(this, "b").Progress);
    }

    [Fact]
    public void Change_during_a_failed_load_of_the_cloud_save_is_kept()
    {
        new Device(this, "a").Activate();
        var device = new Device(this, "b");
        var requests = cloud.Requests;
        // Not passed to host.Run yet, so the activation stays pending while the test changes the
        // progress. The failure is set after two of its requests have been counted, which breaks
        // the load off midway.
        var activation = device.Service.ActivateSync(new CloudSyncSelectedParameter());
        host.Run(() => Frames.Until(() => cloud.Requests == requests + 2));
        cloud.Failure = Failure.LostRequest;
        device.Play(level: 3);
        Assert.Throws<IOException>(() => host.Run(() => activation));
        host.IsFocused.Value = false;
        Assert.Equal(3, new Device(this, "b").Progress.Level);
    }

    /// <summary>
    /// Level 2 is uploaded for the first account, so it could be dropped for the next player. Level
    /// 3 is made during the load and exists nowhere else, so the activation is cancelled and the
    /// next one asks.
    /// </summary>
    [Fact]
    public void Progress_that_is_made_while_the_save_of_the_next_player_loads_is_kept()
    {
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate(new SaveOwnerParameter(new SaveOwner("account 1", "anna", "Anna")));
        // One simulated cloud serves every account in these tests. Clearing it stands for a switch
        // to an account without a save.
        cloud.Objects.Clear();
        var requests = cloud.Requests;
        var activation = device.Service.ActivateSync(
            new SaveOwnerParameter(new SaveOwner("account 2", "ben", "Ben")), new ForceSyncActivationParameter());
        host.Run(() => Frames.Until(() => cloud.Requests == requests + 2));
        device.Play(level: 3);
        Assert.Throws<OperationCanceledException>(() => host.Run(() => activation));
        Assert.Equal(3, device.Progress.Level);
        device.Activate();
        Assert.Equal((1, 3), (device.Questions, device.Progress.Level));
    }

    /// <summary>
    /// The device was left with its progress uploaded and would continue from level 7 silently.
    /// Playing during the load, with the player back, cancels the activation and keeps level 3.
    /// </summary>
    [Fact]
    public void Reward_that_is_earned_while_the_progress_of_another_device_loads_is_kept()
    {
        var device = LeaveForAnotherDevice();
        var activation = StartContinuing(device);
        Assert.True(device.Service.IsBeingReplaced);
        device.Play(level: 3);
        host.Run(() => device.Service.SetPlayerAway(false));
        Assert.Throws<OperationCanceledException>(() => host.Run(() => activation));
        Assert.Equal(3, device.Progress.Level);
    }

    /// <summary>
    /// The quests change while the player is marked as away, as when a service acts on the passing
    /// of time. Such a change must not count as progress worth a question, so the next activation
    /// loads level 7.
    /// </summary>
    [Fact]
    public void Change_by_time_after_a_failed_load_causes_no_question()
    {
        var device = LeaveForAnotherDevice();
        var activation = StartContinuing(device);
        cloud.Failure = Failure.LostRequest;
        Assert.Throws<IOException>(() => host.Run(() => activation));
        cloud.Failure = Failure.None;
        device.Play(quests: 1);
        host.Run(() => Frames.Until(() => host.Preferences.GetString("a.quests_data").Contains('1')));
        host.Step();
        device.Activate(new ContinueCloudSaveParameter());
        Assert.Equal((0, 7), (device.Questions, device.Progress.Level));
    }

    /// <summary>A newer cloud save would lead to a question at the device where the player goes on.</summary>
    [Fact]
    public void Start_after_which_nothing_is_played_uploads_nothing()
    {
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate();
        // The version shows whether anything was written, even if the contents stayed the same.
        var version = cloud.GetVersion("storage_sync_metadata");
        device = new Device(this, "a");
        device.Activate();
        device.Play(quests: 1);
        host.Step(5);
        Assert.Equal((version, StorageSyncState.Success, true),
            (cloud.GetVersion("storage_sync_metadata"), device.Service.SyncState, device.Service.IsPlayerAway));

        // Once the player is back, the next save also takes along the quests change that was held
        // back, which gives (3, 1).
        host.Run(() => device.Service.SetPlayerAway(false));
        device.Play(level: 3);
        device.SaveToCloud();
        Assert.Equal((3, 1), cloud.Progress);
    }

    /// <summary>
    /// The cloud is empty and refuses the upload that should restore it. If the device still took
    /// level 2 as uploaded, the next player's log-in would drop the only copy without asking. The
    /// same player just has it uploaded again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Progress_that_the_cloud_has_lost_does_not_count_as_uploaded_before_it_is(bool isNextPlayer)
    {
        var owner = new SaveOwnerParameter(new SaveOwner("account 1", "anna", "Anna"));
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate(owner);
        cloud.Objects.Clear();
        cloud.Failure = Failure.RefusedUpload;
        new Device(this, "a").Activate(owner);
        cloud.Failure = Failure.None;

        device = new Device(this, "a");
        device.Activate(isNextPlayer ? new SaveOwnerParameter(new SaveOwner("account 2", "ben", "Ben")) : owner);
        Assert.Equal((isNextPlayer ? 1 : 0, 2), (device.Questions, device.Progress.Level));
        if (!isNextPlayer) Assert.Equal((2, 0), cloud.Progress);
    }

    /// <summary>
    /// Quests change before the activation in both cases. Without the player this is ignored and
    /// level 7 loads. With SetPlayerAway(false) and level 3 it is real progress, so the player is
    /// asked.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 7)]
    [InlineData(true, 1, 3)]
    public void Services_that_start_before_the_cloud_answers_cause_no_question(
        bool hasPlayed, int expectedQuestions, int expectedLevel)
    {
        LeaveForAnotherDevice();
        var device = new Device(this, "a");
        device.Play(quests: 1);
        host.Step(5);
        if (hasPlayed)
        {
            host.Run(() => device.Service.SetPlayerAway(false));
            device.Play(level: 3);
        }
        device.Activate(new ContinueCloudSaveParameter());
        Assert.Equal((expectedQuestions, expectedLevel), (device.Questions, device.Progress.Level));
    }

    /// <summary>
    /// After StopSaving, neither the change to level 1 nor going away may write to the device. The
    /// restart must still find level 2.
    /// </summary>
    [Fact]
    public void Services_with_the_old_progress_change_nothing_after_the_cloud_save_was_loaded()
    {
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate();
        device.Service.StopSaving();
        device.Play(level: 1);
        host.Run(() => device.Service.SetPlayerAway(true));
        Assert.Equal(2, new Device(this, "a").Progress.Level);
    }

    /// <summary>
    /// The answer asks for a cloud save, but there is none. Loading nothing would wipe (2, 2), so
    /// the local progress is uploaded instead.
    /// </summary>
    [Fact]
    public void New_account_without_a_cloud_save_keeps_the_local_progress()
    {
        var device = new Device(this, "a");
        device.Play(level: 2, quests: 2);
        device.Activate(new CloudSyncSelectedParameter());
        Assert.Equal(((2, 2), (2, 2)), (device.Progress, cloud.Progress));
    }

    /// <summary>
    /// Uploaded progress belongs to Anna's account and makes way silently for Ben's save, or for an
    /// empty start at 0. Changed progress, or metadata that names no owner, might be lost by that,
    /// so it stays and the player is asked.
    /// </summary>
    [Theory]
    [InlineData("uploaded", "", 0, 0)]
    [InlineData("uploaded", "save", 0, 7)]
    [InlineData("changed", "", 1, 3)]
    [InlineData("changed", "save", 1, 3)]
    [InlineData("old version", "", 1, 2)]
    [InlineData("old version", "save", 1, 2)]
    public void Next_player_on_a_computer_does_not_get_the_progress_of_the_last_one(
        string state, string cloudOfNextPlayer, int expectedQuestions, int expectedLevel)
    {
        var (anna, ben) = (new SaveOwner("account 1", "anna", "Anna"), new SaveOwner("account 2", "ben", "Ben"));
        var device = new Device(this, "a");
        device.Play(level: 2, quests: 2);
        device.Activate(new SaveOwnerParameter(anna));
        // Anna signs out.
        device.Activate(new SaveOwnerParameter(anna with { PlayerId = "" }), new ForceSyncActivationParameter());
        if (state == "changed") device.Play(level: 3);
        host.IsFocused.Value = false;
        if (state == "old version")
            host.Preferences.SetString("a.storage_sync_metadata", """{"lastSync":4,"lastDeviceId":"1"}""");

        cloud.Objects.Clear();
        if (cloudOfNextPlayer.Length > 0)
        {
            var other = new Device(this, "b");
            other.Play(level: 7);
            other.Activate(new SaveOwnerParameter(ben));
        }
        // Compared after the activation to prove that neither a silent switch nor an open question
        // writes to Ben's cloud.
        var before = cloud.Objects.ToDictionary();
        device = new Device(this, "a", new SaveOwnerParameter(anna));
        device.Activate(new SaveOwnerParameter(ben));
        Assert.Equal((expectedQuestions, expectedLevel), (device.Questions, device.Progress.Level));
        // The question returns until the player has answered it.
        Assert.Equal(before, cloud.Objects);
        device = new Device(this, "a");
        device.Activate(new SaveOwnerParameter(ben));
        Assert.Equal(expectedQuestions, device.Questions);
        if (expectedQuestions == 0) return;
        // Keeping the local progress makes it Ben's. The forced activation after it must not ask
        // again, so the count stays at 1.
        device.Activate(new LocalSyncSelectedParameter());
        Assert.Equal(expectedLevel, cloud.Progress.Level);
        device.Activate(new SaveOwnerParameter(ben), new ForceSyncActivationParameter());
        Assert.Equal(1, device.Questions);
    }

    /// <summary>
    /// The answer is passed along, so no question is counted. Level 2 is safe in the old account
    /// and leaves the computer, which gives 0. Level 3 was never uploaded and therefore stays.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 3)]
    public void Player_who_signs_out_takes_the_progress_along_if_it_is_uploaded(bool hasChanged, int expectedLevel)
    {
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate(new SaveOwnerParameter(new SaveOwner("account 1", "anna", "Anna")));
        if (hasChanged) device.Play(level: 3);
        cloud.Objects.Clear();
        device.Activate(new SaveOwnerParameter(new SaveOwner("account 2", "", "")),
            new ForceSyncActivationParameter(), new CloudSyncSelectedParameter());
        Assert.Equal((0, expectedLevel), (device.Questions, device.Progress.Level));
    }

    /// <summary>
    /// The account is new but the player is the same, so this is not a change of players. The
    /// uploaded level 2 stays and fills the empty cloud.
    /// </summary>
    [Fact]
    public void Player_whose_account_the_server_has_lost_keeps_the_progress()
    {
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate(new SaveOwnerParameter(new SaveOwner("account 1", "anna", "Anna")));
        cloud.Objects.Clear();
        device.Activate(new SaveOwnerParameter(new SaveOwner("account 2", "anna", "Anna")), new ForceSyncActivationParameter());
        Assert.Equal((0, 2, 2), (device.Questions, device.Progress.Level, cloud.Progress.Level));
    }

    /// <summary>
    /// The preference has no device prefix, so both devices share it. It starts at 8, and loading
    /// the cloud save must set it to the layout of the loaded records: 5 if the metadata says 5,
    /// and 7 if it has no value.
    /// </summary>
    [Theory]
    [InlineData(null, 7)]
    [InlineData(5, 5)]
    public void Layout_of_the_records_follows_the_cloud_save(int? uploadedVersion, int expectedVersion)
    {
        host.Preferences.SetInteger("data_version", 8);
        var layout = new DataVersionParameter("data_version", current: 8);
        new Device(this, "a", layout).Activate();
        var metadata = JObject.Parse(cloud.Objects["storage_sync_metadata"]);
        Assert.Equal(8, (int?)metadata["data_version"]);

        metadata["data_version"] = uploadedVersion;
        cloud.Objects["storage_sync_metadata"] = $"{metadata}";
        new Device(this, "b", layout).Activate(new CloudSyncSelectedParameter());
        Assert.Equal(expectedVersion, host.Preferences.GetInteger("data_version"));
    }

    /// <summary>
    /// Layout 9 is above the current 8, so this game can't read the records and sync must stay off
    /// even though the player chose the cloud save.
    /// </summary>
    [Fact]
    public void Cloud_save_with_a_newer_layout_is_not_taken()
    {
        new Device(this, "a").Activate();
        var metadata = JObject.Parse(cloud.Objects["storage_sync_metadata"]);
        metadata["data_version"] = 9;
        cloud.Objects["storage_sync_metadata"] = $"{metadata}";
        var device = new Device(this, "b", new DataVersionParameter("data_version", current: 8));
        device.Activate(new CloudSyncSelectedParameter());
        Assert.False(device.Service.IsSyncActive);
    }

    [Fact]
    public void Progress_of_a_newer_version_requires_an_update()
    {
        new Device(this, "a").Activate();
        var version = Version.Parse(Halvor.runtimeInfo.version);
        Assert.True(version > new Version(1, 0, 0));
        // Raises the minor number, so that for example 2.3.4 becomes 2.4.0. The replacement below
        // works only because the metadata contains the running version as text.
        var newer = $"{version.Major}.{version.Minor + 1}.0";
        cloud.Objects["storage_sync_metadata"] = cloud.Objects["storage_sync_metadata"].Replace($"{version}", newer);
        var device = new Device(this, "b");
        var required = "";
        device.Service.NeedAppUpdate += text => required = text;
        device.Activate(new CloudSyncSelectedParameter());
        Assert.Equal((newer, false), (required, device.Service.IsSyncActive));
    }

    /// <summary>Returns a device whose game was left open, before the player has gone on at another one.</summary>
    private Device LeaveForAnotherDevice()
    {
        // The first device uploads level 2 and is marked as away. The second takes over that save
        // and uploads level 7, which the returned device has not seen yet.
        var device = new Device(this, "a");
        device.Play(level: 2);
        device.Activate();
        host.Run(() => device.Service.SetPlayerAway(true));
        var other = new Device(this, "b");
        other.Activate(new CloudSyncSelectedParameter());
        other.Play(level: 7);
        other.SaveToCloud();
        return device;
    }

    /// <summary>Returns before the cloud save arrives.</summary>
    private Task StartContinuing(Device device)
    {
        // Steps the host by hand until two requests are counted, and relies on the activation
        // sending that many. The caller gets the pending task and can interfere before it waits
        // for the end.
        var requests = cloud.Requests;
        var activation = device.Service.ActivateSync(new ForceSyncActivationParameter(), new ContinueCloudSaveParameter());
        while (cloud.Requests < requests + 2) host.Step();
        return activation;
    }

    /// <summary>A running game with its own preferences. Creating it again restarts the game.</summary>
    private sealed class Device
    {
        private readonly Host host;
        /// <summary>
        /// The repository and the service get the same chunks, so what Play saves through the
        /// repository is what the service stores and uploads.
        /// </summary>
        private readonly ChunkStorageData[] chunks = [new("user_data"), new("quests_data")];
        private readonly StorageRepository root;

        public Device(CloudSyncTests test, string name, params IParameter[] parameters)
        {
            host = test.host;
            root = new StorageRepository(chunks);
            Service = new StorageService(chunks);
            // Subscribed before Initialize, so no question is missed. The handler only counts. An
            // answer has to come from a later Activate call.
            Service.NeedUserChose += (_, _) => Questions++;
            host.Run(() => Service.Initialize(new LocalFirstStorageSyncStrategy(),
                [new LocalStorageProviderParameter(new LocalStorageProvider($"{name}.")),
                    new CloudProviderStorageParameter(new CloudProvider(test.cloud)), .. parameters]));
        }

        public StorageService Service { get; }
        public int Questions { get; private set; }
        /// <summary>
        /// Read anew on each access from the device's own records, never from the cloud. Missing or
        /// damaged values give 0.
        /// </summary>
        public (int Level, int Quests) Progress => (Load("user_data"), Load("quests_data"));

        /// <summary>
        /// An argument left at null keeps that record untouched, so a test can change one of the
        /// two alone. Nothing is forced to the cloud here.
        /// </summary>
        public void Play(int? level = null, int? quests = null)
        {
            if (level != null) root.Inner("user_data").Build().Save("value", level);
            if (quests != null) root.Inner("quests_data").Build().Save("value", quests);
        }

        /// <summary>
        /// Waits for the save to end. A failed upload doesn't throw, so tests look at SyncState.
        /// </summary>
        public void SaveToCloud() => host.Run(Service.Save);

        /// <summary>
        /// An activation can end while an upload is still running, so this also waits until the
        /// state leaves Syncing. If the activation throws, the exception reaches the test and the
        /// second wait is skipped.
        /// </summary>
        public void Activate(params IParameter[] parameters)
        {
            host.Run(() => Service.ActivateSync(parameters));
            host.Run(() => Frames.Until(() => Service.SyncState != StorageSyncState.Syncing));
        }

        private int Load(string chunk) => root.Inner(chunk).Build().Load<int>("value");
    }
}
