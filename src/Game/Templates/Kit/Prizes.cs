/*
 * Builds the controls that show rewards and offers: amounts, cards, chips, badges and progress
 * bars. RewardCard does most of the work: it derives its measures from the size of the place, lets
 * the claim state choose colour and marks, and layers surface, picture and amount through
 * Showcase, Art and Amount. TokenCard and TimeLeft only fill in arguments for RewardCard and Chip.
 * Nothing is stored here between calls; pictures come from Art, which keeps them by name and size.
 */
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Decor;
using static Skirmish.Templates.Kit.Pictures;

namespace Skirmish.Templates.Kit;

/// <summary>
/// RewardCard gives each state its own look, while Frames.ListRow draws Locked and Taken alike.
/// Both have a default arm, so a new state would compile and quietly take that look.
/// </summary>
public enum Claim { Ahead, Locked, Ready, Taken }

/// What can be won or bought, and how far away it is.
public static class Prizes
{
    /// A number behind the picture of what it counts, both in the middle of the place.
    public static Control Amount(Subject? picture, string number, TextLook look, Place place)
    {
        // All measures follow the size of the writing: at 44 the gap is 7.92 and the picture 57.2
        // square. The 300 and the height apply only to a place without a size.
        var row = new Row { Spacing = look.Size * 0.18f }.In(place, 300, look.Size * 1.5f);
        if (picture != null) row.Has(Art(picture, Middle().Sized(look.Size * 1.3f, look.Size * 1.3f)));
        var label = Text(look, Middle(), number);
        label.IsWrapped = false;
        return row.Has(label);
    }

    /// A coloured, lit surface for pictures to stand on. What is on it is cut off at its edge.
    public static Image Showcase(Plate color, Place place, params ReadOnlySpan<Component> inside) =>
        Panel(color.Solid(8) with { Radius = 30, Edge = 0.5f }, place, new Mask { Radius = 26 }.In(Whole(4, 4, 4, 8), 0, 0).Has(inside));

    /// One reward on the colour of its rarity.
    public static Control RewardCard(Plate color, Place place, Subject picture, string amount, Claim state = Claim.Ahead, Subject? counted = null)
    {
        var size = place.Size ?? new Vector2(216, 248);
        // Height alone picks the writing: the usual 248 gets Strong at 44, 300 or more gets 64,
        // and less than 200 gets Usual at 36.
        var look = size.Y >= 300 ? Large with { Size = 64 } : size.Y >= 200 ? Strong : Usual;
        var (strip, isTaken) = (look.Size * 1.3f, state == Claim.Taken);
        // What the strip leaves for the picture. The usual card has a strip of 57.2, so the room
        // is 192 by 176.8 and its middle lies 98.4 below the upper edge.
        var room = new Vector2(size.X - 24, size.Y - strip - 14);
        var middle = Top(room.Y / 2 + 10);
        var card = Group(place.Sized(size.X, size.Y));
        // Added to the card ahead of the showcase, and not inside it, where the mask would cut off
        // what reaches beyond the edge.
        if (state == Claim.Ready) card.Has(Glow(Whole(-size.Y * 0.55f), Warm), Adorn(new Plate(Color.White) { Radius = 40 }, Whole(-10)));
        // Taken and Ready replace the colour passed in. This has to come before the surface, the
        // strip and the outline of the amount, which all derive from it.
        color = state switch { Claim.Taken => Locked with { Top = Color.Hex("#46557F"), Bottom = Color.Hex("#303C62") }, Claim.Ready => Gold, _ => color };
        card.Has(Showcase(color, Whole(),
            isTaken ? Group(Whole()) : Shine(middle.Sized(size.X * 1.4f, size.X * 1.4f), Color.White, 0.42f, rays: size.Y >= 300 ? 0.5f : 0.2f),
            Adorn(new Plate((color.Bottom * color.Bottom).Times(0.8f).WithAlpha(0.62f)) { Radius = 0 }, Bottom(strip / 2).Sized(size.X, strip))));
        // These lie on the card itself, outside the mask of the showcase, so its edge does not
        // crop them.
        card.Has(
            Art(picture, middle.Sized(room.X * 0.94f, room.Y + 2)).Colored(isTaken ? Color.Hex("#B0B8D880") : Color.White),
            Amount(counted, amount, look.On(color) with { Color = isTaken ? Faded : Color.White }, Bottom(strip / 2 + 6).Sized(size.X - 12, strip + 8)));
        return state switch
        {
            Claim.Taken => card.Has(Art("Check", middle.Sized(104, 96))),
            Claim.Locked => card.Has(Art("Lock", TopRight(12, 16).Sized(62, 62))),
            Claim.Ready => card.Has(Sparkles(middle.Sized(room.X, room.Y), 3, 44), Buttons.Notice(TopRight(6, 6))),
            _ => card,
        };
    }

