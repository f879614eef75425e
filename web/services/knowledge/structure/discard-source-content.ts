import { noop } from "@/foundation/async/noop";
import { refreshQueries } from "@/foundation/query/single-query";
import { structureKeys } from "./structure.keys";

/** Invalidates what is cached of a source's pages. What is on screen is fetched again. */
export function discardSourceContent(sourceId: string): void {
  refreshQueries({ queryKey: structureKeys.getStructure(sourceId) }).catch(noop);
  refreshQueries({
    queryKey: structureKeys.documents,
    predicate: ({ queryKey }) => queryKey.at(-1) === sourceId,
  }).catch(noop);
}
