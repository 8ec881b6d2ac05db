namespace Skirmish.Ui.Events.Race;

/// <summary>What one line of the race screen shows.</summary>
public sealed class RaceMemberUiData(Sprite icon, string name, Sprite copterSprite, Func<int> getProgress)
{
    private int oldProgress = getProgress();

    public Sprite Icon { get; private set; } = icon;
    public string Name { get; private set; } = name;
    public Sprite CopterSpite => copterSprite;

    /// <summary>Whether the member has moved since the last <see cref="GetProgress"/>.</summary>
    public bool IsProgressChanged => getProgress() != oldProgress;

    public int GetProgress() => oldProgress = getProgress();

    public void ChangeName(string newName) => Name = newName;

    public void ChangeIcon(Sprite newIcon) => Icon = newIcon;
}
