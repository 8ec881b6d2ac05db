/*
 * Checks what becomes of a vehicle's model when its death is shown: when it is hidden, and that a
 * turret that broke off stays where it is. Both tests call Show on a RagdollDeathView and then
 * look at the scene objects.
 */
using Skirmish.AutoBattle.Views;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class DeathViewTests : GameTest
{
    /// <summary>
    /// The first delay is in milliseconds and the second in seconds: 1000 ms + 1.5 s = 2.5 s, so
    /// the model is still there after 2 seconds and gone after 3.
    /// </summary>
    [Theory]
    [InlineData(0, false, 2, false)]
    [InlineData(1000, false, 2, true)]
    [InlineData(1000, false, 3, false)]
    [InlineData(0, true, 3, true)]
    public void The_model_is_hidden_after_both_delays(int delay, bool doNotDisableOnShow, int seconds, bool isShown)
    {
        var model = new SceneObject("Tank");
        var death = model.AddComponent(new RagdollDeathView
        {
            minDestroyDelay = delay,
            maxDestroyDelay = delay,
            destroyDelay = 1.5f,
            doNotDisableOnShow = doNotDisableOnShow,
        });
        death.Show();
        Host.Step(seconds * 60);
        Assert.Equal(isShown, model.IsActive);
    }

    [Fact]
    public void A_broken_off_turret_does_not_follow_the_hull()
    {
        var rig = Templates.Battle.Units.Vehicle("Tank");
        Host.Scenes.Active.Add(rig.Root);
        var (hull, turret) = (rig.Turret.Object.Parent!.Transform, rig.Turret.Transform);
        rig.Root.Object.AddComponent(new RagdollDeathView()).Show();
        var position = turret.Position;
        // The turret would move along if it were still a child of the hull.
        hull.Position += Vector3.UnitX;
        Assert.Equal(position, turret.Position);
    }
}
