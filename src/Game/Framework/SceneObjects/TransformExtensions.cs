/*
 * Changes transforms through short calls that read a whole vector, alter some components and write
 * it back. Plain names such as SetX work on the world position, names with Local work relative to
 * the parent, and scale is local throughout. Set replaces a value, while Translate, Offset and
 * Flip start from the present one. The child helpers go through the transform's Object, which
 * holds the hierarchy.
 */
using Skirmish.Framework.Values;

namespace Skirmish.Framework.SceneObjects;

/// <summary>Per-axis position, rotation and scale setters, and helpers for child objects.</summary>
public static class TransformExtensions
{
    public static void SetActive(this Transform t, bool isActive) => t.Object.SetActive(isActive);

    /// <summary>
    /// Covers the object and its descendants at the time of the call; objects attached later keep
    /// their own layer.
    /// </summary>
    public static void SetHierarchyLayer(this Transform t, int layer)
    {
        foreach (var sceneObject in t.Object.SelfAndDescendants()) sceneObject.Layer = layer;
    }

    /// <summary>Enumerates the live child list by index, so it may be modified during enumeration.</summary>
    public static IEnumerable<Transform> GetChildren(this Transform t)
    {
        // Count is read anew at each step, so appended children are visited too. Removing the
        // current child skips its successor: without A, the list A, B, C has B at index 0 while i
        // moves on to 1, which is C.
        for (var i = 0; i < t.Object.Children.Count; i++) yield return t.Object.Children[i].Transform;
    }

    /// <summary>
    /// A null transform counts as 0. Each child is judged by its own flag, and grandchildren are
    /// not counted.
    /// </summary>
    public static int CountActiveChildren(this Transform? t) => t?.Object.Children.Count(child => child.IsActiveSelf) ?? 0;

    public static SceneObject CreateChild(this Transform t, string name)
    {
        // The layer is taken over from the parent here, once; a later change of the parent's layer
        // needs SetHierarchyLayer to reach the child.
        var child = new SceneObject(name) { Layer = t.Object.Layer };
        child.SetParent(t.Object, keepWorld: false);
        return child;
    }

    public static void DestroyChildren(this Transform t) => t.Clear();

    /// <summary>Destroys all children in reverse order.</summary>
    public static void Clear(this Transform t, bool isImmediate = false)
    {
        // The array is a snapshot, so the loop does not depend on the live list while children
        // leave it.
        foreach (var child in t.Object.Children.Reverse().ToArray())
        {
            if (isImmediate) child.DestroyNow();
            else child.Destroy();
        }
    }

    /// <summary>Shuffles the children's sibling order and world positions.</summary>
    public static void ShuffleChild(this Transform parentTransform)
    {
        // Both arrays are filled before anything moves, since setting SiblingIndex reorders the
        // live list and setting Position overwrites the old places.
        var children = parentTransform.GetChildren().ToArray();
        var positions = children.Select(child => child.Position).ToArray();
        children.ShuffleUnsafe(_ => true);
        // The set of occupied places stays the same; only their holders change. If A, B, C stand
        // at x = 0, 1, 2 and the shuffle gives C, A, B, then C gets index 0 and x = 0, A gets 1
        // and B gets 2. Going upwards leaves the indices already assigned undisturbed.
        for (var i = 0; i < children.Length; i++)
        {
            children[i].Object.SiblingIndex = i;
            children[i].Position = positions[i];
        }
    }

    /// <summary>
    /// Copies values relative to the parent, so the two objects coincide in the world only if their
    /// parents' transforms match.
    /// </summary>
    public static void CopyLocal(this Transform t, Transform from) =>
        (t.LocalPosition, t.LocalRotation, t.LocalScale) = (from.LocalPosition, from.LocalRotation, from.LocalScale);

    /// <summary>
    /// The local values stay, so the object jumps in the world if the new parent is placed
    /// differently.
    /// </summary>
    public static void SetParentMaintainLocal(this Transform t, Transform? parent) =>
        t.Object.SetParent(parent?.Object, keepWorld: false);

