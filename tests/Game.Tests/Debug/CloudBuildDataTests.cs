/*
 * Checks that a revision is seven characters of the commit plus the branch without "refs/heads/",
 * and "Unknown" without a commit, whatever the branch.
 */
using Skirmish.Debug.Overlay;

namespace Skirmish.Game.Tests.Debug;

public sealed class CloudBuildDataTests
{
    [Theory]
    [InlineData("0123456789abcdef0123456789abcdef01234567", "refs/heads/fix/trails", "0123456 fix/trails")]
    [InlineData("abc", "", "abc")]
    [InlineData("", "refs/heads/main", "Unknown")]
    public void The_revision_is_short(string commit, string branch, string expected) =>
        Assert.Equal(expected, new CloudBuildData("1.0", commit, branch).Revision);
}
