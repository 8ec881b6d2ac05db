/*
 * Shows the icon of one ability and colors its frame by whether the ability is active. Render sets
 * both, so a view can be reused.
 */
namespace Skirmish.AutoBattle.Views;

/// <summary>An ability in the header of a unit.</summary>
public sealed class AbilityIconView : Control
{
    public Image icon = null!, frame = null!;
    public Color activeFrameColor = Color.White, passiveFrameColor = Color.White;

    public void Render(Data data)
    {
        icon.Sprite = data.Sprite;
        frame.Color = data.IsActive ? activeFrameColor : passiveFrameColor;
    }

    public readonly record struct Data(Sprite? Sprite, bool IsActive);
}
