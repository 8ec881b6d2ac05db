/*
 * Follows the last point of the line above it after the updates, taking the line's end colour; an
 * empty line changes nothing.
 */
namespace Skirmish.Templates.Battle;

/// Rounds off the line that it belongs to.
public sealed class Tip : Component
{
    private WorldLine line = null!;
    private WorldImage image = null!;

    protected override void Created() => (line, image) = (Object.FindAbove<WorldLine>()!, Get<WorldImage>()!);

    protected override void Late()
    {
        if (line.Points is [.., var end]) (Transform.Position, image.Color) = (end, line.Colors.At(1));
    }
}
