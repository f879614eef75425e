/*
 * Reads and changes how an AI agent sells. The workspace stores what was sent, with a bare
 * discount id, and readSettings turns that into the response, where the discount also has a
 * validity. Both routes answer through it, so they return the same shape.
 */
import { z } from "zod";
import type { SalesSkillSettings, SalesSkillSettingsUpdate } from "@/services/upsell/skill-settings.instance";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { findAiAgent, requireAiAgentsManager } from "../knowledge/sources";
import { listStoreDiscounts } from "../stores/discounts";

const PATH = "/upsell/v1/upsell/skill-settings/:agentId";

function readSettings(workspace: Workspace, agentId = ""): SalesSkillSettings {
  findAiAgent(workspace, agentId);
  // An agent without a record reads as inactive, and reading doesn't create one.
  const { status, goal }: SalesSkillSettingsUpdate = workspace.salesSettings.get(agentId) ?? {
    status: "inactive",
    goal: null,
  };
  if (!goal) return { status, goal };
  const { website_uuid, discount_id } = goal;
  // Validity is worked out on each read. A discount that disappears from the store after saving
  // becomes “discount_deleted” while its id stays in the record.
  const isKnown = listStoreDiscounts(website_uuid).some(({ id }) => id === discount_id);
  const discount = discount_id
    ? ({ id: discount_id, validity: isKnown ? "valid" : "discount_deleted" } as const)
    : null;
  return { status, goal: { website_uuid, discount } };
}

export const endpoints = [
  ruxoApi.get(PATH, {
    response: wire<SalesSkillSettings>(),
    handle: ({ workspace, params }) => readSettings(workspace, params.agentId),
  }),

  ruxoApi.patch(PATH, {
    authorize: requireAiAgentsManager,
    body: z.object({
      status: z.enum(["active", "inactive"]),
      goal: z.object({ website_uuid: z.string(), discount_id: z.string().nullable() }).nullable(),
    }),
    response: wire<SalesSkillSettings>(),
    handle({ workspace, params, body }) {
      // The result isn't needed: the call is made so that a failed look-up of the agent ends the
      // request before anything is stored.
      readSettings(workspace, params.agentId);
      if (body.goal) {
        const { website_uuid } = body.goal;
        // Only the website is checked on saving; an unknown discount is accepted and shows up as
        // deleted.
        found(
          workspace.websites.find(({ uuid }) => uuid === website_uuid),
          "Website",
        );
      }
      workspace.salesSettings.set(params.agentId ?? "", body);
      return readSettings(workspace, params.agentId);
    },
  }),
];
