using Skirmish.Publisher.Configs;

namespace Skirmish.Publisher.Kit;

/// <summary>The game configuration as the SDK delivers it.</summary>
public sealed class HalvorGameConfig : TarnWrapperGameConfig;
