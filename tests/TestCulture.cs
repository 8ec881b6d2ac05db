using System.Globalization;
using System.Runtime.CompilerServices;

namespace Skirmish.Tests;

/// <summary>
/// Tests write and compare texts such as "0.5" and "-4", which other languages write differently. A test of another language sets
/// <see cref="CultureInfo.CurrentCulture"/> itself.
/// </summary>
internal static class TestCulture
{
    [ModuleInitializer]
    internal static void UseInvariant() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
