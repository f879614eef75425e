import type { createEntityQuery } from "@/foundation/query/resource";

type EntityQuery<Entity> = Pick<ReturnType<typeof createEntityQuery<Entity>>, "ensure" | "set" | "invalidate">;

/**
 * Rewrites a record wherever it is cached: the signed-in person's own one stands under its id and under the
 * word for it ("me", "my"). What can't be read is fetched by the next reader.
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
