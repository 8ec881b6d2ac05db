/*
 * Normalizes vectors, but returns zero for tiny lengths, where a division could give NaN or an
 * arbitrary direction.
 */
namespace Skirmish.AutoBattle.Simulation.Movement;

internal static class MovementVectors
{
    private const float SmallestLength = 1e-5f;

    public static Vector3 NormalizeOrZero(this Vector3 vector)
    {
        var length = vector.Length();
        return length > SmallestLength ? vector / length : Vector3.Zero;
    }
}
