namespace Skirmish.Ui.Screens;

public enum MenuButtonType { Shop = 1, Main = 2, Garage = 3 }

/// <summary>A full screen that belongs to one of the bottom buttons.</summary>
public interface IMenuLayout
{
    MenuButtonType MenuButtonType { get; }

    /// <summary>False while the screen is still creating its content.</summary>
    bool IsInitialized => true;
}

/// <summary>The settings screen, which closes when any other screen is shown.</summary>
public interface ISettingsLayout;

/// <summary>
/// A screen that a restart of the game may close: the result of a battle, whose rewards are already granted, or the welcome of an
/// event, which the player can open again.
/// </summary>
public interface IClosableLayout;

/// <summary>A battle HUD. The top panel's controls move to the window's corners while it is shown.</summary>
public interface IBattleLayout
{
    /// <summary>Leaves the battle. The settings cover it and offer it too. Null if the HUD has a pause of its own.</summary>
    Button? LeaveButton => null;

    /// <summary>The controls that the settings dialog partly covers. It hides them while it is open.</summary>
    IReadOnlyList<Control> CoveredControls => [];

    /// <summary>Whether <see cref="LeaveButton"/> starts the battle again instead of returning to the menu.</summary>
    bool RestartsAtOnce => false;
}
