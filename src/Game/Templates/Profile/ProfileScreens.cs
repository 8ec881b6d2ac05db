/*
 * Builds the controls of the player profile and of the customization screen, together with the
 * items that fill their lists. Each template method receives an empty screen or item and gives it
 * a tree of controls; the lists name their item templates by key, as in OfItems with Items/Avatar.
 * Most controls are marked with a role through As, and those the screen needs directly are stored
 * in its fields while the tree is being built. Identity and Level each build one part of the
 * profile and fill some of those fields on the way.
 */
using Skirmish.Templates.Screens;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Profile;

internal static class ProfileScreens
{
    /// <summary>
    /// The arguments are built before AsView runs, so Identity and Level have already set
    /// vipTimerView, progressBar and the level-up timelines by the time screen.view is assigned.
    /// </summary>
    [Template("Layouts/PlayerProfileLayout")]
    private static void Overview(PlayerProfileLayout screen)
    {
        (screen.levelUpAnimationDelay, screen.levelUpAnimationDuration) = (0.4f, 0.8f);
        screen.view = screen.Overlay().AsView(Dialog(Blue, Localize("player_profile_header"), CloseButton().As(ButtonRole.Close),
            Identity(screen),
            SectionTitle(Violet, Localize("player_profile_level_bonus"), ContentWidth),
            Level(screen).KeepWithNext(),
            Row(StatTile(Red, "SwordCross", Localize("account_level_damage"), Text().As(TextRole.BonusPower)),
                StatTile(Gold, "CircleMultiple", Localize("account_level_gold"), Text().As(TextRole.CoinBonus))),
            SectionTitle(Blue, Localize("player_profile_main_deck"), ContentWidth),
            Row().OfItems("Items/ProfileUnit").As(ContainerRole.Container),
            Row(Text(Medium, Localize("player_profile_combat_power")).Colored(Muted),
                Amount("Power", Text().As(TextRole.CombatPower), Heading)).Explained("explain_base_power")));
    }

    /// <summary>
    /// The text field admits one character more than MaxNicknameLength, so a name that is too long
    /// can be typed and told apart from one exactly at the limit, instead of being cut to a valid
    /// length.
    /// </summary>
    private static Control Identity(PlayerProfileLayout screen) => Showcase(Indigo, Box(ContentWidth, 340),
        Rays(Left(170).Sized(760, 760), Cyan),
        new Button().At(Left(170).Sized(250, 250)).As(ButtonRole.Rename).Has(
            Avatar(EmptyImage().As(ImageRole.Icon), 250),
            Emblem(Green, "Pencil").At(BottomRight(16, 16)),
            Badge().As(ObjectRole.Notification)),
        TextField(maxLength: PlayerProfileLayout.MaxNicknameLength + 1, hasDisabledLook: false).As(TextInputRole.Unknown)
            .At(Left(550, 10)).WithWidth(410),
        IconButton(Green, "Pencil").At(Right(84, 10)).As(ButtonRole.Edit),
        Text(Small, Left(605, -90).Sized(520, 84), Localize("player_profile_nickname_error")).Colored(Yellow).AlignLeft()
            .As(ObjectRole.Unknown),
        screen.vipTimerView = TopPanel.Vip().At(Left(500, 106)));

    private static Control Level(PlayerProfileLayout screen)
    {
        // Held in a variable because it is used twice: as a child of the group and as the target
        // of the level-up effect. It starts inactive, so the rays stay hidden until that effect
        // shows them.
        var burst = Rays(Left(80).Sized(520, 520), Cyan).Inactive();
        // The burst comes first among the children, so the bar and the badge are drawn over it.
        // The badge pops from 1.5 times its size, and the rays are shown for 2 seconds by a
        // separate timeline.
        return Group(Box(ContentWidth, 150), burst,
                screen.progressBar = ProgressBar(Blue, height: 56).At(Center(20)).WithWidth(660),
                LevelBadge(Blue, Text().As(TextRole.Level), 150).At(Left(80))
                    .With(screen.levelUpScaleAnimation = TimelinePresets.Pop(from: 1.5f, seconds: 0.4)),
                HelpButton().At(Right(44)).As(ButtonRole.Info))
            .With(screen.levelUpVfx = TimelinePresets.ShowFor(burst, 2));
    }

