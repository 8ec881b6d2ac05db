using SkiaSharp;

namespace Skirmish.Engine.Canvas.Painting;

internal static class CanvasScale
{
    extension(SKCanvas canvas)
    {
        /// <summary>The scale of the current matrix along x.</summary>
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
