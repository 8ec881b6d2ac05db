using System.Globalization;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>A status icon with a stack count. The label's initial text is the format string of the count.</summary>
public sealed class IconView : Component
{
    public Image spriteRenderer = null!;
    public Label? iconText;

    private string textTemplate = "";

    public int Count { get; set => field = Math.Max(value, 0); }

    public void AddCount() => Count++;

    public void RemoveCount() => Count--;

    public void Render(Sprite? sprite)
    {
        spriteRenderer.Sprite = sprite;
        if (sprite == null) Count = 0;
        iconText?.Text = string.Format(CultureInfo.InvariantCulture, textTemplate, Count);
    }

    protected override void OnCreated() => textTemplate = iconText?.Text ?? "";
}
