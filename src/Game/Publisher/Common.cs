using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// The machine's memory in megabytes, and where to get help.
public sealed class Common
{
    public int GetTotalMemory() => Halvor.GetTotalMemory();
    public int GetFreeMemory() => Halvor.GetFreeMemory();
    public void OpenSupportPage() => Halvor.OpenSupportPage();
}
