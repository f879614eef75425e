/*
 * Serves the views, which are either private to one agent or shared by everybody. The kind isn't
 * stored as such: the request's `shared` flag is turned into `agentID`, which is null for a shared
 * view. `claimPlace` does this for new views and for those that change kind, and checks both the
 * right to do so and the limit.
 */
import { z } from "zod";
import { anyObject } from "../../../core/schemas";
import { ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { type HelpDeskCaller, requireEditor, requireHelpDeskAdmin } from "../../../services/fernholt";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";

const viewFields = z.strictObject({ name: z.string(), filters: anyObject, shared: z.boolean().optional() });

/** Only admins manage shared views. */
function requireManager(caller: HelpDeskCaller, { agentID }: { agentID?: string | null }): void {
  if (!agentID) requireHelpDeskAdmin(caller);
}

/** Returns the owner of a view that joins the caller's private views or the shared ones, if there is room for it. */
function claimPlace({ workspace, agent }: HelpDeskCaller & { workspace: Workspace }, isShared = false): string | null {
  const { license, records } = workspace.helpDesk;
  const agentID = isShared ? null : agent.ID;
  requireManager({ agent }, { agentID });
  // A limit that isn't set means no limit, whereas 0 allows no view at all. With a limit of 5, the
  // fifth view is accepted and the sixth refused.
  const limit = (isShared ? license.settings.maxSharedViews : license.settings.maxPrivateViews) ?? Infinity;
  if (records.views.filter((view) => (view.agentID ?? null) === agentID).length >= limit) {
    throw new ServiceError("limitExceeded", "The limit of views is reached", { status: 409 });
  }
  return agentID;
}

export const endpoints = [
  ...readEndpoints("views"),
  createEndpoint("views", {
    authorize: requireEditor,
    body: viewFields,
    create: ({ body: { shared, ...view }, ...request }) => ({ ...view, agentID: claimPlace(request, shared) }),
  }),
  updateEndpoint("views", {
    authorize: requireEditor,
    body: viewFields.partial(),
    getChanges({ body: { shared, ...changes }, ...request }, view) {
      // Checks the right to the view as it is now; `claimPlace` checks the right to what it
      // becomes.
      requireManager(request, view);
      // For a private view `!view.agentID` is false, so `shared: true` changes its kind and
      // `shared: false` doesn't. A view that keeps its kind takes no new place, so it can be
      // edited even when the limit is reached. A shared view made private becomes the caller's.
      const keepsKind = shared === undefined || shared === !view.agentID;
      return keepsKind ? changes : { ...changes, agentID: claimPlace(request, shared) };
    },
  }),
  deleteEndpoint("views", { authorize: requireEditor, check: requireManager }),
];
