/*
 * Sends the requests of GameServerClient to a server whose own handler is not run, as Intercept
 * does not invoke answer: it adds method, path, query and body as one line to EventLog and writes
 * back whatever reply holds at that moment. A derived test sets reply, makes a call and compares
 * the log.
 */
using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Nakama;

namespace Skirmish.Game.Tests.Backend;

/// <summary>Base class of tests whose server logs the requests and answers all of them with the same text.</summary>
public abstract class ServiceCallTest : AccountTest
{
    private protected static readonly NakamaSession session = new(
        "x.eyJleHAiOjg2NDAwLCJ1aWQiOiJ1MSIsInVzbiI6ImFubmEifQ.y", null, created: false);

    private protected readonly GameServerClient client;
    private protected string reply = "{}";

    private protected ServiceCallTest() => client = Start().Client!;

    private protected override async Task Intercept(HttpContext context, Func<Task> answer)
    {
        var request = context.Request;
        var body = await new StreamReader(request.Body).ReadToEndAsync();
        var path = request.Path.Value!.Replace("/api/duskfall/v1/", "");
        EventLog.Add($"{request.Method} {path}{request.QueryString} {body}".Trim());
        await context.Response.WriteAsync(reply);
    }
}
