using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// <summary>Device memory in megabytes, and the support page.</summary>
public sealed class Common
{
    public int GetTotalMemory() => Halvor.GetTotalMemory();
    public int GetFreeMemory() => Halvor.GetFreeMemory();
    public void OpenSupportPage() => Halvor.OpenSupportPage("");
}
