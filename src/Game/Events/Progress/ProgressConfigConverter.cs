/*
 * Reads an IProgressConfig from JSON entirely through its base class.
 */
using Skirmish.Framework.Serialization;

namespace Skirmish.Events.Progress;

public sealed class ProgressConfigConverter : JsonConverterReadStrict<IProgressConfig>;
