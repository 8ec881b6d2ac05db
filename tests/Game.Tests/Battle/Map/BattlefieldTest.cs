using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Flow;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

/// <summary>Base for tests that open a level from a text drawing and simulate pointer input on it.</summary>
public abstract class BattlefieldTest : GameTest
{
    private protected LevelBehaviour Level { get; set; } = null!;

    private protected MapBehaviour Map => Level.Map;

    /// <summary>By default the enemies have no AI.</summary>
    private protected void OpenLevel(string drawing, string biome = "meadow", SingleLevelSetup? setup = null)
    {
        setup ??= new SingleLevelSetup { Ai = null };
        Level = Host.Run(() => SingleLevel.Open(new LevelDrawing("test", drawing).ToLevel(), biome, setup: setup));
        Host.Step();
    }

    /// <summary>Buildings are indexed in the drawing's reading order.</summary>
    private protected Building Building(int index) => Map.Buildings.Values.ElementAt(index);

    private protected static Vector2 ToScreen(Vector3 worldPosition)
    {
        var pixels = Camera.Main!.WorldToScreen(worldPosition);
        return new Vector2(pixels.X, pixels.Y);
    }

    private protected void Press(Vector3 worldPosition)
    {
        Host.Pointers.Press(0, ToScreen(worldPosition));
        Host.Step();
    }

    private protected void Move(Vector3 worldPosition)
    {
        Host.Pointers.Move(0, ToScreen(worldPosition));
        Host.Step();
    }

    private protected void Release()
    {
        Host.Pointers.Release(0);
        Host.Step();
    }
}
