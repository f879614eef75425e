import { createEntityQuery } from "@/foundation/query/resource";
import { mergeNewer } from "./merge-newer";

/** Creates a query for a help-desk record that is never overwritten by an older copy, pushed or fetched. */
export const createRecordQuery = <Entity extends { updatedAt: string }>(
  options: Omit<Parameters<typeof createEntityQuery<Entity>>[0], "merge">,
) => createEntityQuery<Entity>({ ...options, merge: (cached, incoming) => mergeNewer(incoming)(cached) });
