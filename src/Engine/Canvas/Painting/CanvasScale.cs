using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

internal static class CanvasScale
{
    extension(SKCanvas canvas)
    {
        /// How large a unit is drawn at the moment.
        public float PixelsPerUnit
        {
            get
            {
                var matrix = canvas.TotalMatrix;
                return new Vector2(matrix.ScaleX, matrix.SkewY).Length();
            }
        }
    }
}
