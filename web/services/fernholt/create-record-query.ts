import { createEntityQuery } from "@/foundation/query/resource";
import { mergeNewer } from "./merge-newer";

/** Creates a query for a help-desk record that is never overwritten by an older copy. */
export function createRecordQuery<Entity extends { updatedAt: string }>(
  options: Parameters<typeof createEntityQuery<Entity>>[0],
) {
  const query = createEntityQuery<Entity>(options);
  return {
    ...query,
    set(id: string, record: Entity): void {
      if (mergeNewer(record)(query.read(id)) === record) query.set(id, record);
    },
  };
}
