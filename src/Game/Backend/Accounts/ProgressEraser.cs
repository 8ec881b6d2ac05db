using Skirmish.Engine.Device;

namespace Skirmish.Backend.Accounts;

/// <summary>Deletes everything that this computer stores for the player, and quits.</summary>
public sealed class ProgressEraser(SecureStore secrets)
{
    public void EraseAndQuit()
    {
        // Changes are ignored afterwards, so no service writes its state back on quit.
        Host.Current.Preferences.DeleteAll();
        secrets.Clear();
        Host.Current.Quit();
    }
}
