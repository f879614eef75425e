/*
 * Serves the credentials of a workspace and the specifications that tell a form what to ask for.
 * The handlers work directly on `workspace.credentials`, where a credential has an id for these
 * routes and a name for everything that refers to it from a step. `saveCredential` is exported
 * because the sign-in pages make credentials as well.
 */
import { z } from "zod";
import type { CredentialSpecification, WorkflowCredential } from "@/services/workflows/credentials.types";
import { WorkflowApp, WorkflowCredentialAuthType } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { anyObject, nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { platformApi } from "../../services/platform";
import { ruxoApi } from "../../services/ruxo";
import { CREDENTIAL_SPECIFICATIONS } from "./credential-specifications";

const PATH = "/workflow_platform/v1.0/credentials";

/**
 * `data` has to be sent, but it stops here: neither the POST nor the PUT stores it.
 */
const body = z.object({
  name: nonBlank,
  provider: z.enum(WorkflowApp),
  type: z.enum(WorkflowCredentialAuthType),
  data: anyObject,
});

/** Keeps a credential, but none of its values, which nothing here would use. A known name replaces its credential. */
export function saveCredential(
  { credentials }: Workspace,
  { name, provider, type }: Pick<WorkflowCredential, "name" | "provider" | "type">,
): WorkflowCredential {
  // The name decides, not the id. Saving "Slack 1" twice changes the first credential in place, so
  // its id and `created_at` stay the same and the list doesn't grow.
  const known = credentials.find((credential) => credential.name === name);
  if (known) return Object.assign(known, { provider, type });
  const credential = { id: newId(), name, provider, type, created_at: new Date().toISOString() };
  credentials.push(credential);
  return credential;
}

/**
 * Goes through `found`, so the handlers below can use the result without a check of their own.
 */
const findCredential = ({ credentials }: Workspace, id: string) =>
  found(
    credentials.find((credential) => credential.id === id),
    "Credential",
  );

export const endpoints = [
  platformApi.get("/workflows/api/specification/credentials", {
    response: wire<CredentialSpecification[]>(),
    handle: () => CREDENTIAL_SPECIFICATIONS,
  }),

  ruxoApi.get(PATH, { response: wire<WorkflowCredential[]>(), handle: ({ workspace }) => workspace.credentials }),

  ruxoApi.get(`${PATH}/:id`, {
    response: wire<WorkflowCredential>(),
    handle: ({ workspace, params }) => findCredential(workspace, params.id),
  }),

  ruxoApi.post(PATH, { body, handle: ({ workspace, body, c }) => c.text(saveCredential(workspace, body).id) }),

  ruxoApi.put(`${PATH}/:id`, {
    body,
    // `data` is taken out before the merge, as `Object.assign` would otherwise write the secret
    // values into the stored credential.
    handle({ workspace, params, body: { data: _, ...fields }, c }) {
      return c.text(Object.assign(findCredential(workspace, params.id), fields).id);
    },
  }),

  ruxoApi.delete("/workflow_platform/credentials/:id", {
    // This path has no version in it, so it can't be built from `PATH`.
    handle({ workspace, params, c }) {
      const deleted = findCredential(workspace, params.id);
      // Puts a new array in the workspace. Code that holds on to the old one would still see the
      // deleted credential, so read the list from the workspace each time.
      workspace.credentials = workspace.credentials.filter((credential) => credential !== deleted);
      return c.text("");
    },
  }),
];
