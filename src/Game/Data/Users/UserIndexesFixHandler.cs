namespace Skirmish.Data.Users;

public static class UserIndexesFixHandler
{
    /// <summary>Splits the completed levels between the two lists again, in case the number of tutorial levels changed.</summary>
    public static (int TutorialLevelIndex, int LevelIndex) GetCorrectIndexes(
        int tutorialLevelCount, int userTutorialLevelIndex, int userSimpleLevelIndex)
    {
        var completed = userTutorialLevelIndex + userSimpleLevelIndex;
        var tutorialIndex = Math.Min(completed, tutorialLevelCount);
        return (tutorialIndex, completed - tutorialIndex);
    }
}
