namespace Skirmish.Templates.Battle;

/// <summary>The model tree of a vehicle or tower. Everything faces +z.</summary>
/// <param name="Root">Add this to the template.</param>
/// <param name="Turret">The part that turns towards a target.</param>
/// <param name="Muzzle">A child of the turret where shots start.</param>
public sealed record GunRig(Model Root, Model Turret, SceneObject Muzzle)
{
    public static GunRig Create(Model root, Model turret, Vector3 muzzlePosition)
    {
        var muzzle = new SceneObject("Muzzle");
        muzzle.SetParent(turret.Object, keepWorld: false);
        muzzle.Transform.LocalPosition = muzzlePosition;
        return new GunRig(root, turret, muzzle);
    }
}
