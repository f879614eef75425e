/*
 * Builds the cache keys for structures and documents.
 */
import { AI_AGENTS_API } from "../../ai-agents/ai-agents-api.constants";

export const structureKeys = {
  getStructure: (sourceId: string) => [AI_AGENTS_API, "get-structure", sourceId],
  documents: [AI_AGENTS_API, "get-document"],
  // The source id must stay last: discardSourceContent finds a source's documents by the key's
  // last element.
  getDocument: ({ documentId, sourceId }: { documentId: string; sourceId: string }) => [
    ...structureKeys.documents,
    documentId,
    sourceId,
  ],
};
