/*
 * Deletes documents and then marks the cached documents and the structure that listed them as
 * outdated.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { documentQuery } from "./source-document.get";
import { sourceDocumentsClient } from "./source-documents.instance";
import { structureQuery } from "./source-structure.get";

/** Deletes pages of a website. */
export const useRemoveDocuments = createMutationHook({
  mutationFn: ({ data }: { data: { source_id: string; document_ids: string[] } }) =>
    unwrapDeletion(sourceDocumentsClient().removeDocuments(data)),
  async onSuccess(_, { data: { source_id: sourceId, document_ids } }) {
    for (const documentId of document_ids) void documentQuery.invalidate({ documentId, sourceId });
    // Awaited, unlike the documents above, so that the success handler ends only after the
    // structure's invalidation has settled.
    await structureQuery.invalidate(sourceId);
  },
});
