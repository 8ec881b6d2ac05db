namespace Skirmish.Engine.Rendering;

public static class ModelExtensions
{
    /// <summary>Assigns one look to all models in the tree, including inactive ones.</summary>
    public static void SetLook(this SceneObject tree, Look look)
    {
        foreach (var model in tree.FindAllInChildren<Model>(includeInactive: true)) model.Look = look;
    }
}