    /// <summary>
    /// The vector is a value, so a changed component takes effect only when the whole position is
    /// assigned back.
    /// </summary>
    public static void SetX(this Transform t, float x) => t.Position = t.Position.SetX(x);
    public static void SetY(this Transform t, float y) => t.Position = t.Position.SetY(y);
    public static void SetZ(this Transform t, float z) => t.Position = t.Position.SetZ(z);
    public static void SetXY(this Transform t, float x, float y) => t.Position = t.Position.SetXY(x, y);
    public static void SetXZ(this Transform t, float x, float z) => t.Position = t.Position.SetXZ(x, z);
    /// <summary>
    /// Height is kept: at (1, 2, 3), the argument (7, 8, 9) leads to (7, 2, 9).
    /// </summary>
    public static void SetXZ(this Transform t, Vector3 position) => t.SetXZ(position.X, position.Z);
    public static void SetYZ(this Transform t, float y, float z) => t.Position = t.Position.SetYZ(y, z);
    public static void SetXYZ(this Transform t, float x, float y, float z) => t.Position = new Vector3(x, y, z);
    public static void SetPosition(this Transform t, Vector3 position) => t.Position = position;
    public static void ResetPosition(this Transform t) => t.Position = Vector3.Zero;

    /// <summary>
    /// The single-axis and two-axis forms pass 0 for the other axes and end in TranslateXYZ.
    /// </summary>
    public static void TranslateX(this Transform t, float x) => t.TranslateXYZ(x, 0, 0);
    public static void TranslateY(this Transform t, float y) => t.TranslateXYZ(0, y, 0);
    public static void TranslateZ(this Transform t, float z) => t.TranslateXYZ(0, 0, z);
    public static void TranslateXY(this Transform t, float x, float y) => t.TranslateXYZ(x, y, 0);
    public static void TranslateXZ(this Transform t, float x, float z) => t.TranslateXYZ(x, 0, z);
    public static void TranslateYZ(this Transform t, float y, float z) => t.TranslateXYZ(0, y, z);
    /// <summary>
    /// Adds along the world axes, so the object's own rotation does not affect the direction.
    /// </summary>
    public static void TranslateXYZ(this Transform t, float x, float y, float z) => t.Position += new Vector3(x, y, z);

    /// <summary>
    /// The Offset methods behave exactly like the Translate methods of the same axes.
    /// </summary>
    public static void OffsetX(this Transform t, float x) => t.TranslateX(x);
    public static void OffsetY(this Transform t, float y) => t.TranslateY(y);
    public static void OffsetZ(this Transform t, float z) => t.TranslateZ(z);
    public static void OffsetXY(this Transform t, float x, float y) => t.TranslateXY(x, y);
    public static void OffsetXZ(this Transform t, float x, float z) => t.TranslateXZ(x, z);
    public static void OffsetYZ(this Transform t, float y, float z) => t.TranslateYZ(y, z);

    /// <summary>
    /// The limits are world coordinates and do not shift with the parent.
    /// </summary>
    public static void ClampX(this Transform t, float min, float max) => t.Position = t.Position.ClampX(min, max);
    public static void ClampY(this Transform t, float min, float max) => t.Position = t.Position.ClampY(min, max);
    public static void SnapPosition(this Transform t, float snapValue) => t.Position = t.Position.SnapValue(snapValue);

    /// <summary>
    /// Under an unrotated, unscaled parent at x = 10, SetLocalX(2) puts the object at world x = 12,
    /// whereas SetX(2) puts it at 2.
    /// </summary>
    public static void SetLocalX(this Transform t, float x) => t.LocalPosition = t.LocalPosition.SetX(x);
    public static void SetLocalY(this Transform t, float y) => t.LocalPosition = t.LocalPosition.SetY(y);
    public static void SetLocalZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition.SetZ(z);
    public static void SetLocalXY(this Transform t, float x, float y) => t.LocalPosition = t.LocalPosition.SetXY(x, y);
    public static void SetLocalXZ(this Transform t, float x, float z) => t.LocalPosition = t.LocalPosition.SetXZ(x, z);
    public static void SetLocalYZ(this Transform t, float y, float z) => t.LocalPosition = t.LocalPosition.SetYZ(y, z);
    public static void SetLocalXYZ(this Transform t, float x, float y, float z) => t.LocalPosition = new Vector3(x, y, z);
    public static void SetLocalPosition(this Transform t, Vector3 position) => t.LocalPosition = position;
    public static void ResetLocalPosition(this Transform t) => t.LocalPosition = Vector3.Zero;

    /// <summary>
    /// Overwrites the sign as well, so a positive value undoes an earlier flip on that axis.
    /// </summary>
    public static void SetScaleX(this Transform t, float x) => t.LocalScale = t.LocalScale.SetX(x);
    public static void SetScaleY(this Transform t, float y) => t.LocalScale = t.LocalScale.SetY(y);
    public static void SetScaleZ(this Transform t, float z) => t.LocalScale = t.LocalScale.SetZ(z);
    public static void SetScaleXY(this Transform t, float x, float y) => t.LocalScale = t.LocalScale.SetXY(x, y);
    public static void SetScaleXZ(this Transform t, float x, float z) => t.LocalScale = t.LocalScale.SetXZ(x, z);
    public static void SetScaleYZ(this Transform t, float y, float z) => t.LocalScale = t.LocalScale.SetYZ(y, z);
    public static void SetScaleXYZ(this Transform t, float x, float y, float z) => t.LocalScale = new Vector3(x, y, z);
    public static void ResetScale(this Transform t) => t.LocalScale = Vector3.One;

