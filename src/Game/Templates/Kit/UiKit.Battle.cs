using Skirmish.Framework;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

public static partial class UiKit
{
    /// <summary>The scale of the HUD in a wide window, whose camera keeps the margins of a narrow one.</summary>
    public const float HudScale = 0.68f;

    private const float BannerHeight = 204, WideBannerScale = 0.62f;

    /// <summary>
    /// The top of the battle HUD: a title over the owners' shares. It leaves the window's corners to the top panel.
    /// </summary>
    public static Image BattleBar(LabelSlot title, Control shares) =>
        Panel(BarSurface with { Radius = 34 }, Top(76).Sized(400, 120).AtWindow(),
                title.Fit(Large, Top(36).Sized(360, 60)),
                Panel(new Plate(Ink) { Radius = 14 }, Stretch(26, 70, 26, 22),
                    new Mask { Radius = 10 }.At(Stretch(4)).Has(shares.At(Stretch()))))
            .Wide(Top(76 * HudScale).AtWindow(), HudScale);

    /// <summary>The contents of a HUD button: a glyph over its meaning.</summary>
    public static Control HudCaption(string icon, LabelSlot caption) =>
        Group(Stretch(), Icon(icon, Top(42).Sized(62, 62)), caption.Fit(Medium, BottomStrip(40, y: 24)));

    /// <param name="cooldown">Covers the button as far as it is filled.</param>
    /// <param name="captions">The price and its alternatives, of which code shows one.</param>
    public static Button AbilityButton(Image icon, Image cooldown, params Control[] captions)
    {
        cooldown.Sprite = new Plate(Ink.WithAlpha(0.55f)) { Radius = 40 };
        cooldown.FillMode = FillMode.Clockwise;
        return CustomButton(Gold, 220, 220,
        [
            icon.At(Top(72).Sized(200, 150)),
            .. captions.Select(caption => caption.At(Bottom(36).Sized(190, 60))),
            cooldown.At(Stretch()),
        ]);
    }

    /// <summary>A title and two lines of text that let the pointer through.</summary>
    public static Image HintCard(LabelSlot title, LabelSlot body) => Panel(BarSurface with { Radius = 34 }, Stretch(),
            title.Fit(Large, Top(38).Sized(900, 56)).Colored(Yellow),
            body.Fit(Medium, Stretch(30, 64, 30, 12)))
        .With(new ControlGroup { ReceivesPointer = false });

    public static Image BossBadge(float size) => Panel(Red.Outlined(0) with { Radius = size / 2 }, Box(size, size),
        Icon("Skull", Stretch(size * 0.14f)));

    /// <summary>One line below the <see cref="BattleBar"/>. It pops in when it is activated.</summary>
    public static Image StatusChip(string icon, LabelSlot text) => Panel(Red.Outlined(0) with { Radius = 26 }, Box(480, 52),
            Icon(icon, Left(40).Sized(40, 40)), text.Fit(Medium, Stretch(72, 0, 24, 0)))
        .With(TimelinePresets.Pop(from: 0.5f).PlayOnEnable());

    /// <summary>
    /// A strip across the top of the window, which slides in while <paramref name="animation"/> plays. It is low enough to
    /// leave the topmost buildings visible.
    /// </summary>
    public static Control WarningBanner(LabelSlot caption, LabelSlot title, out Timeline animation)
    {
        var banner = Group(Stretch());
        var group = new ControlGroup { Alpha = 0 };
        var aboveWindow = new Vector2(0, BannerHeight);
        var content = Group(Box(980, 170),
            Ribbon(Red, title, width: 760, height: 130).At(Center(0, -38)),
            caption.Fit(Large, Center(0, 54).Sized(700, 60)).Colored(Yellow),
            BossBadge(120).At(Center(-450)), BossBadge(120).At(Center(450))).Inactive();
        animation = new Timeline(_ => new Sequence()
            .ThenCall(() =>
            {
                content.Object.SetActive(true);
                group.Alpha = 1;
            })
            .Then(banner.Transform.MoveAnchoredTo(Vector2.Zero, 0.15).From(aboveWindow))
            .Join(content.Transform.PopIn(from: 0.4f, seconds: 0.3))
            .ThenWait(2.3).Then(banner.Transform.MoveAnchoredTo(aboveWindow, 0.3))
            .ThenCall(() => group.Alpha = 0).InRealTime().OnKill(() => group.Alpha = 0));
        var strip = WinePage.Outlined(0) with { BorderColor = Negative, BorderWidth = 6 };
        return banner.Has(Panel(strip, AlongTop(BannerHeight, y: -8), Group(Center(), content).Wide(Center(), WideBannerScale))
                .Wide(AlongTop(BannerHeight * WideBannerScale, y: -8)))
            .With(group, animation, new DrawOrder { Layer = CanvasLayers.Tutorials, Order = 1 });
    }
}
