using System.Globalization;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Shows how many suppression auras affect a unit. The label's initial text is the format string of the count.</summary>
public sealed class SuppressedView : Component
{
    public Label text = null!;
    public SceneObject container = null!;

    private string template = "";

    public void UpdateView(int count)
    {
        container.SetActive(count > 0);
        text.Text = string.Format(CultureInfo.InvariantCulture, template, count);
    }

    protected override void OnCreated()
    {
        template = text.Text;
        UpdateView(0);
    }

    protected override void OnDisabled() => container.SetActive(false);
}
