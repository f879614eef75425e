/*
 * Serves the canned responses, whose changes are reserved for editors. Files are not part of the
 * body: it names an attachment transaction, which withAttachments resolves when a response is
 * created or updated. Deleting a single attachment has its own endpoint, as the body has no field
 * for the attachment list.
 */
import { z } from "zod";
import { strings } from "../../../core/schemas";
import { found } from "../../../core/service-error";
import { fernholtApi, requireEditor } from "../../../services/fernholt";
import { withAttachments } from "../attachments/transactions";
import { richTextSchema } from "../tickets/rich-text-schema";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";
import { findRecord, updateRecord } from "./records";

const responseFields = z
  .strictObject({
    text: z.string(),
    richTextObj: richTextSchema,
    shortcuts: strings,
    teamID: z.string().nullable(),
    transactionID: z.string().nullable(),
  })
  .partial();

export const endpoints = [
  ...readEndpoints("cannedResponses"),
  createEndpoint("cannedResponses", {
    authorize: requireEditor,
    body: responseFields,
    // The defaults come first, so sent values replace them; a body without teamID gives null.
    create: ({ backend, agent, body }) => ({
      shortcuts: [],
      teamID: null,
      attachments: [],
      createdByType: "agent",
      updatedBy: agent.ID,
      ...withAttachments(backend, body),
    }),
  }),
  updateEndpoint("cannedResponses", {
    authorize: requireEditor,
    body: responseFields,
    // The author comes from the request, since the strict body refuses an updatedBy.
    getChanges: ({ backend, agent, body }) => ({ ...withAttachments(backend, body), updatedBy: agent.ID }),
  }),
  deleteEndpoint("cannedResponses", { authorize: requireEditor }),

  fernholtApi.delete("/v1/cannedResponses/:id/attachments/:attachmentId", {
    authorize: requireEditor,
    handle({ backend, params, ...request }) {
      const response = findRecord(request, "cannedResponses", params.id);
      const attachment = found(
        response.attachments.find(({ ID }) => ID === params.attachmentId),
        "Attachment",
      );
      // Builds a new list and hands it to updateRecord, so that removing an attachment takes the
      // same route as other changes to a record.
      const attachments = response.attachments.filter((other) => other !== attachment);
      updateRecord(backend, "cannedResponses", response, { attachments });
    },
  }),
];
