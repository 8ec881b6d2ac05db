using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text;

namespace Skirmish.Engine.Device;

/// <summary>Stores one secret text for the current user of the operating system.</summary>
internal interface IKeyStore
{
    /// <summary>Empty if there is no text, and null if the store does not answer.</summary>
    string? Read();

    bool TryWrite(string text);
}

internal static partial class KeyStores
{
    // The system asks the user for it if the store is locked.
    private const double PasswordTimeoutSeconds = 120;

    /// <param name="folder">The folder of the profile that the text belongs to.</param>
    /// <param name="entry">Distinguishes several texts of one folder; empty for the first.</param>
    public static IKeyStore? Find(string folder, string entry)
    {
        var suffix = entry.Length == 0 ? "" : $".{entry}";
        return OperatingSystem.IsWindows() ? new DataProtection(Path.Combine(folder, $"secrets.protected{suffix}"))
            : OperatingSystem.IsMacOS() ? new Keychain(folder + suffix)
            : OperatingSystem.IsLinux() ? new SecretService(folder + suffix)
            : null;
    }

    /// <summary>The Secret Service of Linux desktops, such as the GNOME keyring.</summary>
    private sealed class SecretService(string name) : IKeyStore
    {
        public string? Read() =>
            Run("secret-tool", ["lookup", "application", "Skirmish", "folder", name], "", PasswordTimeoutSeconds);

        public bool TryWrite(string text) =>
            Run("secret-tool", ["store", "--label=Skirmish", "application", "Skirmish", "folder", name], text) != null;
    }

    private sealed class Keychain(string name) : IKeyStore
    {
        public string? Read()
        {
            var encoded = Run(
                "security", ["find-generic-password", "-s", "Skirmish", "-a", name, "-w"], "", PasswordTimeoutSeconds);
            return encoded == null ? null : Encoding.UTF8.GetString(Convert.FromBase64String(encoded.Trim()));
        }

        // The command goes through the input, because other users can see the arguments of a process.
        public bool TryWrite(string text)
        {
            var encoded = Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
            return Run("security", ["-i"], $"add-generic-password -U -s Skirmish -a \"{name}\" -w {encoded}\n") != null;
        }
    }

    /// <summary>Returns the output, which is empty if the tool finds nothing, or null if it fails.</summary>
    private static string? Run(string program, string[] arguments, string input, double timeoutSeconds = 5)
    {
        const int KeychainItemNotFound = 44;
        var start = new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var process = Process.Start(start)!;
            process.StandardInput.Write(input);
            process.StandardInput.Close();
            var (output, errors) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
            if (!process.WaitForExit(TimeSpan.FromSeconds(timeoutSeconds)))
            {
                process.Kill();
                return null;
            }
            return process.ExitCode is 0 or KeychainItemNotFound || errors.Result.Length == 0 ? output.Result : null;
        }
        catch (Exception error) when (error is Win32Exception or IOException) { return null; }
    }

    /// <summary>A file that Windows encrypts for the current user.</summary>
    [SupportedOSPlatform("windows")]
    private sealed partial class DataProtection(string file) : IKeyStore
    {
        private const int NoUserInterface = 1;

        public string? Read() =>
            !File.Exists(file) ? "" : Convert(File.ReadAllBytes(file), CryptUnprotectData) is { } bytes
                ? Encoding.UTF8.GetString(bytes) : null;

        public bool TryWrite(string text)
        {
            if (Convert(Encoding.UTF8.GetBytes(text), CryptProtectData) is not { } bytes) return false;
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes($"{file}.next", bytes);
            SafeFile.Move($"{file}.next", file);
            return true;
        }

        private static unsafe byte[]? Convert(byte[] bytes, Conversion convert)
        {
            fixed (byte* start = bytes)
            {
                var input = new Blob { Size = bytes.Length, Data = (nint)start };
                if (!convert(ref input, 0, 0, 0, 0, NoUserInterface, out var output)) return null;
                var result = new ReadOnlySpan<byte>((void*)output.Data, output.Size).ToArray();
                Marshal.FreeHGlobal(output.Data);
                return result;
            }
        }

        [LibraryImport("crypt32.dll")]
        [return: MarshalAs(UnmanagedType.Bool)]
        private static partial bool CryptProtectData(
            ref Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

        [LibraryImport("crypt32.dll")]
        [return: MarshalAs(UnmanagedType.Bool)]
        private static partial bool CryptUnprotectData(
            ref Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

        private delegate bool Conversion(
            ref Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

        private struct Blob
        {
            public int Size;
            public nint Data;
        }
    }
}
