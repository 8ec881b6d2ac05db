/*
 * Shows the toolkit's widgets apart from the game's screens, and declares the templates they are
 * built from. A string key links the two halves: the key in a Template attribute must equal the
 * one given to Open, ScreenConfig.Of or OfItems. Most entries place their template straight under
 * the UI canvas, while the confirmation goes through the navigation service. The templates only
 * lay out controls and assign roles, and OpenList later finds the container and the row texts by
 * those roles.
 */
using Skirmish.Templates.Kit;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Overlays;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Screens.Entries;

/// <summary>Samples of the toolkit's parts, which the game's own screens combine.</summary>
internal static class ToolkitScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Confirmation", OpenConfirmation),
        new("RecyclingList", OpenList),
        new("Inputs", game => Open<Control>(game, "Kit/Inputs")),
        new("PerformanceOverlays", game => Open<Control>(game, "Kit/Performance")),
    ];

    [Template("Samples/Confirmation")]
    private static void Confirmation(SampleConfirmation screen) =>
        screen.AsConfirmation("START OVER?", "Swords", "Your units and coins will be lost. This cannot be undone.", "YES", "NO");

    /// <summary>
    /// OpenList finds the list through the UpdatedScrollerContainer role, so the role has to stay
    /// on the RecyclingList itself.
    /// </summary>
    [Template("Samples/List")]
    private static void List(StatefulComponent view) => view.At(Stretch()).Has(
        Dialog(Teal, "10 000 ROWS", CloseButton().As(ButtonRole.Close),
            RecyclingList(Box(900, 1240)).OfItems("Samples/ListRow").As(ContainerRole.UpdatedScrollerContainer)));

    /// <summary>
    /// The two WithStates calls declare separate groups, so a row holds one progress state and one
    /// rarity at a time. Active disables the claim button, Ready marks the row as claimable, and
    /// Claimed swaps the button for the check mark.
    /// </summary>
    [Template("Samples/ListRow")]
    private static void ListItem(UpdatedScrollerCeilView cell) => cell.AsCell(180)
        .WithStates(StateRole.Active, StateRole.Ready, StateRole.Claimed)
        .WithStates(RarityStates)
        .Has(ListRow(
                ListRewardCard(Common, "Coins1", Text().As(TextRole.Amount)).At(Left(112, 4).Sized(190, 146)).ColoredByRarity(),
                RowText(Text().As(TextRole.Name), Left(410).Sized(340, 56)),
                CompactButton(Gold, "CLAIM").As(ButtonRole.Claim).At(Right(144, 2))
                    .DisabledIn(StateRole.Active).HiddenIn(StateRole.Claimed),
                Art("Check", Right(144).Sized(96, 96)).VisibleIn(StateRole.Claimed))
            .StateIn((StateRole.Ready, RowState.Claimable), (StateRole.Claimed, RowState.Done)).WithWidth(840));

    [Template("Kit/Inputs")]
    private static void Inputs(Control page) => page.At(Stretch()).Has(Dialog(Blue, "INPUTS", CloseButton(),
        SettingRow("Slider", Slider(0.6f)), SettingRow("Toggle", Toggle(isOn: true)),
        SettingRow("Text field", TextField("Name")), SettingRow("Dropdown", Dropdown("Low", "High")),
        SectionTitle(Grey, "DISABLED", ContentWidth),
        SettingRow("Slider", Slider(0.6f).Disabled()), SettingRow("Toggle", Toggle(isOn: true).Disabled()),
        SettingRow("Text field", TextField("Name").Disabled()), SettingRow("Dropdown", Dropdown("Low", "High").Disabled())));

    /// <summary>
    /// The counter and the monitor write to labels they hold in fields, so each label is assigned
    /// to its field in the same expression that places it in the tree.
    /// </summary>
    [Template("Kit/Performance")]
    private static void Performance(Control page)
    {
        var fps = new FpsCounter { gradient = Gradient.Of(Negative, Yellow, Positive) };
        var monitor = new ProfilerMonitor();
        var details = Group(Stretch(),
            fps.fpsTextMax = Text(Medium, Center(0, 30).Sized(240, 50)),
            fps.fpsTextMin = Text(Medium, Center(0, -30).Sized(240, 50)),
            fps.fpsTextStatic = Text(Medium, Right(170, -20).Sized(260, 150)));
        // Takes the scene object of the whole group, so the group with its three labels has to be
        // built first.
        fps.additionalInfo = details.Object;
        page.At(Stretch()).Has(Dialog(Blue, "PERFORMANCE", null,
            fps.At(Box(ContentWidth, 170)).With(new Button(), new Image { Sprite = Inset })
                .Has(fps.currentText = Text(Title, Left(150).Sized(200, 100)), details),
            monitor.At(Box(ContentWidth, 800)).With(new Image { Sprite = Inset }).Has(
                monitor.textLabels = Text(Medium, Stretch(40, 30, 340, 0)).AlignLeft(),
                monitor.textValues = Text(Medium, Stretch(600, 30, 20, 0)).AlignLeft())));
    }

    /// <summary>
    /// Bypasses the screen stack that PreparedGame.Open uses and does not wait. ScreenEntry.Show
    /// steps the frames afterwards.
    /// </summary>
    private static T Open<T>(PreparedGame game, string key) where T : Component =>
        game.Host.Assets.Instantiate<T>(key, game.Get<UiSceneParameters>().UICanvas.Object);

    private static void OpenConfirmation(PreparedGame game)
    {
        // Push names only the screen's type, so the config must already link that type to its
        // template key. The cast gives access to the list that can be extended.
        var navigation = game.Get<INavigation>();
        ((NavigationConfig)navigation.Config).ScreensInternal.Add(ScreenConfig.Of<SampleConfirmation>("Samples/Confirmation"));
        // Runs the initialisation to its end before the push.
        game.Host.Run(navigation.Initialize);
        navigation.Push<SampleConfirmation>();
    }

    private static void OpenList(PreparedGame game)
    {
        var list = Open<StatefulComponent>(game, "Samples/List").GetContainer(ContainerRole.UpdatedScrollerContainer);
        // Sets both texts and both states from the index alone, so a row reused for another index
        // keeps nothing of its former one. Index 4000 gives "Reward 4001" and 4000 % 90 * 10 =
        // 400; amounts run from 0 to 890 and then repeat.
        list.FillWithItems(10_000, (row, index) =>
        {
            row.SetText(TextRole.Name, $"Reward {index + 1}");
            row.SetText(TextRole.Amount, index % 90 * 10);
            row.SetState(RarityStates[index % RarityStates.Length]);
            row.SetState(index < 4000 ? StateRole.Claimed : index < 4002 ? StateRole.Ready : StateRole.Active);
        });
        // Index 4000 is the first Ready row, where the three states meet: 3999 is Claimed, 4000
        // and 4001 are Ready, 4002 is Active. The jump comes after the fill because it needs the
        // rows to exist.
        list.GetComponent<UpdatedScroller>()!.JumpToDataIndex(4000, scrollerOffset: 0.3f);
    }

    /// <summary>
    /// Adds nothing to its base. It is the type by which the template, the config entry and the
    /// push refer to the same screen.
    /// </summary>
    private sealed class SampleConfirmation : ConfirmationScreenAbstract;
}
