/*
 * Tests how the player puts together a squad of five on the selection screen, by click, drag, key
 * or quick deploy. Open shows the screen with a stored squad and collects the presenter's results.
 * Card and Place turn a unit or a spawn point into something the pointer can hit, and Squad writes
 * the current choice as one line of text, so a test reads as a list of actions with the squad
 * expected after them.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Views;
using Skirmish.Engine.Input;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.AutoBattle;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattleSquadTests : ScreenTest
{
    private readonly List<MainAutoBattlerPresenter.Result> results = [];
    private MainAutoBattlerPresenter selection = null!;

    private MainAutoBattlerLayout Screen => Ui.GetCreatedLayout<MainAutoBattlerLayout>()!;
    private AutoBattlerManager Manager => Game.Host.Scenes.Find<AutoBattlerManager>()!;
    /// <summary>
    /// Units are listed in the order of their places, with "-" for an empty one, so the text shows
    /// both who is chosen and where.
    /// </summary>
    private string Squad => string.Join(' ', selection.PlayerSelectCommand.Units.Select(unit => unit?.Id ?? "-"));

    [Fact]
    public void A_click_places_a_card_and_takes_a_vehicle_back()
    {
        // The squad starts as "- - Glacier - -". A clicked card takes the first free place, so
        // Oracle gets place 0 and Volcano place 1, in front of Glacier.
        Open(null, null, "Glacier");
        Click(Card("Oracle"));
        Click(Card("Volcano"));
        Assert.Equal("Oracle Volcano Glacier - -", Squad);

        ClickAt(Place(2));
        Assert.Equal("Oracle Volcano - - -", Squad);
        Game.Host.Pointers.RightClick(Place(0));
        Game.Host.Step();
        Assert.Equal("- Volcano - - -", Squad);
        // Volcano is already placed, so a click on its card takes it back instead of placing it
        // twice.
        Click(Card("Volcano"));
        Assert.Equal("- - - - -", Squad);
    }

    [Fact]
    public void A_unit_can_be_dragged_between_cards_and_places()
    {
        Open("Oracle", "Volcano");
        Drag(Center(Card("Glacier")), Place(4));
        Assert.Equal("Oracle Volcano - - Glacier", Squad);
        // Dropping a vehicle on an occupied place swaps the two, while the next drag, to an empty
        // place, just moves one.
        Drag(Place(0), Place(4));
        Assert.Equal("Glacier Volcano - - Oracle", Squad);
        Drag(Place(1), Place(2));
        Assert.Equal("Glacier - Volcano - Oracle", Squad);

        // A card replaces the unit on its place, and moves its own unit.
        Drag(Center(Card("Bastion")), Place(0));
        // Oracle stood on place 4. Its card moves it to place 3 and leaves 4 empty, so a unit
        // never stands in two places.
        Drag(Center(Card("Oracle")), Place(3));
        Assert.Equal("Bastion - Volcano Oracle -", Squad);

        Drag(Place(0), Center(Card("Glacier")));
        Assert.Equal("- - Volcano Oracle -", Squad);
        // A drop at Y = 5 misses the places. A vehicle then stays where it was, and a card adds
        // nothing.
        Drag(Place(2), Place(2) with { Y = 5 });
        Assert.Equal("- - Volcano Oracle -", Squad);
        Drag(Center(Card("Glacier")), Place(2) with { Y = 5 });
        Assert.Equal("- - Volcano Oracle -", Squad);
    }

    [Theory]
    [InlineData(1080, 1920, "- - - - -")]
    [InlineData(2560, 1080, "Bastion - - - -")]
    public void A_flat_drag_scrolls_the_cards_if_they_do_not_fit(int width, int height, string expected)
    {
        Open();
        Game.Host.Display.Resize(width, height);
        Game.Wait(0.5);
        // The position is read after the resize, since the new window size lays the cards out
        // anew.
        var start = Center(Card("Bastion"));
        // The first stop is purely horizontal. In the narrow window this starts to scroll, and
        // going on to the place no longer drops a unit; in the wide one all cards fit and the same
        // path places Bastion.
        Drag(start, start + new Vector2(100, 0), Place(0));
        Assert.Equal(expected, Squad);
    }

    [Fact]
    public void Scrolling_to_a_unit_centers_its_card()
    {
        Open();
        Game.Host.Display.Resize(1080, 1920);
        Game.Wait(0.5);
        var card = Screen.PlayerUnitsView.Views[4];
        selection.ScrollToUnit(Screen, card.Data!.Id);
        Assert.Equal(Center(Screen.PlayerUnitsScrollRect).X, Center((Control)card).X, 1f);
    }

    [Fact]
    public void The_mouse_marks_the_vehicle_that_a_click_takes_back()
    {
        Open("Volcano");
        // The pointer goes to the vehicle first and then to an empty place, so the second round
        // also proves that the mark and the hand cursor disappear again.
        foreach (var (place, cursor) in new[] { (0, CursorShape.Hand), (1, CursorShape.Arrow) })
        {
            Game.Host.Pointers.Move(0, Place(place));
            Game.Wait(0.5);
            Assert.Equal(cursor, Game.Host.Pointers.Cursor);
            Assert.Equal(place == 0, selection.PlayerSelectCommand.Units[0]!.GetView().IsHovered);
        }
    }

    [Fact]
    public void A_full_squad_takes_no_sixth_unit()
    {
        Open("Bastion", "Volcano", "Glacier", "Tempest", "Prism");
        Click(Card("Oracle"));
        Assert.Equal("Bastion Volcano Glacier Tempest Prism", Squad);
    }

    [Fact]
    public void A_stored_squad_can_name_unknown_units_and_too_many()
    {
        // Leviathan is unknown, the second Volcano is a duplicate and Glacier is sixth in a squad
        // of five. All three are dropped, and the others keep their places instead of moving up.
        Open("Volcano", "Leviathan", "Volcano", null, "Oracle", "Glacier");
        Assert.Equal("Volcano - - - Oracle", Squad);
    }

    [Fact]
    public void Quick_deploy_places_the_strongest_units()
    {
        Open("Oracle");
        Click(Screen.QuickDeployButtonGO.GetComponent<Button>()!);
        // The expected order relies on the cards being sorted from strongest to weakest.
        var strongest = Screen.PlayerUnitsView.Views.Take(5).Select(card => card.Data!.Id);
        Assert.Equal(string.Join(' ', strongest), Squad);
    }

    [Fact]
    public void Enter_starts_the_fight_with_at_least_one_unit()
    {
        Open();
        Press(Key.Enter);
        Assert.Empty(results);
        Click(Card("Oracle"));
        Press(Key.Enter);
        var result = Assert.Single(results);
        Assert.True(result.IsStartBattle);
        Assert.Equal(["Oracle"], result.PlayerUnits.Select(unit => unit.Id));
        Assert.Equal(5, result.EnemyUnits.Length);
    }

    [Fact]
    public void Leaving_during_a_drag_removes_the_dragged_vehicle()
    {
        Open();
        // The pauses between press, move and Escape let the drag begin, so the screen is left with
        // a vehicle still hanging on the pointer.
        Game.Host.Pointers.Press(0, Center(Card("Oracle")));
        Game.Wait(0.1);
        Game.Host.Pointers.Move(0, Place(0));
        Game.Wait(0.1);
        Press(Key.Escape);
        PressEscape();
        selection.Dispose();
        // The pointer is released only after the presenter is disposed, when nothing may react to
        // it any more. Two Escapes and this release together leave one result and no vehicle of
        // Oracle.
        Game.Host.Pointers.Release(0);
        Game.Wait(1);
        Assert.Equal([false], results.Select(result => result.IsStartBattle));
        Assert.DoesNotContain(Game.Host.Scenes.FindAll<VehicleView>(), unit => unit.Id == "Oracle");
    }

    private void Open(params string?[] squad)
    {
        selection = AutoBattleSquadScreens.OpenSelection(Game, squad);
        selection.Subscribe(results.Add);
    }

    private Control Card(string id) => (Control)Screen.PlayerUnitsView.Views.First(card => card.Data!.Id == id);

    private Vector2 Place(int place) =>
        Manager.Camera.WorldToScreen(Manager.SpawnPoints[0].Points[place].Transform.Position).AsVector2();

    /// <summary>
    /// The centre comes from the rectangle and not from the transform's origin, which lies
    /// elsewhere if the pivot isn't in the middle.
    /// </summary>
    private static Vector2 Center(Control control) => control.Transform.ToScreen(control.Transform.Rect.Center);

    /// <summary>
    /// The stop halfway gives the drag a movement in between, instead of one jump to the target.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to) => Drag(from, Vector2.Lerp(from, to, 0.5f), to);

    private void Drag(Vector2 from, params Vector2[] stops)
    {
        Game.Host.Pointers.Press(0, from);
        // Press, moves and release are separated by frames, so that the input is handled as a drag
        // and not as one event.
        Game.Host.Step();
        foreach (var stop in stops)
        {
            Game.Host.Pointers.Move(0, stop);
            Game.Host.Step(2);
        }
        Game.Host.Pointers.Release(0);
        Game.Host.Step(2);
    }

    private void Press(Key key)
    {
        Game.Host.Keys.Press(key);
        Game.Host.Keys.Release(key);
        Game.Wait(0.5);
    }
}
