import { createOnce } from "../http/create-once";

interface EntityList<Entity, Id> {
  getId: (entity: Entity) => Id;
  /** The ids that the page knows. */
  read: () => Id[] | undefined;
  fetchAll: () => Promise<Entity[]>;
}

/** For a list that is cached as one value. */
export const toEntityList = <Entity, Id>(
  query: { read: () => Entity[] | undefined; fetch: () => Promise<Entity[]> },
  getId: (entity: Entity) => Id,
): EntityList<Entity, Id> => ({ getId, read: () => query.read()?.map(getId), fetchAll: () => query.fetch() });

/** The entity that the service has in addition to the earlier ones. */
export async function findAdded<Entity, Id>(
  { getId, fetchAll }: Pick<EntityList<Entity, Id>, "getId" | "fetchAll">,
  earlierIds: readonly Id[],
  isWanted: (entity: Entity) => boolean,
): Promise<Entity | undefined> {
  return (await fetchAll()).find((entity) => !earlierIds.includes(getId(entity)) && isWanted(entity));
}

/**
 * `createOnce` for what a list shows: an unanswered attempt has made the entity that the list has gained and that is
 * the requested one.
 */
export const createListedOnce = <Request, Made, Entity extends Made, Id>(
  list: EntityList<Entity, Id>,
  create: (request: Request) => Promise<Made>,
  isRequested: (entity: Entity, request: Request) => boolean,
) =>
  createOnce({
    create,
    getMark: list.read,
    find: (request: Request, earlierIds: Id[]): Promise<Made | undefined> =>
      findAdded(list, earlierIds, (entity) => isRequested(entity, request)),
  });
