/*
 * Checks that trails switch on shortly after their object is enabled, not at once.
 */
using Skirmish.AutoBattle.Views;
using Skirmish.Engine.Rendering.Effects;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class TrailEnableFixTests : GameTest
{
    [Fact]
    public void Trails_start_one_frame_after_each_time_their_object_is_enabled()
    {
        var shot = new SceneObject("Shot");
        var trail = new Trail();
        shot.AddComponent(trail);
        shot.AddComponent(new TrailEnableFixBehaviour { trails = [trail] });
        Host.Scenes.Active.Add(shot);
        // The second round starts after the object was switched off and on, so the delay must
        // apply again and not just on first use.
        for (var i = 0; i < 2; i++)
        {
            Assert.False(trail.IsEnabled);
            Host.Step(2);
            Assert.True(trail.IsEnabled);
            shot.SetActive(false);
            shot.SetActive(true);
        }
    }
}
