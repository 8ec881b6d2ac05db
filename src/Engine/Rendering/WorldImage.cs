using Skirmish.Engine.Canvas.Painting;

namespace Skirmish.Engine.Rendering;

/// A sprite that stands in the world, 1 high until it is scaled. It reads correctly from behind, where -z is.
public sealed class WorldImage : WorldEffect
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// Turns to whoever looks at it.
    public bool FacesCamera { get; set; }

    /// How much of it is to be seen, from 0 to 1.
    public float FillAmount { get; set; } = 1;
    public Filling Filling { get; set; }

    internal override void Draw(EffectList into, in Eye eye)
    {
        if (Sprite == null || FillAmount <= 0 || Color.A <= 0) return;
        into.Begin(Host.Current.Display.Part<SpriteStore>().TextureOf(Sprite), IsOnTop);
        var (right, up) = (eye.Right, eye.Up);
        if (!FacesCamera) (right, up) = (Vector3.Transform(-Vector3.UnitX, Transform.Rotation), Transform.Up);
        var half = Transform.Scale / 2;
        var width = Sprite.Size.Y > 0 ? Sprite.Size.X / Sprite.Size.Y : 1;
        into.Add(Transform.Position, right * (half.X * width), up * half.Y, Color, EffectShape.Picture,
            new Vector2(FillAmount, (float)Filling));
    }
}
