/*
 * Lays out the squad choice, the list of abilities and the unit card that both rows of the squad
 * screen repeat. Squad loads the card by the key under which Card is registered and passes it to
 * Cards, which builds one scrolling row for the enemy and one for the player. The screen's fields
 * are filled inside the nested calls while the tree is built, so moving an element also moves the
 * assignment of its field.
 */
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The choice of the squad. The cards stand in a bar along the window's bottom edge, below the field.</summary>
internal static class SquadScreen
{
    /// <summary>
    /// Used both to register the card and to load it, so the two can't drift apart.
    /// </summary>
    private const string CardKey = "Items/AutoBattlerMainUnitView";
    /// <summary>
    /// The card row must fit above or beside the buttons: 510 - 4 - 226 leaves 280 for cards 240
    /// high, and 225 - 4 - 20 leaves 201 for cards shrunk to about 182.
    /// </summary>
    private const float BarHeight = 510, WideBarHeight = 225;

    [Template("Layouts/MainAutoBattlerLayout")]
    private static void Squad(MainAutoBattlerLayout screen)
    {
        (screen.openAudioKey, screen.closeAudioKey) = ("", "");
        // Has to come before the tree is built, because both calls of Cards below read this field.
        screen.unitPrefab = Host.Current.Assets.Get<AutoBattlerMainUnitView>(CardKey);
        // In a wide window the buttons move from below the cards to their right. Scaled, they
        // reach from about 21 to 391 and from 417 to 675 off the right edge, which is why the card
        // row ends 690 before it.
        screen.component = screen.At(Stretch()).AsView(
            VersusBar(Text().As(TextRole.Level),
                EmptyImage().As(ImageRole.Icon1), Text().As(TextRole.CombatPower),
                EmptyImage().As(ImageRole.Icon2), Text().As(TextRole.CombatPower), screen.progressBar = HealthBalance())
                .Explained("explain_versus"),
            CloseButton().As(ButtonRole.Close).At(TopRight(80, 262).AtWindow()).Wide(TopRight(60, 60).AtWindow(), 0.8f),
            HelpButton().As(ButtonRole.Info).At(TopLeft(80, 262).AtWindow()).Wide(TopLeft(60, 60).AtWindow()),
            IconButton(Grey, "Bug", 92).As(ButtonRole.Debug).At(TopLeft(190, 262).AtWindow())
                .Wide(TopLeft(160, 60).AtWindow(), 0.8f),
            screen.enemyUnitsPanel = Panel(BarSurface, Top(460).Sized(1100, 290).AtWindow(),
                    Cards(screen.unitPrefab, out screen.enemyUnitsView, out _))
                .Wide(Top(260).Sized(1500, 290).AtWindow(), 0.8f),
            screen.cardsPanel = Panel(BarSurface, AlongBottom(BarHeight, -20),
                    Group(Stretch(12, 4, 12, 226),
                            Cards(screen.unitPrefab, out screen.playerUnitsView, out screen.playerUnitsScrollRect)
                                .Wide(Shrunk(0.76f), 0.76f))
                        .Wide(Stretch(12, 4, 690, 20)),
                    Button(Blue, Text().As(TextRole.Action)).As(ButtonRole.Action)
                        .At(Bottom(118, -300)).WithWidth(430).Wide(Right(546, 8), 0.6f),
                    MainButton(Text().As(TextRole.ContinueText), "Swords").As(ButtonRole.Continue)
                        .At(Bottom(120, 230)).WithWidth(560).Wide(Right(206, 8), 0.66f))
                .Wide(AlongBottom(WideBarHeight, -20)),
            screen.dragPicture = EmptyImage().At(Box(230, 190)).Inactive());
    }

    [Template("Navigation/AbilitiesScreen")]
    private static void Abilities(AbilitiesScreen screen)
    {
        // The atlas decides what is listed: every sprite name becomes a panel and also the end of
        // a text key, so a new icon needs a text auto_battler_ability_ plus its name.
        var icons = Host.Current.Assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons");
        screen.With(new ControlGroup()).Has(Dialog(Teal,
            Localize("auto_battler_abilities_header"), screen.closeButton = CloseButton(),
            Text(Medium, Box(ContentWidth, 60), Localize("auto_battler_abilities_hint")),
            Grid(2, [.. icons.Names.Select(ability => Panel(Inset, Box(438, 128),
                new Image { Sprite = icons[ability] }.At(Left(66).Sized(92, 92)),
                Text(Small, Stretch(126, 6, 14, 6), Localize($"auto_battler_ability_{ability}")).AlignLeft()))])));
    }

    /// <summary>
    /// Parts are marked with roles instead of being stored in fields. The group with the two arrows
    /// starts inactive; at 60 each in a height of 130 they leave a gap of 10.
    /// </summary>
    [Template(CardKey)]
    private static void Card(AutoBattlerMainUnitView card) => card.component = card.At(Box(186, 240)).AsView(
            SquadCard(EmptyImage().As(ImageRole.Icon), EmptyImage().As(ImageRole.UnitType), Text().As(TextRole.Level),
                Text().As(TextRole.CombatPower), Text().As(TextRole.Description)).As(ButtonRole.Action),
            Group(Right(34).Sized(60, 130), IconButton(Green, "ChevronUp", 60).As(ButtonRole.Up).At(Top(30)),
                IconButton(Red, "ChevronDown", 60).As(ButtonRole.Down).At(Bottom(30))).As(InnerComponentRole.Unknown).Inactive())
        .WithStates(StateRole.Idle, StateRole.Selected).WithStates(RarityStates);

    /// <summary>
    /// Hands the list back twice, as the result to be nested in a panel and as an out value to be
    /// kept. The enemy's row discards the latter.
    /// </summary>
    private static ScrollView Cards(AutoBattlerMainUnitView prefab, out UnitsView view, out ScrollView list)
    {
        var row = new Row { Spacing = 14, KeepsChildSizes = true, Padding = new Padding(16, 0, 16, 0) }
            .At(Stretch()).With(new ContentFitter { Width = true });
        // The container must be the same row that the list scrolls, or new cards would end up
        // outside the scrolled content.
        view = new UnitsView { container = row, prefab = prefab };
        return list = new ScrollView { IsHorizontal = true, IsVertical = false }.At(Stretch()).With(view).Has(row);
    }
}
