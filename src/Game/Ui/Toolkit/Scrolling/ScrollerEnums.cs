namespace Skirmish.Ui.Toolkit.Scrolling;

public enum UpdatedScrollDirectionEnum { Vertical, Horizontal }

public enum ScrollbarVisibilityEnum { OnlyIfNeeded, Always, Never }

/// <summary>The leading or the trailing edge of a cell.</summary>
public enum UpdatedScrollCellViewPositionEnum { Before, After }

/// <summary>Where a cell view joins the live ones.</summary>
public enum ListPositionEnum { First, Last }

/// <summary>The direction of a jump in a looping list.</summary>
public enum LoopJumpDirectionEnum { Closest, Up, Down }
