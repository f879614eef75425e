import type { createEntityQuery } from "@/foundation/query/resource";

type EntityQuery<Entity> = Pick<ReturnType<typeof createEntityQuery<Entity>>, "ensure" | "set" | "invalidate">;

/**
 * Creates an updater for every cached copy of a record: the signed-in user's own is cached under its id and under an
 * alias ("me", "my"). Uncached records are left for the next query to fetch.
 */
export function createUpdateEverywhere<Entity>(
  { ensure, set, invalidate }: EntityQuery<Entity>,
  own: string,
  getId: (entity: Entity) => string,
) {
  return async (id: string, updater: (entity: Entity) => Entity): Promise<void> => {
    try {
      const [entity, mine] = await Promise.all([ensure(id), ensure(own)]);
      const updated = updater(entity);
      set(getId(entity), updated);
      if (getId(mine) === getId(entity)) set(own, updated);
    } catch {
      await invalidate(id);
    }
  };
}
