using Skirmish.Battle.Map.Views;

namespace Skirmish.Templates.Models;

public static class Shapes
{
    /// <summary>
    /// Creates a model from the mesh asset <c>Models/{name}</c>. Models that share a <see cref="Look"/> are tinted together.
    /// </summary>
    public static Model Shape(string name, Look? look = null)
    {
        var model = new Model().WithMesh(name).Named(name[(name.LastIndexOf('/') + 1)..]);
        if (look != null) model.Look = look;
        return model;
    }

    /// <summary>Adds a dark outline, and shares the model's <see cref="Look"/> with all its children.</summary>
    public static Model Outlined(this Model model)
    {
        model.Look.OutlineColor = Palette.Outline;
        model.Object.SetLook(model.Look);
        return model;
    }

    /// <summary>Moves the model up and down around its current height.</summary>
    public static Model Bobbing(this Model model, float amplitude, float seconds) => model.With(new YIdleAnimation
    {
        minHeight = model.Transform.LocalPosition.Y - amplitude,
        maxHeight = model.Transform.LocalPosition.Y + amplitude,
        animationTime = seconds,
        targetTransform = model.Transform,
    });

    public static Model WithMesh(this Model model, string name)
    {
        model.Mesh = Host.Current.Assets.Get<Mesh>($"Models/{name}");
        return model;
    }
}
