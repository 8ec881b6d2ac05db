namespace Skirmish.Battle.Map.Views.Tiles;

/// Has room for small things.
public interface IPropsPlaceable
{
    /// The same seed puts them on the same places; those that find none stay where they are.
    void PlaceProps(IReadOnlyList<Transform> props, int seed);
}
