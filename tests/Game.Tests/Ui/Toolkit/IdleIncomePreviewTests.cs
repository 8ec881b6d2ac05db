/*
 * Checks that an IdleIncomePreview drives the view assigned to it: the action button, the progress
 * bar and the image tied to a state. The view is assigned before the preview is attached and
 * shown; the test then works through the preview and reads the controls.
 */
using System.Reactive;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Game.Tests.Ui.Toolkit;

public sealed class IdleIncomePreviewTests : ToolkitTest
{
    [Fact]
    public void The_button_claims_the_latest_income()
    {
        var full = EmptyImage().VisibleIn(StateRole.Complete);
        var bar = ProgressBar(Green).As(ImageRole.Progress);
        var view = View(Stretch(), bar, CompactButton(Green, Text()).As(ButtonRole.Action), full)
            .WithStates(StateRole.Active, StateRole.Complete);
        var preview = new IdleIncomePreview { component = view };
        Show(view.With(preview));
        var claimed = new List<string>();
        // Initializes the same preview twice, each time with a new command. A first subscription
        // left in place would add "first" to claimed on the click.
        foreach (var income in (string[])["first", "second"])
        {
            var claim = new ReactiveCommand<Unit>();
            claim.Subscribe(_ => claimed.Add(income));
            preview.Initialize(new IIdleIncomeView.Data(
                new Dictionary<Type, float>(), claim, null!, 1, TimeSpan.Zero, new ReactiveProperty<bool>(false)));
        }
        view.GetButton(ButtonRole.Action).Button.Click();
        Assert.Equal(["second"], claimed);

        preview.RefreshProgress(0.25f);
        preview.SetState(IIdleIncomeView.State.Complete);
        Assert.Equal((0.25f, true), (bar.Value, full.IsActive));
        preview.Hide();
        Assert.False(view.IsActive);
    }
}
