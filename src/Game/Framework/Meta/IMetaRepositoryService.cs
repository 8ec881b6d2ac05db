using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Meta;

/// <summary>Persistent key-value storage for small pieces of menu state.</summary>
public interface IMetaRepositoryService : IRepositoryService;
