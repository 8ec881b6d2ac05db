using Skirmish.Framework.Serialization;

namespace Skirmish.Events.Progress;

/// <summary>Names what a quest, battle pass or event counts.</summary>
public interface IProgressConfig : IJsonConvertable;
