/*
 * Supplies the pieces from which the arena's layouts are put together, and the item templates that
 * their containers name in OfItems. Varying texts and images are tagged with roles, so one piece
 * can serve several screens. Rows and badges take their look from the places table: the view
 * around them declares PlaceStates, and MemberRow and MemberBadge translate its current state into
 * a PlaceState. A template key changed here must also change in each container that names it.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Arena;

/// <summary>The views of members, places and rewards that the arena's screens share.</summary>
internal static class ArenaParts
{
    /// <summary>Keeps the rows of a list clear of its scrollbar.</summary>
    public const float ListMargin = 20;

    /// <summary>
    /// WideUnitSize only serves to derive a scale: an opponent's card draws its squad at 76 / 100 =
    /// 0.76, which brings the 430 units of a squad down to about 327, inside the card's 350.
    /// </summary>
    public const float UnitSize = 100, WideUnitSize = 76;

    /// <summary>
    /// Six view states map to five looks, as both player states use PlaceState.Player. PlaceStates
    /// is derived from this table, so a state added here reaches the views and their rows together.
    /// </summary>
    private static readonly (StateRole, PlaceState)[] places =
    [
        (StateRole.ArenaDefaultPlace, PlaceState.Other), (StateRole.ArenaFirstPlace, PlaceState.First),
        (StateRole.ArenaSecondPlace, PlaceState.Second), (StateRole.ArenaThirdPlace, PlaceState.Third),
        (StateRole.ArenaPlayerPlace, PlaceState.Player), (StateRole.ArenaPlayerLeaderboardPlace, PlaceState.Player),
    ];

    /// <summary>
    /// Fetched on each access, so it comes from the host that is current at that moment; a static
    /// field would hold on to the first one.
    /// </summary>
    public static RewardsViewData RewardLooks => Host.Current.Assets.Get<RewardsViewData>("RewardsViewData");

    public static StateRole[] PlaceStates => [.. places.Select(place => place.Item1)];

    /// <summary>A row of a ranking that follows the <see cref="PlaceStates"/> of the view around it.</summary>
    public static StateView<PlaceState> MemberRow(params ReadOnlySpan<Component> parts) => PlaceRow(parts).StateIn(places);

    /// <summary>
    /// Wraps the badge in a view with its own states, reached through the Place role. A bare
    /// MemberBadge depends on the view around it instead.
    /// </summary>
    public static StatefulComponent Place(float size = 96, bool isOnRow = true) =>
        View(Box(size, size), MemberBadge(size, isOnRow)).WithStates(PlaceStates).As(InnerComponentRole.Place);

    /// <inheritdoc cref="MemberRow"/>
    public static Control MemberBadge(float size, bool isOnRow = true) =>
        PlaceBadge(Text().As(TextRole.PlaceText), size, isOnRow).StateIn(places);

    /// <summary>The avatar with the account level and the VIP mark.</summary>
    public static Control Face(float size) =>
        Portrait(Tintable, EmptyImage().As(ImageRole.Icon), size, Text().As(TextRole.Level)).As(ImageRole.Frame)
            .Has(Art("Crown", TopLeft(size * 0.08f, size * 0.06f).Sized(size * 0.42f, size * 0.36f)).Tilted(18)
                .As(ObjectRole.Vip));

    /// <summary>Names are plain text of any length.</summary>
    public static Label Username(Place place, TextPreset? preset = null)
    {
        // The resize to 40 binds to Medium alone, so a preset passed by the caller keeps its size.
        // Without rich text, markup in a name shows as typed, and without wrapping a long name
        // stays on one line.
        var name = Text(preset ?? Medium with { Size = 40 }, place).As(TextRole.Username);
        (name.IsRichText, name.IsWrapped) = (false, false);
        return name;
    }

    public static Row Power(TextPreset? preset = null) => Amount("Power", Text().As(TextRole.CombatPower), preset);

    public static Row Points(TextPreset? preset = null, TextRole role = TextRole.ArenaPoints) =>
        Amount("Trophy", Text().As(role), preset ?? Large);

    /// <summary>
    /// The width holds four units and three gaps of 10: 4 * 100 + 30 = 430. Change it together with
    /// Spacing.
    /// </summary>
    public static Row Squad() => new Row { Spacing = 10 }.At(Box(4 * UnitSize + 30, UnitSize))
        .OfItems("Arena/Unit").As(ContainerRole.Container);

    /// <summary>One side of a fight, with the detail below its points.</summary>
    /// <param name="direction">-1 puts the portrait on the left, 1 on the right.</param>
    public static Image Side(Plate color, int direction, TextRole points, Control detail)
    {
        // With -1 the face is centred at x = -124 and the texts at 86; with 1 both are mirrored,
        // to 124 and -86.
        var (faceX, textX) = (direction * 124, direction * -86);
        return Showcase(color, Box(460, 356), Rays(Center(faceX, 60).Sized(520, 520), Color.White, 0.4f)).Has(
            Face(160).At(Center(faceX, 62)),
            Username(Center(textX, 126).Sized(250, 50), Medium),
            Points(Heading, points).At(Center(textX, 64).Sized(240, 70)),
            detail.At(Center(textX, -4).Sized(240, 70)),
            Squad().At(Bottom(70)));
    }

    [Template("Arena/Unit")]
    private static void Unit(StatefulComponent view) => view.At(Box(UnitSize, UnitSize)).WithStates(RarityStates).Has(
        UnitTile(Common, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description), UnitSize).ColoredByRarity());

    [Template("Arena/Reward")]
    private static void Reward(StatefulComponent view) => view.At(Box(190, 90)).Has(
        Amount(EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description), Heading with { Size = 50 }).StartingLeft()
            .At(Stretch()));

    /// <summary>
    /// Four cards with gaps of 24 take 4 * 236 + 3 * 24 = 1016 of the 1040 units in the row that
    /// ArenaResults.WinButtons gives them.
    /// </summary>
    [Template("Arena/RewardCard")]
    private static void Card(StatefulComponent view) => view.At(Box(236, 176)).Has(
        ListRewardCard(Indigo, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description)).At(Stretch()));

    /// <summary>
    /// The height of 252 is also that of the row in ArenaResults.PlaceRewards. Three cards with
    /// gaps of 20 take 724 of its 860 units at full size; four would need 972.
    /// </summary>
    [Template("Arena/PlaceRewardCard")]
    private static void PlaceCard(StatefulComponent view) => view.At(Box(228, 252)).Has(
        RewardCard(Indigo, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.Description)).At(Stretch()));
}
