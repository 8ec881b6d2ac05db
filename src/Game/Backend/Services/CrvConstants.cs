namespace Skirmish.Backend.Services;

public static class CrvConstants
{
    /// <summary>The start of Unix time, from which the server counts.</summary>
    public static DateTime Epoch => DateTime.UnixEpoch;
}
