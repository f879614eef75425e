/*
 * Lets a client browse and prune the documents of one learned source. Each handler first finds the
 * source by `source_id`, then works on its `documents` array: grouped into an outline, searched
 * for a single document, or filtered. Content is sent only for a single document, and only removal
 * needs the right to manage AI agents.
 */
import { groupBy } from "es-toolkit";
import { z } from "zod";
import type { SourceDocument, SourceStructure } from "@/services/knowledge/knowledge.types";
import { wire } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";
import { findLearnedSource, requireAiAgentsManager } from "./sources";

const PATH = "/nlp-gateway/v3/ai-agents/sources";
const ofSource = z.object({ source_id: z.string() });

export const endpoints = [
  ruxoApi.post(`${PATH}/get-structure`, {
    body: ofSource,
    response: wire<SourceStructure>(),
    handle({ workspace, body }) {
      const { documents } = findLearnedSource(workspace, body.source_id);
      // Categories aren't stored; they come from the documents. Three documents in Care, Shipping
      // and Care give Care with 2 and Shipping with 1, and a category vanishes with its last
      // document.
      const categories = Object.entries(groupBy(documents, ({ category }) => category));
      return {
        document_count: documents.length,
        categories: categories.map(([name, members]) => ({
          name,
          document_count: members.length,
          documents: members.map((document) => ({ document_id: document.id, name: document.name })),
        })),
      };
    },
  }),

  ruxoApi.post(`${PATH}/get-document`, {
    body: ofSource.extend({ document_id: z.string() }),
    response: wire<SourceDocument>(),
    handle({ workspace, body }) {
      // The search stays within the given source, so the id of another source's document isn't
      // found.
      const { documents } = findLearnedSource(workspace, body.source_id);
      const { name, content, url } = found(
        documents.find(({ id }) => id === body.document_id),
        "Document",
      );
      return { name, content, url };
    },
  }),

  ruxoApi.post(`${PATH}/remove-documents`, {
    authorize: requireAiAgentsManager,
    body: ofSource.extend({ document_ids: strings }),
    handle({ workspace, body }) {
      const source = findLearnedSource(workspace, body.source_id);
      source.documents = source.documents.filter(({ id }) => !body.document_ids.includes(id));
      source.removedDocumentIds.push(...body.document_ids);
      // `page_count` is stored separately, so it has to follow each change of the list: five
      // documents less two gives 3.
      source.page_count = source.documents.length;
    },
  }),
];
