using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Meta;

/// Small records of the menus.
public interface IMetaRepositoryService : IRepositoryService;
