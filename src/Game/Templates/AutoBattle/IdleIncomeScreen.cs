using Skirmish.Templates.Kit;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The income collected since the last claim, over the entry screen.</summary>
internal static class IdleIncomeScreen
{
    [Template("Sketch/IdleIncome")]
    private static void IdleIncome(CanvasRoot page) => page.Has(Dialog(Teal, "PATROL", CloseButton(),
        Showcase(Lagoon, Box(ContentWidth, 470),
            Hero("CoinCart", Center(0, 20).Sized(520, 380), Cream),
            LevelBadge(Blue, "18", size: 130).At(TopLeft(94, 90)), Text(Small, TopLeft(94, 172).Sized(180, 40), "LEVEL"),
            Amount("Star", "124.50 / h", Large).At(Bottom(44))),
        Group(Box(ContentWidth, 120),
            Text(Medium, Top(20).Sized(ContentWidth, 46), "Collected for 5h 12m").AlignLeft(),
            Chip("Clock", "Full after 8h", Small).At(TopRight(144, 22)).WithWidth(288),
            ProgressBar(Green, 0.65f, "65%", height: 60).At(Bottom(30)).WithWidth(ContentWidth - 6)),
        Row(RewardCard(Indigo, "Star", "647"), RewardCard(Indigo, "Coins2", "3 120"), RewardCard(Indigo, "Token", "12"))
            .At(Box(ContentWidth, 256)),
        Row(Button(Blue, "+2 HOURS", "Ad").WithWidth(428).Has(CountPill(Violet, "2/3").At(Bottom(-12))),
            MainButton("CLAIM").WithWidth(448)).At(Box(ContentWidth, 176))));
}
