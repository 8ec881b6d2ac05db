namespace Skirmish.Framework.Quality;

/// What the game shows at the moment.
public enum QualityConfigType { Main, AutoBattlerPreview, AutoBattler }
