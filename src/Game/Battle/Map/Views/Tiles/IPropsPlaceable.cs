namespace Skirmish.Battle.Map.Views.Tiles;

public interface IPropsPlaceable
{
    /// <summary>Moves the props to random slots chosen by the seed. Props beyond the number of slots are not moved.</summary>
    void PlaceProps(IReadOnlyList<Transform> props, int seed);
}
