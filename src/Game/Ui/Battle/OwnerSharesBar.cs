using Skirmish.Data.Battles;

namespace Skirmish.Ui.Battle;

/// <summary>Stacked bars, one per owner: each is filled to the sum of the shares up to its owner, the first in front.</summary>
public sealed class OwnerSharesBar : Control
{
    private const double FillSeconds = 0.3;

    public Image barTemplate = null!;
    public Control progressParent = null!;

    private readonly OrderedDictionary<string, Image> progressImages = [];

    public IReadOnlyDictionary<string, Image> Bars => progressImages;

    public void Build(PlayersSettings players)
    {
        foreach (var bar in progressImages.Values) bar.Object.Destroy();
        progressImages.Clear();
        foreach (var owner in players.Settings.Where(owner => owner.Id != players.NeutralId))
        {
            var bar = progressImages[owner.Id] = barTemplate.Instantiate(progressParent.Object);
            bar.Object.SiblingIndex = 0;
            bar.Color = owner.UiProgressColor;
            bar.FillAmount = 0;
        }
    }

    /// <summary>An owner without a share keeps its fill.</summary>
    public void Refresh(IReadOnlyDictionary<string, float> progress)
    {
        var sum = 0f;
        foreach (var (ownerId, bar) in progressImages)
        {
            if (!progress.TryGetValue(ownerId, out var share)) continue;
            sum += share;
            Tween.KillAll(bar);
            if (bar.FillAmount == 0) bar.FillAmount = sum;
            else bar.FillTo(sum, FillSeconds);
        }
    }
}
