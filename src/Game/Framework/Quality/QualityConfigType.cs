namespace Skirmish.Framework.Quality;

/// <summary>The screen context that a quality profile is chosen for.</summary>
public enum QualityConfigType { Main, AutoBattlerPreview, AutoBattler }
