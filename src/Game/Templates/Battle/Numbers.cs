using Skirmish.Engine.Canvas;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Battle;

public static class Numbers
{
    /// How strong a building is, on its owner's colour.
    public static Control PowerPlate(Color owner, int power)
    {
        // White would be lost on the light grey of nobody.
        var color = owner == Palette.Neutral ? Palette.Steel : owner;
        return Panel(
            new Plate(color.Times(0.9f), color.Times(0.66f)) { Radius = 18, Edge = 0.4f, Shadow = 0.35f }, Middle().Sized(78, 54),
            Text(Count with { Size = 40 }, Whole(4), $"{power}"));
    }
}