    /// Tokens of one unit: its portrait, with a token before the amount.
    public static Control TokenCard(Plate rarity, Place place, Subject unit, string amount, Claim state = Claim.Ahead) =>
        RewardCard(rarity, place, unit, amount, state, counted: "Token");

    /// A dark pill whose picture stands out of its left end.
    public static Image Chip(Subject picture, Place place, string words, TextLook? look = null)
    {
        // At the usual height of 60 the picture is 81 wide with its middle 18 from the left, so it
        // stands out by 22.5.
        var size = place.Size ?? new Vector2(260, 60);
        return Panel(new Plate(Color.Hex("#111833")) { BorderWidth = 3, BorderColor = Color.White.WithAlpha(0.22f) }, place.Sized(size.X, size.Y),
            Art(picture, Left(size.Y * 0.3f, 2).Sized(size.Y * 1.35f, size.Y * 1.35f)),
            Text(look ?? Usual, Whole(size.Y * 0.9f, 0, 14, 0), words));
    }

    public static Image TimeLeft(Place place, string time) => Chip("Clock", place, time);

    /// How good a deal is.
    public static Image Profit(Place place, string number, string word)
    {
        // The place must have a size, or this throws. The word stops shrinking at 30, which is
        // reached at a width of 200.
        var side = place.Size!.Value.X;
        return Adorn(Ornaments.Burst(Violet with { Top = Color.Hex("#B05CFF"), Bottom = Color.Hex("#6428D0") }), place).Has(
            Text(Large.On(Violet) with { Size = side * 0.235f }, Middle(0, side * 0.08f), number).Colored(Color.Hex("#FFF07A")),
            Text(Note.On(Violet) with { Size = Math.Max(30, side * 0.15f) }, Middle(0, -side * 0.125f), word)).Tilted(-10);
    }

    /// <summary>
    /// The writing is 0.44 of the height, so here too the place needs a size.
    /// </summary>
    public static Image LevelBadge(Plate color, Place place, string level) =>
        Adorn(Ornaments.Hexagon(color), place).Has(Text(Strong.On(color) with { Size = place.Size!.Value.Y * 0.44f }, Whole(), level));

    /// <summary>
    /// The part is handed on as the fill amount unchanged. Bars lower than 50, such as the one of
    /// 40 in Frames.Counters, get the smaller writing.
    /// </summary>
    public static Image Progress(Plate color, Place place, float part, string words = "") =>
        Panel(new Plate(Ink, Color.Hex("#1A2344")) { Radius = 18, BorderWidth = 3, BorderColor = Contour }, place,
            new Image { Sprite = color with { Radius = 15, Shadow = 0, Gloss = 0.3f }, Filling = Filling.Bar, FillAmount = part }.In(Whole(3), 0, 0),
            Text(place.Size!.Value.Y < 50 ? Note : Usual, Whole(-6), words));

    /// A price that no longer holds.
    public static Label OldPrice(Place place, string price, TextLook look) => Text(look, place, price).Colored(Color.Hex("#DDE5FA")).Has(
        Adorn(new Plate(Alarm), Middle().Sized(look.Size * price.Length * 0.62f, look.Size / 9)).Tilted(8));
}
