namespace Skirmish.Framework.Messages;

/// <summary>An open message about progress that could not be loaded or saved.</summary>
public interface IProgressMessage;
