namespace Skirmish.Templates.Models;

public static class Shapes
{
    /// Shows the model with that name. What belongs together shares one look, and with it the owner's colour.
    public static Model Shape(string name, Look? look = null)
    {
        var model = new Model().Shaped(name).Named(name[(name.LastIndexOf('/') + 1)..]);
        if (look != null) model.Look = look;
        return model;
    }

    /// Gives all of a thing one look with a dark line around it.
    public static Model Outlined(this Model thing)
    {
        thing.Look.Outline = Palette.Outline;
        thing.Object.Wear(thing.Look);
        return thing;
    }

    public static Model Shaped(this Model model, string name)
    {
        model.Mesh = Host.Current.Assets.Get<Mesh>($"Models/{name}");
        return model;
    }
}
