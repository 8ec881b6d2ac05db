namespace Skirmish.Ui.Toolkit.Widgets;

public enum RewardState { Plain, Locked, Ready, Taken }

public enum RowState { InProgress, Claimable, Done }

public enum UnitCardState { Owned, Upgradable, Locked }

public enum TabState { Normal, Selected }

/// <summary>The medals of a ranking, and the player's own row.</summary>
public enum PlaceState { Other, First, Second, Third, Player }
