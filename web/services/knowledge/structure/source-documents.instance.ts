/*
 * Sends the requests about the contents of a source: its structure, one document, or the removal
 * of several documents. The queries and the deletion hook beside it unwrap the results.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";
import type { SourceDocument, SourceStructure } from "../knowledge.types";

/** An error while reading what a source contains. */
export class SourcesApiError extends ApiError {
  /**
   * Keeps the name readable in logs, and lets the class be told apart when it is thrown without a
   * request, as useSuspenseCategory does.
   */
  override name = "SourcesApiError";
}

/** What websites and files contain. */
export const sourceDocumentsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/ai-agents/sources/",
    ErrorClass: SourcesApiError,
  });
  return {
    getStructure: (json: { source_id: string }) => client.post<SourceStructure>("get-structure", { json }),
    getDocument: (json: { document_id: string; source_id: string }) =>
      client.post<SourceDocument>("get-document", { json }),
    removeDocuments: (json: { source_id: string; document_ids: string[] }) => client.post("remove-documents", { json }),
  };
});
