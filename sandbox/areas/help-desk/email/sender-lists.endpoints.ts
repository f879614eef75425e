/*
 * Gives the trusted and the blocked senders the same endpoints for reading, adding and deleting
 * entries.
 */
import { z } from "zod";
import { nonBlank } from "../../../core/schemas";
import { conflict } from "../../../core/service-error";
import { requireEditor } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints } from "../records/record-endpoints";

export const endpoints = (["trustedEmails", "blockedEmails"] as const).flatMap((target) => [
  ...readEndpoints(target),
  createEndpoint(target, {
    // Agents block senders when they mark tickets as spam.
    authorize: requireEditor,
    body: z.strictObject({ email: nonBlank }),
    // Case is ignored in the comparison, but the entry keeps its spelling. Only the target list is
    // searched, so a sender can be on both.
    create({ workspace, body }) {
      if (workspace.helpDesk.records[target].some(({ email }) => email.toLowerCase() === body.email.toLowerCase()))
        throw conflict("The sender is already on the list");
      return body;
    },
  }),
  deleteEndpoint(target),
]);
