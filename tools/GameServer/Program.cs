/*
 * Starts the server from the command line and runs it until the process is asked to stop. Main
 * checks the arguments and turns the outcome into an exit code: 0 after a normal stop, 1 if the
 * port is in use, 2 for wrong arguments. Run owns the server and disposes it.
 */
using Microsoft.AspNetCore.Connections;

namespace Skirmish.GameServer;

internal static class Program
{
    private const string KeyVariable = "SKIRMISH_SERVER_KEY";

    private static async Task<int> Main(string[] arguments)
    {
        // One or two arguments are accepted. Parsing as ushort refuses ports below 0 or above
        // 65535.
        if (arguments is not [var stateFile, .. var rest] || rest.Length > 1
            || !ushort.TryParse(rest.FirstOrDefault("7350"), out var port))
        {
            Console.Error.WriteLine($"Usage: {typeof(Program).Namespace} STATE-FILE [PORT]\n\n"
                + $"{KeyVariable} sets the key that games must use. Without it, the server creates one.");
            return 2;
        }
        try { await Run(stateFile, port); }
        catch (IOException error) when (error.InnerException is AddressInUseException)
        {
            Console.Error.WriteLine($"Port {port} is in use.");
            return 1;
        }
        return 0;
    }

    private static async Task Run(string stateFile, int port)
    {
        using var server = new LocalGameServer(new ServerOptions
        {
            StateFile = stateFile,
            Port = port,
            ServerKey = Environment.GetEnvironmentVariable(KeyVariable),
        });
        Console.WriteLine($"The game server runs at {server.Address}. To play on it:\n\n"
            + $"  export {KeyVariable}={server.Key}\n  dotnet run --project src/Game -- --server {server.Address}");
        await server.Completion;
    }
}
