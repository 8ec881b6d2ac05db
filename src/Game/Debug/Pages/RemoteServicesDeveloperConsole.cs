/*
 * Builds a console group that shows the device and platform log-ins side by side and offers
 * actions on them. Labels are given as functions that read the providers anew, so they follow a
 * log-in or a change of provider without a rebuild. The switches write to the cheats object and
 * save it, and unlinking goes through the platform provider before the local storage is touched.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;

namespace Skirmish.Debug.Pages;

/// <summary>The player's log-ins at the game server, and switches that make sessions fail.</summary>
public sealed class RemoteServicesDeveloperConsole(
    IRemoteServices remoteServices, IRemoteServicesStorage storage, IRemoteServicesCheats cheats) : IDeveloperConsole
{
    private const string Name = "RemoteServices - Auth";

    private static readonly string unknown = "unknown".AsColored("orange");

    private IRemoteServicesAuthProvider? Device => remoteServices.AuthProviderDevice;
    private IRemoteServicesAuthProvider? Platform => remoteServices.AuthProviderPlatform;

    public void Build()
    {
        AddSwitch("Always fail to refresh session",
            () => cheats.RefreshSessionThrow401, isOn => cheats.RefreshSessionThrow401 = isOn);
        AddSwitch("Session always invalid", () => cheats.SessionAlwaysInvalid, isOn => cheats.SessionAlwaysInvalid = isOn);
        AddLabel(DescribePlatform);
        AddLabel(() => $"{Describe(Device)}\n{Describe(Platform)}");
        // D stands for the device provider and P for the platform one; comparing the two account
        // ids shows whether both log-ins lead to the same account.
        AddLabel(() => string.Join('\n',
            $"{"Device id".AsBold()} = {GetId(Device) ?? unknown}",
            $"{"Platform id".AsBold()} = {GetId(Platform) ?? unknown}",
            $"{"(D) Account id".AsBold()} = {Device?.Session?.UserId ?? unknown}",
            $"{"(P) Account id".AsBold()} = {Platform?.Session?.UserId ?? unknown}"));
        AddCopyButton("Copy", "Platform id", () => GetId(Platform));
        AddCopyButton("Copy Device", "Account id", () => Device?.Session?.UserId);
        AddCopyButton("Copy Platform", "Account id", () => Platform?.Session?.UserId);

        var unlink = $"Unlink\n{"Platform id".AsBold()}";
        // Red is only a hint, as the button can still be pressed. The log-in is therefore checked
        // again at the click, and the provider found then is the one that is unlinked.
        DebugConsole.AddButton(() => Platform is { IsLoggedIn: true } ? unlink : unlink.AsColored("red"), () =>
        {
            if (Platform is { IsLoggedIn: true } platform) Unlink(platform).Forget();
        }).SetGroup(Name);

        // The initial state comes from calling the reader once; the reader itself is also handed
        // over. Each change is saved right after it is written.
        void AddSwitch(string label, Func<bool> read, Action<bool> write) => DebugConsole.AddToggle(label, read(), isOn =>
        {
            write(isOn);
            cheats.Save();
        }, read).SetGroup(Name).SetLayoutType(LayoutType.Line);
    }

    private static void AddLabel(Func<string> text) => DebugConsole.AddLabel("", text).SetGroup(Name);

    /// <summary>
    /// A missing id copies an empty text, which replaces what was on the clipboard.
    /// </summary>
    private static void AddCopyButton(string action, string name, Func<string?> read) =>
        DebugConsole.AddButton($"{action}\n{name.AsBold()}", () => Host.Current.Display.Clipboard = read() ?? "")
            .SetGroup(Name);

    private static string Describe(IRemoteServicesAuthProvider? provider) => provider == null
        ? "No provider selected".AsColored("orange").AsBold()
        : (provider.PlatformType == RemoteServicesPlatformType.Device ? "Device   " : "Platform").AsBold()
            + $" | Authenticated = {provider.IsLoggedIn.AsColoredResult()}"
            + $" | Identified = {provider.IsIdentified.AsColoredResult()}";

    /// <summary>
    /// An empty id counts as missing, so that the labels fall back to "unknown".
    /// </summary>
    private static string? GetId(IRemoteServicesAuthProvider? provider) =>
        provider?.UserId is { Length: > 0 } id ? id : null;

    private string DescribePlatform()
    {
        // Either provider may be null: its type then prints as nothing, and support and session
        // show as false.
        var current = remoteServices.CurrentAuthProvider;
        return $"Platform = {Platform?.PlatformType} | Support = {(Platform?.IsSupported == true).AsColoredResult()}"
            + $" | User Informed = {storage.IsUserInformed.AsColoredResult()}\n"
            + $"Current  = {current?.PlatformType} | Has Session = {(current?.Session != null).AsColoredResult()}";
    }

    private async Task Unlink(IRemoteServicesAuthProvider platform)
    {
        await platform.Unlink();
        // Runs only once the unlinking has succeeded. If it throws, the stored id stays and still
        // matches the log-in.
        storage.ClearPlatformUserId(platform.PlatformType);
    }
}
