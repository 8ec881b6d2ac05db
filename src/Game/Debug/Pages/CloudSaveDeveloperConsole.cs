using System.Globalization;
using Newtonsoft.Json;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;
using Skirmish.Framework.Messages;
using Skirmish.Storage;

namespace Skirmish.Debug.Pages;

/// <summary>The state of the cloud save, and ways to start over with this computer or with the account.</summary>
public sealed class CloudSaveDeveloperConsole(
    ICloudSaveService cloudSave, IStorageService storage, IEnumerable<IStorageData> chunks, IRemoteServices remoteServices,
    IEnumerable<JsonConverter> converters, IRemoteServicesStorage logins, ProgressEraser eraser) : IDeveloperConsole
{
    private const string Name = "RemoteServices - CloudSave";

    private Task running = Task.CompletedTask;

    public void Build()
    {
        DebugConsole.AddLabel("", () => $"Status: Initialized = {storage.IsInitialized.AsColoredResult()}; "
            + $"Active = {storage.IsSyncActive.AsColoredResult()}; Activating = {storage.IsSyncActivating}").SetGroup(Name);
        DebugConsole.AddButton("Reset and Quite", () => Run(() => QuitAfter(Reset, eraser.EraseAndQuit))).SetGroup(Name);
        AddAccountButton("Unlink Device", "Quite", () => QuitAfter(UnlinkDevice, Quit));
        AddAccountButton("Unlink Device", "Reset and Quite", () => QuitAfter(UnlinkDevice, eraser.EraseAndQuit));
        AddAccountButton("Delete Account", "Quite", () => QuitAfter(DeleteAccount, Quit));
        AddAccountButton("Delete Account", "Reset and Quite", () => QuitAfter(DeleteAccount, eraser.EraseAndQuit));
        DebugConsole.AddButton($"{"Calculate".AsBold()}\nStorage Size", LogStorageSize).SetGroup(Name);
        DebugConsole.GetGroup(Name)!.SetActiveExpand(false);
    }

    private static void Quit() => Host.Current.Quit();

    // Red while there is no account to act on.
    private void AddAccountButton(string action, string result, Func<Task> click)
    {
        var text = $"{action.AsBold()}\n{result}";
        DebugConsole.AddButton(
            () => remoteServices is { IsInitialized: true, IsLoggedIn: true } ? text : text.AsColored("red"), () => Run(click))
            .SetGroup(Name);
    }

    // A second press while an action runs is ignored.
    private void Run(Func<Task> action)
    {
        if (!running.IsCompleted) return;
        running = action();
        running.Forget();
    }

    // If the server refuses, the game goes on and nothing is deleted here.
    private static async Task QuitAfter(Func<Task> action, Action quit)
    {
        try { await action(); }
        catch (Exception error) when (error is CrvException or ApiResponseException or HttpRequestException)
        {
            ExceptionMessageView.Message(error.Message);
            return;
        }
        quit();
    }

    private async Task Reset()
    {
        // Without a session, the cloud save would be skipped silently.
        if (remoteServices is { IsInitialized: true, CurrentAccountId.Length: > 0 }) await remoteServices.GetRequiredSession();
        await storage.DeactivateSync();
        await storage.SaveAll();
        await cloudSave.Reset();
    }

    // The server refuses to unlink the last log-in of an account, so another one replaces it. Nobody keeps its secret.
    private async Task UnlinkDevice()
    {
        var session = await remoteServices.GetRequiredSession();
        await storage.DeactivateSync();
        await storage.SaveAll();
        await remoteServices.Client!.LinkDeviceAsync(session, $"{Guid.NewGuid()}__fake");
        await remoteServices.Client.UnlinkDeviceAsync(session, logins.GetOrCreateDeviceId());
        Host.Current.Log.Info("[Unlink Device] The device is unlinked.");
    }

    private async Task DeleteAccount() =>
        await remoteServices.Client!.DeleteAccountAsync(await remoteServices.GetRequiredSession());

    private void LogStorageSize()
    {
        var settings = new JsonSerializerSettings { Converters = [.. converters] };
        var bytes = chunks.Sum(chunk => JsonConvert.SerializeObject(chunk, settings).GetBytesCount());
        Host.Current.Log.Info(string.Create(CultureInfo.InvariantCulture, $"{"Data Size".AsBold()}: {bytes / 1024:F2} KB"));
    }
}
