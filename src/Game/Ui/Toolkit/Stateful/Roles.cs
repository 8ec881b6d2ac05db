/*
 * Defines one int-based enum per kind of control or state, each tied to its kind by a marker
 * attribute. RoleUtils finds an enum through that attribute, not through its name, and reads the
 * members for lists and error messages. Views cast a role to int and compare it with the numbers
 * held by their references or states. A number therefore has meaning only together with its kind.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

// The names by which screen code finds controls and states. Values are hashes of the names and must be unique per enum.

[ButtonRole]
public enum ButtonRole
{
    /// <summary>
    /// Unknown must stay first: RoleUtils falls back to index 0 for a value it can't find, so
    /// whichever member leads the enum names unrecognized roles in error messages.
    /// </summary>
    Unknown = 0, ShopButton = -266769798, Rewards = -371851142, Challenge = -174956081, Close = -1261564850, Info = -1502853922,
    Buy = -1985798706, Edit = 2119799890, GarageButton = -784316679, FreeBuy = -133072896, Profile = 1346342343,
    Rename = 461135208, Apply = 1548124618, Action = -488875260, Claim = 969925706, Open = 197744374, Debug = 882462221,
    BuyColumn1 = 1519464377, BuyColumn2 = 1116179850, Continue = -1712002915, Cancel = -1936577052, Restart = 1335657263,
    Back = -1516408785, Auto = 2146909547, SpeedUp = -323123584, Up = 1543969273, Down = 1367191786,
}

/// <summary>
/// Several labels in a view may share one of these roles. Setting a text writes to them all, while
/// getting a label returns the first.
/// </summary>
[TextRole]
public enum TextRole
{
    /// <summary>
    /// A name that also occurs in another enum has the same number there: Challenge is -174956081
    /// here and in ButtonRole. The kinds are searched separately, so the two don't clash.
    /// </summary>
    Unknown = 0, PlaceText = -376574050, Username = -567607658, CombatPower = 956513485, ArenaPoints = 1920573590,
    Timer = -649846341, Rank = -1516408252, ColumnHeader1 = -1629921116, ColumnHeader2 = -1629921117,
    ColumnHeader3 = -1629921118, TimerHeader = -1438979498, Challenge = -174956081, Notification = -475115203,
    Header = 51195639, Description = 873740972, Cost = -864298613, MainDescription = 1904028745, NewPlaceText = 717106968,
    CloseText = -524308149, GarageButton = -784316679, ShopButton = -266769798, CoinBonus = 929254278, BonusPower = 1176550050,
    Level = 1594932300, Header1 = 1946898438, ApplyText = 695019973, Error = 22442200, Progress = 1837830969,
    Reward = 2027218411, Amount = 236364850, Start = -1436209294, CancelText = 1690720899, ContinueText = -26504084,
    Profit = 519041484, Action = -488875260, Restart = 1335657263, Text = -871204755, Attempts = 1154884348, Claim = 969925706,
    Requirements = 1037365166, Buy = -1985798706, Info = -1502853922, Price = -1946897475, Name = -1966747349,
}

[ImageRole]
public enum ImageRole
{
    /// <summary>
    /// Numbered names can't be reached by adding to the first: Icon1 is 633900250, but Icon2 is one
    /// less.
    /// </summary>
    Unknown = 0, ArenaPlaceIcon = 295831017, Background = 332801758, Icon = 446311563, UnitType = 1601569036,
    Frame = -1140352503, Type = 1421152990, Progress = 1837830969, UpperProgress = 143069495, LowerProgress = 712325284,
    Icon1 = 633900250, Icon2 = 633900249, Icon3 = 633900248, GlobalBack = -169411922, DescriptionBack = 1214727373,
    MembersBack = -1719558674, Cooldown = 1033397789,
}

/// <summary>
/// Unlike the control roles, these are not found through tags on child objects. They match entries
/// in a view's States list, which WithStates, WithState, WithParents and WithInitialState fill.
/// </summary>
[StateRole]
public enum StateRole
{
    Unknown = 0, ArenaFirstPlace = 1856715932, ArenaSecondPlace = -2030050944, ArenaThirdPlace = -1728703271,
    ArenaDefaultPlace = -1645767035, ArenaPlayerPlace = 1079134117, ResultWin = -298416807, ResultLose = 408314830,
    Active = 720978296, Disabled = 1484405454, Selected = -139000859, Locked = -561219288, FreeButton = -1229787632,
    SoftCurrencyPaidButton = 397173115, ArenaEmptyPlace = 867657615, CommonRare = -599969147, UncommonRare = 1391436544,
    RareRare = -1146598466, EpicRare = -523561821, LegendaryRare = -238567909, ArenaPlayerLeaderboardPlace = 1504183038,
    Complete = -1814303915, Claimed = 1203465415, Ready = 28858563, RelicRare = -1458847639, Idle = 1266177044,
    Dead = -158744556, Unavailable = 2047193656, Style1 = -2099665274, Style2 = -1696380747, Android = 1279998075,
    Ios = 1502599633,
}

/// <summary>
/// The tag for such a role sits on the nested view's own object, yet it belongs to the view around
/// it, because RoleTag starts its search for the owner at the parent.
/// </summary>
[InnerComponentRole]
public enum InnerComponentRole
{
    Unknown = 0, Player = 1875862075, Enemy = 1816890106, RewardDailyTab = 892002621, RewardSeasonTab = -275465435,
    BuyButton = -1060404450, Place = -549085821, ActionButton = 845989804, Rewards = -371851142, TextTooltip = -1884637396,
    AllRewardsPreview = 34042207, CurrentRewardsPreview = -969390373, TutorialHand = 361120619, LosePopup = -2073622906,
    InfoPopup = -1622591280, Ability = -523153736, Inner1 = -1509212661, Inner2 = -1912497188, Header = 51195639,
    Body = -911352830, Chest = -696914899,
}

/// <summary>
/// As with nested views, the search for the owner starts at the parent, so a tagged object that has
/// its own StatefulComponent is still found from the surrounding view.
/// </summary>
[ObjectRole]
public enum ObjectRole
{
    Unknown = 0, Notification = -475115203, Point = 1554797180, InputBlocker = 1487937300, Open = 197744374, Vip = 339800479,
    Ads = 292745788,
}

[ContainerRole]
public enum ContainerRole
{
    Unknown = 0, Container = 363867727, UpdatedScrollerContainer = -1466217170, Buttons = -405817407,
}

[SliderRole]
public enum SliderRole
{
    Unknown = 0, Progress = 1837830969,
}

/// <summary>
/// Has just the implicit value 0. RoleUtils.AddTemporaryRole can extend the list of names at run
/// time without changing the enum.
/// </summary>
[AnimatorRole]
public enum AnimatorRole { Unknown }

[DropdownRole]
public enum DropdownRole { Unknown }

[ScrollerRole]
public enum ScrollerRole { Unknown }

[ScrollerItemRole]
public enum ScrollerItemRole { Unknown }

[TextInputRole]
public enum TextInputRole { Unknown }

[ToggleRole]
public enum ToggleRole { Unknown }

[VideoPlayerRole]
public enum VideoPlayerRole { Unknown }
