/*
 * Draws the sprite as one quad, spanned by the camera's axes or by the object's own rotation.
 */
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Rendering.Effects;

/// <summary>A sprite in world space, one unit high before scaling. Its front is the -z side.</summary>
public sealed class WorldImage : WorldEffect
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    public bool FacesCamera { get; set; }

    internal override void Draw(EffectList effects, in CameraView view)
    {
        if (Sprite == null || Color.A <= 0) return;
        effects.Begin(Host.Current.Display.GetResource<SpriteTextureCache>().GetTexture(Sprite), IsOnTop);
        var (right, up) = (view.Right, view.Up);
        // Seen from the -z side with y up, right is -x; using +x would mirror the sprite.
        if (!FacesCamera) (right, up) = (Vector3.Transform(-Vector3.UnitX, Transform.Rotation), Transform.Up);
        var halfSize = Transform.Scale / 2;
        // Width follows from the height: a sprite of 200 by 100 is two units wide. A zero height
        // counts as square.
        var aspect = Sprite.Size.Y > 0 ? Sprite.Size.X / Sprite.Size.Y : 1;
        effects.Add(Transform.Position, right * (halfSize.X * aspect), up * halfSize.Y, Byte4.Pack(Color), EffectShape.Picture);
    }
}
