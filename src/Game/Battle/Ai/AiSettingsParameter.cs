/*
 * Wraps loaded AI settings as an IParameter, to be passed where one is expected.
 */
using Skirmish.Framework.Parameters;

namespace Skirmish.Battle.Ai;

public sealed record AiSettingsParameter(AiSettings AISettings) : IParameter;
