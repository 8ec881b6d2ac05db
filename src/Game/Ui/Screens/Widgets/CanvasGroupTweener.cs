using Skirmish.Framework.Tweening;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Tweens the opacity of the <see cref="ControlGroup"/> on the same object.</summary>
public sealed class CanvasGroupTweener : TweenerBehaviour<float>
{
    private ControlGroup Group => GetComponent<ControlGroup>()!;

    public override void ResetValues() => Group.Alpha = startValue;

    protected override Tween Build() => AfterDelay(Group.FadeTo(endValue, duration));
}
