/*
 * Drives the AI score logger through its states in one practice battle: switched off, switched on
 * without building numbers, and switched on with them. The log texts and the number of signs in
 * the scene are compared at the end, after the debugger has been disposed.
 */
using Skirmish.Battle.Ai;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Playtest;

namespace Skirmish.Game.Tests.Battle.Ai;

public sealed class AiDebuggerTests
{
    [Fact]
    public void Scores_are_logged_by_building_number_and_the_labels_are_removed()
    {
        using var game = new GameSession(Program.PracticeOptions("first_battle"));
        var map = game.Find<MapBehaviour>()!;
        var log = new List<string>();
        var signCount = game.Host.Scenes.FindAll<Sign>().Count;
        var debugger = new AiHandlerDebugger(map, DataServiceFactory.DebugRepository);
        game.Host.Log.Written += entry => log.Add(entry.Text);

        // Must add nothing, because the debug flag is still off; that is why three calls yield two
        // tables.
        LogScore();
        DataServiceFactory.DebugRepository.IsAiHandlerDebugEnabled = true;
        LogScore();
        debugger.AddDebugNumbersToReachable();
        LogScore();
        debugger.Dispose();

        // Before numbering, the building shows as "?". The key at index 1 then gets 2, since the
        // numbers start at one.
        Assert.Equal([Table("?"), Table("2")], log);
        Assert.Equal(signCount, game.Host.Scenes.FindAll<Sign>().Count);

        void LogScore() => debugger.LogScoreParametersLog("Scores", [1.5f], [("power", [20])], [map.Buildings.Keys.ElementAt(1)]);

        static string Table(string number) =>
            $"Scores\nBuilding number: {number}       | power - 20 |           | result - 1.5 | \n";
    }
}
