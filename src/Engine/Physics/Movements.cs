namespace Skirmish.Engine.Physics;

/// The bodies on their way: those that want to move in the next step, and those that moved in the last one.
internal sealed class Movements
{
    private readonly List<Body> wanting = [], moving = [];

    public void Add(Body body) => wanting.Add(body);

    public void Step()
    {
        moving.Clear();
        foreach (var body in wanting)
            if (body.IsAlive() && body.Step()) moving.Add(body);
        wanting.Clear();
    }

    public void Show(float part)
    {
        foreach (var body in moving) body.Show(part);
    }

    public void Hide()
    {
        foreach (var body in moving) body.Hide();
    }
}
