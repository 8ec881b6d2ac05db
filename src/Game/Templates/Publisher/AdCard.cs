using Skirmish.Framework;
using Skirmish.Publisher.Ads;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Publisher;

internal static class AdCardTemplate
{
    [Template("Publisher/AdCard.prefab")]
    private static void Card(AdCard a) => a.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(
        Dim(),
        Panel(Night, Middle().Sized(920, 1280),
            Spot(),
            Groove(Bottom(262).Sized(840, 64), a.progress = Fill(Coin, 0), a.seconds = Text(OnTab)),
            a.breakOff = Press(Grey, Bottom(120).Sized(400, 120), Text(OnButton, text: Say("ad_break"))),
            a.complete = Press(Gold, Bottom(120).Sized(560, 140),
                Text(OnButton, text: Say("ad_complete")),
                Motions.Pulse(from: 0.95f).WhenShown()),
            Motions.Pop().WhenShown())));

    // Nobody pays for these, so they may be about anything.
    private static Image Spot()
    {
        var (surface, icon, words) = Host.Current.Random.Pick<(Plate, string, string)>(
        [
            (Violet, "Helicopter", Say("ad_spot_rotors")),
            (Teal, "CarWash", Say("ad_spot_wash")),
            (Orange, "Sofa", Say("ad_spot_movers")),
            (Blue, "Ferry", Say("ad_spot_hotel")),
            (Pink, "Umbrella", Say("ad_spot_umbrella")),
        ]);
        return Panel(surface, Top(480).Sized(840, 880),
            Panel(new Plate(Color.White.WithAlpha(0.16f)) { Radius = 230 }, Top(330).Sized(460, 460),
                Icon(icon, Middle().Sized(340, 340)),
                Motions.Pulse(from: 0.94f, seconds: 1.2).WhenShown()),
            Text(Title, Bottom(150).Sized(760, 240), words));
    }
}
