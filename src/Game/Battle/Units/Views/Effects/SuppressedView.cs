using System.Globalization;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Shows how many suppression auras affect a unit. The label's initial text is the format string of the count.</summary>
public sealed class SuppressedView : Component
{
    public Label text = null!;
    public SceneObject container = null!;
    public AudioKey startAudio = "suppress";

    private readonly List<string> texts = [];
    private string template = "";

    public void UpdateView(int count)
    {
        if (count > 0 && !container.IsActiveSelf) startAudio.Play();
        container.SetActive(count > 0);
        while (texts.Count <= count) texts.Add(string.Format(CultureInfo.InvariantCulture, template, texts.Count));
        text.Text = texts[count];
    }

    protected override void OnCreated()
    {
        template = text.Text;
        UpdateView(0);
    }

    protected override void OnDisabled() => container.SetActive(false);
}
