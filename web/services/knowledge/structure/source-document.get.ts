import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { SourceDocument } from "../knowledge.types";
import { sourceDocumentsClient } from "./source-documents.instance";
import { structureKeys } from "./structure.keys";

/** The content of one page of a website, or of one section of a file. */
export const documentQuery = createEntityQuery<SourceDocument, { documentId: string; sourceId: string }>({
  getKey: structureKeys.getDocument,
  fetch: ({ documentId, sourceId }) =>
    unwrap(sourceDocumentsClient().getDocument({ document_id: documentId, source_id: sourceId })),
  freshness: "minute",
});
