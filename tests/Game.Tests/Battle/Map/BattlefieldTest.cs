using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Levels;

namespace Skirmish.Game.Tests.Battle.Map;

/// A level from a drawing, and a finger that points at it.
public abstract class BattlefieldTest : GameTest
{
    private protected LevelBehaviour Level { get; private set; } = null!;

    private protected MapBehaviour Map => Level.Map;

    private protected void Open(string drawing, string biome = "meadow")
    {
        Level = Host.Run(() => SingleLevel.Open(new Drawing("test", drawing).ToLevel(), biome));
        Host.Step();
    }

    /// In the order in which they are drawn.
    private protected Building Building(int number) => Map.Buildings.Values.ElementAt(number);

    private protected static Vector2 PixelsOf(Vector3 place)
    {
        var pixels = Camera.Main!.ToScreen(place);
        return new Vector2(pixels.X, pixels.Y);
    }

    private protected void Press(Vector3 place)
    {
        Host.Pointers.Press(0, PixelsOf(place));
        Host.Step();
    }

    private protected void Move(Vector3 place)
    {
        Host.Pointers.Move(0, PixelsOf(place));
        Host.Step();
    }

    private protected void Release()
    {
        Host.Pointers.Release(0);
        Host.Step();
    }
}
