namespace Skirmish.Ui.Events.Race;

/// <summary>What one line of the race screen shows.</summary>
public sealed class RaceMemberUiData(Sprite icon, string name, Sprite copterSprite, Func<int> getProgress)
{
    public Sprite Icon { get; private set; } = icon;
    public string Name { get; private set; } = name;
    public Sprite CopterSpite => copterSprite;

    /// <summary>The result of the last <see cref="GetProgress"/>.</summary>
    public int OldProgress { get; private set; } = getProgress();
    public bool IsProgressChanged => getProgress() != OldProgress;

    public int GetProgress() => OldProgress = getProgress();

    public void ChangeName(string newName) => Name = newName;

    public void ChangeIcon(Sprite newIcon) => Icon = newIcon;
}
