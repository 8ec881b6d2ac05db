using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Buttons;
using static Skirmish.Templates.Kit.ButtonSize;
using static Skirmish.Templates.Kit.Decor;
using static Skirmish.Templates.Kit.Frames;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Pictures;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Prizes;

namespace Skirmish.Gallery.Samples;

/// All pictures by their names, and the small parts of the kit.
internal static class KitSample
{
    [Template("Samples/Kit")]
    private static void Kit(CanvasRoot page) => page.Has(Page(BlueRoom,
        Group(Whole(), [.. Subject.Names.Select((name, i) =>
            Art(name, TopLeft(108 + i % 5 * 216, 104 + i / 5 * 212).Sized(190, 164)).Has(Text(Note, Bottom(-18), name)))]),
        Push(Gold, Main, Top(1400, -200), "MAIN"),
        Push(Green, Compact, Top(1354, 330), "240", "Diamond"),
        Disabled(Compact, Top(1454, 330), "DONE"),
        Push(Blue, Medium, Top(1580, -320), "MEDIUM"),
        Push(Green, Medium, Top(1580, 110), "FREE", "Ad"),
        Close(Top(1580, 420)),
        RewardCard(Goods, Top(1780, -420).Sized(170, 170), "Coins1", "500"),
        RewardCard(Goods, Top(1780, -210).Sized(170, 170), "Coins1", "500", Claim.Locked),
        RewardCard(Goods, Top(1780, 0).Sized(170, 170), "Coins1", "500", Claim.Ready),
        RewardCard(Goods, Top(1780, 210).Sized(170, 170), "Coins1", "500", Claim.Taken),
        Profit(Top(1780, 420).Sized(200, 200), "450%", "VALUE")));
}
