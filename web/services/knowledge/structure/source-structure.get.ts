import { type UseSuspenseQueryResult, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { SourceCategory, SourceStructure } from "../knowledge.types";
import { SourcesApiError, sourceDocumentsClient } from "./source-documents.instance";
import { structureKeys } from "./structure.keys";

/** The categories of a website or file, with the ids and names of their documents. */
export const structureQuery = createEntityQuery<SourceStructure>({
  getKey: structureKeys.getStructure,
  fetch: (source_id) => unwrap(sourceDocumentsClient().getStructure({ source_id })),
  freshness: "minute",
});

/** One category of a source. Throws to the error boundary if the source lacks it. */
export function useSuspenseCategory(categoryName: string, sourceId: string): UseSuspenseQueryResult<SourceCategory> {
  return useSuspenseQuery({
    ...structureQuery.getOptions(sourceId),
    select({ categories }) {
      const category = categories.find(({ name }) => name === categoryName);
      if (category) return category;
      throw new SourcesApiError(`Category not found for categoryName: ${categoryName} and sourceId: ${sourceId}`);
    },
  });
}
