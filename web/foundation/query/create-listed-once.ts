import { createOnce } from "../http/create-once";

interface EntityList<Entity, Id> {
  getId: (entity: Entity) => Id;
  /** Reads the list from the service. */
  fetchAll: () => Promise<Entity[]>;
}

/** For a list that is cached as one value. */
export const toEntityList = <Entity, Id>(
  query: { fetch: () => Promise<Entity[]> },
  getId: (entity: Entity) => Id,
): EntityList<Entity, Id> => ({ getId, fetchAll: () => query.fetch() });

export const readIds = async <Entity, Id>({ getId, fetchAll }: EntityList<Entity, Id>): Promise<Id[]> =>
  (await fetchAll()).map(getId);

/** The entity that the service has in addition to the earlier ones. */
export async function findAdded<Entity, Id>(
  { getId, fetchAll }: EntityList<Entity, Id>,
  earlierIds: readonly Id[],
  isWanted: (entity: Entity) => boolean,
): Promise<Entity | undefined> {
  return (await fetchAll()).find((entity) => !earlierIds.includes(getId(entity)) && isWanted(entity));
}

interface ListedCreation<Request, Made, Entity> {
  create: (request: Request) => Promise<Made>;
  isRequested: (entity: Entity, request: Request) => boolean;
  /** As for `createOnce`. */
  update: (made: Made, request: Request) => Promise<Made | undefined>;
}

/**
 * `createOnce` for what a list shows: an unanswered attempt has made the entity that the list has gained and that is
 * the requested one.
 */
export const createListedOnce = <Request, Made, Entity extends Made, Id>(
  list: EntityList<Entity, Id>,
  { create, isRequested, update }: ListedCreation<Request, Made, Entity>,
) =>
  createOnce({
    create,
    getMark: () => readIds(list),
    find: (request: Request, earlierIds: Id[]): Promise<Made | undefined> =>
      findAdded(list, earlierIds, (entity) => isRequested(entity, request)),
    update,
  });
