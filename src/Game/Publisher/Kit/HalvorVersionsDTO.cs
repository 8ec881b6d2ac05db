namespace Skirmish.Publisher.Kit;

/// <summary>The configuration versions that the publisher's service lists for this game.</summary>
public sealed record HalvorVersionsDTO(HalvorVersionDTO[] versions);

public sealed record HalvorVersionDTO(string version, string comment = "", int enabled = 1, string binded = "");
