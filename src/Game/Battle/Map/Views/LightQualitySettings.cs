namespace Skirmish.Battle.Map.Views;

/// <summary>Lets the sun cast shadows only in high quality.</summary>
public sealed class LightQualitySettings : Component
{
    protected override void OnCreated() => Host.Current.World.HasShadows = QualityHandler.Quality == Quality.High;
}
