using Skirmish.Framework.Layout;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens.Loading;

namespace Skirmish.Ui.Screens;

/// <summary>Marks the canvas that holds the game screens, the top panel and the bottom buttons.</summary>
public sealed class UiSceneParameters : Component
{
    public CanvasRoot UICanvas => GetComponent<CanvasRoot>()!;
    public SceneObject UIParent => Object;
    public LayoutsWrapper LayoutsWrapper => field ??= LayoutsWrapper.FromTemplates(Host.Current.Assets.Templates);

    /// <summary>The settings button's anchored position in menus.</summary>
    public Vector2 StartSettingsButtonPosition { get; init; }

    /// <summary>The settings button's anchored position in battles.</summary>
    public Vector2 EndSettingsButtonPosition { get; init; }

    /// <summary>The space that the display's bottom inset takes, in page units.</summary>
    public float BottomInset => SafeAreaUtils.UpDown().X * UICanvas.ReferenceSize.Y * 0.25f;

    protected override void OnCreated() => Object.KeepAcrossSceneLoads();
}