    /// <summary>
    /// The rarity states are set on the item itself, and the card inside takes its colour from them
    /// through ColoredByRarity; Common is only the look it is built with.
    /// </summary>
    [Template("Items/ProfileUnit")]
    private static void SquadUnit(StatefulComponent view) => view.At(Box(206, 260)).WithStates(RarityStates).Has(
        new Button().At(Stretch(0, 20, 0, 0)).As(ButtonRole.Open).Has(
            RewardCard(Common, EmptyImage().As(ImageRole.Icon), Text().As(TextRole.CombatPower), "Power").ColoredByRarity()
                .At(Stretch()),
            Chip(EmptyImage().As(ImageRole.UnitType), Text().As(TextRole.Description), Small).At(Top(8)).WithWidth(160),
            HoverHighlight()));

    /// <summary>
    /// The texts have no fixed wording here, not even the header, so one layout can serve different
    /// kinds of content.
    /// </summary>
    [Template("Layouts/PlayerCustomizationLayout")]
    private static void Customization(PlayerCustomizationLayout screen)
    {
        screen.openConditionViews = Host.Current.Assets.Get<ConditionViews>("ConditionViews");
        // buttonView is a view of its own with the states Claimed and Ready, which swap a disabled
        // button for the buying one. Its texts reuse ColumnHeader1 and ColumnHeader2, roles that
        // the outer view also has, so a text must be set on the view that is meant.
        screen.view = screen.Overlay().AsView(
            Dialog(Blue, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Showcase(Indigo, Box(ContentWidth, 340),
                    Rays(Left(170).Sized(760, 760), Cyan),
                    Avatar(EmptyImage().As(ImageRole.Icon), 250).At(Left(170)),
                    Text(Large, Left(600, 50).Sized(520, 120)).As(TextRole.ColumnHeader2).AlignLeft(),
                    Text(Small, Left(600, -64).Sized(520, 90)).As(TextRole.ColumnHeader3).AlignLeft()),
                SectionTitle(Violet, Text().As(TextRole.ColumnHeader1), ContentWidth),
                Grid(4, 200, 200).OfItems("Items/Avatar").As(ContainerRole.Container).InOwnColumn(),
                screen.buttonView = View(Box(640, 168),
                        MainButton(Text().As(TextRole.ColumnHeader2)).As(ButtonRole.Buy).VisibleIn(StateRole.Ready),
                        MainButton(Text().As(TextRole.ColumnHeader1)).Disabled().VisibleIn(StateRole.Claimed))
                    .WithStates(StateRole.Claimed, StateRole.Ready)));
    }

    /// <summary>
    /// The gold panel has a negative inset of 8, so it reaches past the 200 by 200 item to 216 by
    /// 216 and shows as a rim around the avatar of 196. Being the first child, it lies behind the
    /// avatar.
    /// </summary>
    [Template("Items/Avatar")]
    private static void AvatarItem(StatefulComponent view) => view.At(Box(200, 200))
        .WithStates(StateRole.Ready, StateRole.Locked, StateRole.Active)
        .Has(new Button().At(Stretch()).As(ButtonRole.Buy).Has(
            Panel(Gold with { Radius = 56 }, Stretch(-8)).VisibleIn(StateRole.Ready),
            Avatar(EmptyImage().As(ImageRole.Icon).GreyIn(StateRole.Locked), 196).GreyIn(StateRole.Locked),
            HoverHighlight(),
            Group(Bottom(22).Sized(0, 0)).As(ObjectRole.Point),
            Tag(Green, Text().As(TextRole.Description), Small).At(Bottom(20)).As(ObjectRole.Unknown),
            Badge().As(ObjectRole.Notification)));
}
