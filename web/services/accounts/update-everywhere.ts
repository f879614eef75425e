import type { createEntityQuery } from "@/foundation/query/resource";

type EntityQuery<Entity> = Pick<
  ReturnType<typeof createEntityQuery<Entity>>,
  "ensure" | "read" | "update" | "invalidate"
>;

/* The signed-in person's own record is cached under its alias ("me", "my"), under its id, or under both. */

/** Reads a cached record by its id, also where it is only cached under the alias. */
export function createFindEverywhere<Entity>(
  { read }: EntityQuery<Entity>,
  own: string,
  getId: (entity: Entity) => string,
) {
  return (id: string): Entity | undefined => {
    const mine = read(own);
    return read(id) ?? (mine && getId(mine) === id ? mine : undefined);
  };
}

/** Patches a record wherever it is cached, fetching it if it is missing. After a failure its next reader fetches it. */
export function createUpdateEverywhere<Entity>(
  query: EntityQuery<Entity>,
  own: string,
  getId: (entity: Entity) => string,
) {
  const find = createFindEverywhere(query, own, getId);
  return async (id: string, patch: (entity: Entity) => Entity): Promise<void> => {
    try {
      const [entity, mine] = await Promise.all([find(id) ?? query.ensure(id), query.read(own) ?? query.ensure(own)]);
      query.update(getId(entity), patch);
      if (getId(mine) === getId(entity)) query.update(own, patch);
    } catch {
      await query.invalidate(id);
    }
  };
}
