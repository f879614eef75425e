import { createOnce } from "../http/create-once";

interface EntityList<Entity, Id> {
  /** The ids that the page knows. */
  read: () => Id[] | undefined;
  findAdded: (earlierIds: readonly Id[], isWanted: (entity: Entity) => boolean) => Promise<Entity | undefined>;
}

/** For a list that is cached as one value. */
export const toEntityList = <Entity, Id>(
  query: { read: () => Entity[] | undefined; fetch: () => Promise<Entity[]> },
  getId: (entity: Entity) => Id,
): EntityList<Entity, Id> => ({
  read: () => query.read()?.map(getId),
  findAdded: async (earlierIds, isWanted) =>
    (await query.fetch()).find((entity) => !earlierIds.includes(getId(entity)) && isWanted(entity)),
});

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
      list.findAdded(earlierIds, (entity) => isRequested(entity, request)),
  });
