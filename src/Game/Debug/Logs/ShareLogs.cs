using Skirmish.Engine.Device;

namespace Skirmish.Debug.Logs;

/// <summary>Offers a log file to the player's other programs.</summary>
public interface IShareLogs
{
    void Share(string logsFilePath);
}

/// <summary>Opens the file's folder.</summary>
public sealed class FolderShareLogs : IShareLogs
{
    public void Share(string logsFilePath) => Host.Current.DeviceInfo.Open(Path.GetDirectoryName(logsFilePath)!);
}

/// <summary>Opens the share sheet of Android.</summary>
public sealed class AndroidShareLogs(IPhoneCalls phone) : IShareLogs
{
    public void Share(string logsFilePath) =>
        phone.CallStatic("tarn.sharing.Share", "shareFile", phone.CurrentActivity, logsFilePath);
}

/// <summary>Opens the share sheet of iOS.</summary>
public sealed class IOSShareLogs(IPhoneCalls phone) : IShareLogs
{
    public void Share(string logsFilePath) => phone.CallStatic("", "shareFile", logsFilePath);
}
