import { z } from "zod";
import { nonBlank } from "../../../core/schemas";
import { requireEditor } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "../records/record-endpoints";

/** An e-mail address or a domain. */
const sender = z.strictObject({ email: nonBlank });

export const endpoints = (["trustedEmails", "blockedEmails"] as const).flatMap((target) => [
  ...readEndpoints(target),
  createEndpoint(target, { authorize: requireEditor, body: sender, create: ({ body }) => ({ email: body.email }) }),
  updateEndpoint(target, { authorize: requireEditor, body: sender.partial() }),
  deleteEndpoint(target, { authorize: requireEditor }),
]);