    /// <summary>
    /// Each call negates the present scale, so a second call restores it: (2, 3, 1) becomes (-2, 3,
    /// 1) and then (2, 3, 1) again.
    /// </summary>
    public static void FlipX(this Transform t) => t.LocalScale *= new Vector3(-1, 1, 1);
    public static void FlipY(this Transform t) => t.LocalScale *= new Vector3(1, -1, 1);
    public static void FlipZ(this Transform t) => t.LocalScale *= new Vector3(1, 1, -1);
    public static void FlipXY(this Transform t) => t.LocalScale *= new Vector3(-1, -1, 1);
    public static void FlipXZ(this Transform t) => t.LocalScale *= new Vector3(-1, 1, -1);
    public static void FlipYZ(this Transform t) => t.LocalScale *= new Vector3(1, -1, -1);
    public static void FlipXYZ(this Transform t) => t.LocalScale = -t.LocalScale;
    /// <summary>
    /// Removes flips on all axes and keeps the sizes, as in (-2, 3, -1) to (2, 3, 1). Repeating it
    /// changes nothing.
    /// </summary>
    public static void FlipPositive(this Transform t) => t.LocalScale = Vector3.Abs(t.LocalScale);

    public static void RotateAroundX(this Transform t, float angle) => t.Rotate(Vector3.UnitX, angle);
    public static void RotateAroundY(this Transform t, float angle) => t.Rotate(Vector3.UnitY, angle);
    public static void RotateAroundZ(this Transform t, float angle) => t.Rotate(Vector3.UnitZ, angle);
    /// <summary>
    /// Unlike SetX, this zeroes the other two angles: SetRotationY(90) turns (10, 20, 30) into (0,
    /// 90, 0).
    /// </summary>
    public static void SetRotationX(this Transform t, float angle) => t.EulerAngles = new Vector3(angle, 0, 0);
    public static void SetRotationY(this Transform t, float angle) => t.EulerAngles = new Vector3(0, angle, 0);
    public static void SetRotationZ(this Transform t, float angle) => t.EulerAngles = new Vector3(0, 0, angle);
    public static void SetLocalRotationX(this Transform t, float angle) => t.LocalEulerAngles = new Vector3(angle, 0, 0);
    public static void SetLocalRotationY(this Transform t, float angle) => t.LocalEulerAngles = new Vector3(0, angle, 0);
    public static void SetLocalRotationZ(this Transform t, float angle) => t.LocalEulerAngles = new Vector3(0, 0, angle);
    /// <summary>
    /// Clears the world rotation, so under a rotated parent the local rotation does not become
    /// identity.
    /// </summary>
    public static void ResetRotation(this Transform t) => t.Rotation = Quaternion.Identity;
    public static void ResetLocalRotation(this Transform t) => t.LocalRotation = Quaternion.Identity;

    /// <summary>
    /// Puts the object exactly onto its parent, with the parent's rotation and scale.
    /// </summary>
    public static void ResetLocal(this Transform t)
    {
        t.ResetLocalRotation();
        t.ResetLocalPosition();
        t.ResetScale();
    }

    /// <summary>
    /// Rotation and position are reset in the world but scale locally, so a parent's scale still
    /// shows. With a parent at (5, 0, 0), the object lands on the world origin, whereas ResetLocal
    /// would leave it at the parent.
    /// </summary>
    public static void Reset(this Transform t)
    {
        t.ResetRotation();
        t.ResetPosition();
        t.ResetScale();
    }

    /// <summary>
    /// The RectTransform methods change AnchoredPosition instead of the world position and leave
    /// the other component alone.
    /// </summary>
    public static void SetPositionX(this RectTransform t, float x) => t.AnchoredPosition = t.AnchoredPosition.SetX(x);
    public static void SetPositionY(this RectTransform t, float y) => t.AnchoredPosition = t.AnchoredPosition.SetY(y);
    public static void OffsetPositionX(this RectTransform t, float x) => t.AnchoredPosition += new Vector2(x, 0);
    public static void OffsetPositionY(this RectTransform t, float y) => t.AnchoredPosition += new Vector2(0, y);
}
