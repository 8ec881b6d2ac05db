namespace Skirmish.Ui.AutoBattle;

/// <summary>The player's share of both sides' health or combat power, with a marker where the sides meet.</summary>
public sealed class HealthBalanceBar : Control
{
    /// <summary>The least part of the bar on each side of the marker, which must not cover the portraits.</summary>
    private const float MarkerMargin = 0.07f;

    /// <summary>In seconds.</summary>
    public float progressFillDuration = 0.2f;

    public Image fill = null!;
    public Control marker = null!;

    private float target = 0.5f;

    /// <summary>The bar keeps its state if both sums are 0.</summary>
    /// <param name="player">The sum for all units of the player.</param>
    /// <param name="enemy">The sum for all units of the enemy.</param>
    public void Show(float player, float enemy)
    {
        if (player + enemy > 0) target = player / (player + enemy);
    }

    protected override void OnCreated() => Apply(target);

    protected override void OnUpdate()
    {
        if (fill.FillAmount != target)
            Apply(float.Lerp(fill.FillAmount, target, Math.Min(RealTime.Delta / progressFillDuration * 3, 1)));
    }

    private void Apply(float share)
    {
        if (Math.Abs(share - target) < 0.0005f) share = target;
        fill.FillAmount = share;
        marker.Transform.AnchorMin = marker.Transform.AnchorMax =
            new Vector2(Math.Clamp(share, MarkerMargin, 1 - MarkerMargin), 0.5f);
    }
}
