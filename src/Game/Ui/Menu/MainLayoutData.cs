using Skirmish.Data.Settings;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>The data of one menu visit.</summary>
public sealed record MainLayoutData(MainLayoutConfig Config)
{
    /// <summary>Lists the side buttons of the active features. Called at every initialization of the menu.</summary>
    public Func<IEnumerable<SideButtonSource>> GetSideButtons { get; init; } = () => [];

    /// <summary>Called when the play button is pressed. True means that a tutorial has started instead of the level.</summary>
    public Func<bool> TryStartChestTutorial { get; init; } = () => false;

    public ArenaMenuData? Arena { get; init; }

    public AutoBattlerMenuData? AutoBattle { get; init; }

    /// <summary>True until the menu has been shown with this record.</summary>
    public bool IsFirstShow { get; set; } = true;
}

/// <param name="Id">The id that <see cref="MainLayoutConfig"/> assigns to a column.</param>
/// <param name="Create">Instantiates the button under the given column, renders it and initializes it.</param>
/// <param name="IsNew">The feature still waits for its introduction.</param>
public sealed record SideButtonSource(string Id, Func<SceneObject, CommonUiData, MainButton> Create, bool IsNew = false)
{
    /// <param name="setUp">Calls <see cref="MainButton.Render"/> and the button's own initialization.</param>
    public static SideButtonSource FromTemplate<T>(
        string id, string templateKey, Action<T, CommonUiData> setUp, bool isNew = false)
        where T : MainButton => new(id, (column, ui) =>
    {
        var button = Host.Current.Assets.Instantiate<T>(templateKey, column);
        setUp(button, ui);
        return button;
    }, isNew);
}
