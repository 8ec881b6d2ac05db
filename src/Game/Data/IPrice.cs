using Skirmish.Framework.Serialization;

namespace Skirmish.Data;

/// <summary>Describes what to pay. The price processor registered for its exact type charges it. Compared by value.</summary>
public interface IPrice : IJsonConvertable;
