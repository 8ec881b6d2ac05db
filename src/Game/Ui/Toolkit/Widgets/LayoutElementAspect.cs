namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Sets the height of the first <see cref="LayoutOverride"/> on its object or below from the object's width.</summary>
public sealed class LayoutElementAspect : Component
{
    /// <summary>Width divided by height.</summary>
    public float aspectRatio = 1;

    private LayoutOverride? layoutElement;

    protected override void OnCreated() => layoutElement = Object.FindInChildren<LayoutOverride>(includeInactive: true);

    protected override void OnEnabled()
    {
        if (Transform is RectTransform rect) rect.Resized.StartWith(rect.Size).Subscribe(Fit).UntilDisabled(this);
    }

    private void Fit(Vector2 size)
    {
        if (layoutElement != null && aspectRatio > 1e-6f) layoutElement.MinHeight = layoutElement.Height = size.X / aspectRatio;
    }
}
