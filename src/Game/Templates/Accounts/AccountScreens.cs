using Skirmish.Templates.Arena;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Accounts;

/// <summary>The choice between two saved games, its confirmation, and the account screen.</summary>
internal static class AccountScreens
{
    private static readonly SavedGame
        local = new("THIS COMPUTER", "Computer", "Desk-PC, today 19:40", Blue, 17, 5, 3480, 120, Minutes: 5, "5 min ago"),
        cloud = new("CLOUD", "Cloud", "Notebook, yesterday 21:15", Violet, 42, 12, 12480, 345, Minutes: 1320, "22 h ago");

    [Template("Sketch/CloudChoice")]
    private static void Choice(CanvasRoot page) => page.Has(Dialog(Blue, "TWO SAVED GAMES", null,
        Text(Large, Box(860, 120), "Which one do you want to continue?\nThe other one will be deleted.").AcrossColumns(),
        Row(Game(local, cloud), Game(cloud, local)).AcrossColumns()));

    // The better value of each line is green.
    private static Control Game(SavedGame game, SavedGame other)
    {
        var isAhead = game.Level > other.Level;
        var card = Showcase(game.Color, Box(436, 1110),
            Rays(Top(160).Sized(760, 760), Color.White, 0.5f).Wide(Left(230, 130))).Wide(Box(900, 620)).Has(
            Art(game.Picture, Top(156).Sized(250, 190)).Wide(Left(230, 130), 1.3f),
            Text(Large.On(game.Color), Top(290).Sized(400, 56), game.Name).Wide(Left(230, -50)),
            Text(Small.On(game.Color), Top(340).Sized(420, 44), game.Source).Wide(Left(230, -100)).Colored(Cream),
            Panel(Inset, Top(654).Sized(400, 550),
                Text(Small, Top(36).Sized(360, 40), "LEVEL").Colored(Muted),
                Text(Title with { Size = 116 }, Top(120).Sized(360, 124), $"{game.Level}")
                    .Colored(isAhead ? Positive : Color.White),
                Line("Experience", "Account level", $"{game.AccountLevel}", game.AccountLevel > other.AccountLevel).At(Top(232)),
                Line("Coin", "Coins", $"{game.Coins:# ##0}", game.Coins > other.Coins).At(Top(316)),
                Line("Diamond", "Diamonds", $"{game.Diamonds}", game.Diamonds > other.Diamonds).At(Top(400)),
                Line("Clock", "Saved", game.Age, game.Minutes < other.Minutes).At(Top(484))).Wide(Right(230)),
            Button(isAhead ? Green : Blue, "CONTINUE").At(Bottom(92)).WithWidth(400).Wide(Left(230, -210)));
        return isAhead ? card.Has(Tag(Green, "MORE PROGRESS").WithWidth(350).At(Top(4)).Wide(Top(4, -220))) : card;
    }

    private static Control Line(string picture, string name, string value, bool isBetter)
    {
        var amount = Text(Medium, Right(84).Sized(160, 50), value).Colored(isBetter ? Positive : Color.White);
        amount.Align = TextAlign.Right;
        return Group(Box(364, 70),
            Art(picture, Left(30).Sized(60, 60)), Text(Small, Left(170).Sized(204, 44), name).Colored(Muted).AlignLeft(), amount);
    }

    [Template("Sketch/CloudConfirm")]
    private static void Confirm(CanvasRoot page) => page.Has(Dialog(Violet, "ARE YOU SURE?", CloseButton(),
        Outcome(cloud, "YOU CONTINUE", "Level 42, saved yesterday at 21:15", isKept: true),
        Outcome(local, "DELETED FOR GOOD", "Level 17, saved today at 19:40", isKept: false),
        Row(Button(Grey, "BACK"), Button(Green, "YES, LEVEL 42").WithWidth(460))));

    private static Control Outcome(SavedGame game, string title, string text, bool isKept)
    {
        var color = isKept ? game.Color : Grey;
        return Showcase(color, Box(ContentWidth, 250), Rays(Left(150).Sized(640, 640), Color.White, isKept ? 0.7f : 0)).Has(
            Art(game.Picture, Left(150).Sized(230, 180)).Colored(Color.White.WithAlpha(isKept ? 1 : 0.5f)),
            isKept ? Art("Check", Left(236, -64).Sized(90, 84)) : Icon("CloseThick", Left(236, -64).Sized(84, 84), Negative),
            Text(Heading.On(color), Left(580, 34).Sized(580, 70), title).Colored(isKept ? Color.White : Worse)
                .AlignLeft(),
            Text(Medium, Left(580, -40).Sized(580, 100), text).AlignLeft());
    }

    [Template("Sketch/Account")]
    private static void Account(CanvasRoot page) => page.Has(Dialog(Blue, "ACCOUNT", CloseButton(),
        Showcase(Indigo, Box(ContentWidth, 320), Rays(Left(160).Sized(760, 760), Cyan)).Has(
            Rival.Player.Face(220).At(Left(164)),
            Text(Heading, Left(600, 86).Sized(560, 70), Rival.Player.Name).AlignLeft(),
            Text(Medium, Left(600, 24).Sized(560, 50), "Player ID  7F3A-91C2").Colored(Cream).AlignLeft(),
            IconButton(Blue, "ContentCopy", 72).At(Right(70, 30)),
            Chip("Cloud", "Saved 2 min ago").WithWidth(400).At(Left(566, -72))),
        SectionTitle(Blue, "SIGN IN WITH", ContentWidth),
        Method("Computer", "This computer", "Signed in", isLinked: true, Art("Check", Box(90, 84))),
        Method("Gamepad", "Game platform", "Linked as CaptainMaple", isLinked: true, CompactButton(Grey, "UNLINK")),
        Method("Letter", "E-mail", "Not linked", isLinked: false, CompactButton(Green, "LINK")),
        Text(Small, Box(860, 84), "With a second way to sign in, your progress is safe\nwhen you lose this computer.")
            .Colored(Muted),
        Row(CompactButton(Red, "DELETE ACCOUNT").WithWidth(400), Button(Blue, "SIGN OUT").WithWidth(476))));

    private static Control Method(string picture, string name, string state, bool isLinked, Control action) => ListRow(
        RowPicture(picture),
        RowText(name, TopLeft(410, 56).Sized(440, 56), Large),
        Text(Medium, BottomLeft(410, 54).Sized(440, 50), state).Colored(isLinked ? Positive : Muted).AlignLeft(),
        action.At(Right(140))).WithWidth(ContentWidth);

    [Template("Sketch/AccountSignedOut")]
    private static void SignedOut(CanvasRoot page) => page.Has(Dialog(Blue, "ACCOUNT", CloseButton(),
        Showcase(Lagoon, Box(ContentWidth, 460), Hero("Cloud", Center(0, 10).Sized(460, 330), Cyan)),
        Text(Large, Box(840, 130), "Sign in to keep your progress safe\nand to play on other computers."),
        MainButton("SIGN IN")));

    private sealed record SavedGame(string Name, string Picture, string Source, Plate Color, int Level, int AccountLevel,
        int Coins, int Diamonds, int Minutes, string Age);
}
