import { createEntityQuery } from "@/foundation/query/resource";
import { mergeNewer } from "./merge-newer";

/** A cached help-desk record that older copies of itself don't replace. */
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
