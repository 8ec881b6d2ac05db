/*
 * Tests the player profile by clicks and keys: editing the nickname, choosing an avatar, and
 * hiding the screen under a dialog. These tests start from OpenFromCounter, which reaches the
 * profile through the menu, and compare the screen with the stored profile. The last test opens
 * the account level screen directly and checks how it formats bonuses.
 */
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Engine.Input;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class ProfileTests : ScreenTest
{
    private IProfileManager Profile => Game.Get<IProfileManager>();

    /// <summary>
    /// A null in stored means that the old name must remain. "ThirteenChars" has 13 characters, is
    /// cut to the 12 of "ThirteenChar" and still shows the error. The Escape row types a valid name
    /// and abandons it.
    /// </summary>
    [Theory]
    [InlineData("Ada_1", "Ada_1", false)]
    [InlineData("Al", null, true)]
    [InlineData("A B-C", null, true)]
    [InlineData("ThirteenChars", "ThirteenChar", true)]
    [InlineData("Ada_1", null, false, Key.Escape)]
    public void A_nickname_is_stored_only_if_it_is_valid_and_submitted(
        string typed, string? stored, bool showsError, Key lastKey = Key.Enter)
    {
        var screen = OpenFromCounter();
        var oldName = Profile.Nickname;
        var field = screen.view.GetTextInput(TextInputRole.Unknown).InputField;
        Click(screen.view.GetButton(ButtonRole.Edit).Button);
        field.Value = typed;
        // Read before any key is pressed, so the error has to follow the typing itself.
        Assert.Equal(showsError, screen.view.GetObject(ObjectRole.Unknown).Object.IsActive);

        Game.Host.Keys.Press(lastKey);
        Game.Wait(0.1);
        // The field must agree with the profile, so a refused or abandoned entry also has to
        // disappear from the field.
        Assert.Equal((stored ?? oldName, stored ?? oldName), (Profile.Nickname, field.Value));
    }

    [Fact]
    public void An_unlocked_avatar_can_be_applied_and_a_locked_one_cannot()
    {
        var profile = OpenFromCounter();
        var mark = profile.view.GetObject(ObjectRole.Notification).Object;
        Assert.True(mark.IsActive);
        // The button with the Rename role opens the avatar choice; the nickname is edited through
        // the Edit role.
        Click(profile.view.GetButton(ButtonRole.Rename).Button);
        Game.Wait(0.5);
        var choice = Assert.IsType<PlayerCustomizationLayout>(Ui.GetTopLayout());
        var items = choice.view.GetContainer(ContainerRole.Container).Instances;

        // The last item is the locked one, so using it leaves the icon at "Default"; the item at
        // index 1 is unlocked.
        Assert.Equal("Default", PickAndUse(items[^1]));
        Assert.Equal("Badger", PickAndUse(items[1]));
        PressEscape();
        Assert.Equal("Badger", profile.view.GetImage(ImageRole.Icon).Image.Sprite!.Name);
        Assert.False(mark.IsActive);

        string PickAndUse(SceneObject item)
        {
            Click(item.GetComponent<StatefulComponent>()!);
            Click(choice.buttonView);
            return Profile.Icon.IconId;
        }
    }

    [Fact]
    public void A_dialog_hides_the_one_below_until_it_closes()
    {
        var profile = OpenFromCounter();
        Click(profile.view.GetButton(ButtonRole.Info).Button);
        Game.Wait(0.5);
        // The covered profile is only made transparent, which is why the same object can be
        // checked again after Escape.
        Assert.Equal(0, profile.GetComponent<ControlGroup>()!.Alpha);
        PressEscape();
        Game.Wait(0.5);
        Assert.Equal(1, profile.GetComponent<ControlGroup>()!.Alpha);
    }

    /// <summary>From this level on, the sum of the float bonuses is 24.550001.</summary>
    [Fact]
    public void The_account_level_shows_its_bonuses_without_rounding_errors()
    {
        Game.Grant(new AccountLevelExpReward(14_400));
        var account = Db.Instance.User.Value.AccountLevelData;
        // The expected texts hold for level 57 only, so a changed level table fails here first.
        Assert.Equal(57, account.Level);
        var screen = Game.Open<AccountLevelLayout, ShowAccountLevelPopUpData>(new(account, HasAnimation: false));
        Assert.Equal(("+24.55%", "+45.4%"), (screen.damageText.Text, screen.goldText.Text));
    }

    /// <summary>
    /// Leaves the profile on top after its opening animation; the type check fails if the counter
    /// led elsewhere.
    /// </summary>
    private PlayerProfileLayout OpenFromCounter()
    {
        MenuScreens.OpenMenu(Game, level: 11);
        Click(Ui.TopPanel.AccountLevelCounter);
        Game.Wait(0.5);
        return Assert.IsType<PlayerProfileLayout>(Ui.GetTopLayout());
    }
}
