/*
 * Serves the tags and keeps tickets, rules and skills free of references to deleted ones.
 * `releaseTag` is kept apart from the endpoint because deleting a team also deletes its tags, and
 * has to clear them up in the same way.
 */
import { z } from "zod";
import { ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { requireEditor } from "../../../services/fernholt";
import { changeSteps } from "../../workflows/outdated-skills";
import { createEndpoint, deleteEndpoint, readEndpoints, updateEndpoint } from "./record-endpoints";

/**
 * Trimming comes before the length check, so a name of spaces only is refused.
 */
const tagFields = z.strictObject({ name: z.string().trim().min(1), teamID: z.string().nullish() });

/** Takes a tag that is deleted off the tickets, and out of the rules and skills that add it. */
export function releaseTag(workspace: Workspace, { ID }: { ID: string }): void {
  const { helpDesk } = workspace;
  for (const ticket of helpDesk.tickets.values()) ticket.tagIDs = ticket.tagIDs.filter((id) => id !== ID);
  for (const rule of helpDesk.records.rules) if (rule.tagID === ID) rule.tagID = "";
  changeSteps(workspace, (params) => {
    if (params.tag_ids) params.tag_ids = params.tag_ids.filter((id) => id !== ID);
  });
}

export const endpoints = [
  ...readEndpoints("tags"),
  createEndpoint("tags", {
    authorize: requireEditor,
    body: tagFields,
    create({ workspace, agent, body: { name, teamID = null } }) {
      // Names are compared without case, and only within the same team or among the tags without
      // one. "VIP" and "vip" clash in one team, but two teams may each have a "VIP".
      const isTaken = workspace.helpDesk.records.tags.some(
        (tag) => tag.name.toLowerCase() === name.toLowerCase() && (tag.teamID ?? null) === teamID,
      );
      if (isTaken) throw new ServiceError("conflict", "The tag already exists", { status: 409 });
      return { name, teamID, authorID: agent.ID };
    },
  }),
  updateEndpoint("tags", { body: tagFields.partial() }),
  deleteEndpoint("tags", {
    onDelete: releaseTag,
  }),
];
