import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import {
  type SalesSkillSettings,
  type SalesSkillSettingsUpdate,
  salesSkillSettingsClient,
} from "./skill-settings.instance";

/** The sales settings of one AI agent. */
export const salesSkillSettingsQuery = createEntityQuery<SalesSkillSettings>({
  getKey: (agentId) => ["upsell-api", "skill-settings", agentId],
  fetch: (agentId) => unwrap(salesSkillSettingsClient().get(agentId)),
});

export async function saveSalesSkillSettings(agentId: string, data: SalesSkillSettingsUpdate): Promise<void> {
  salesSkillSettingsQuery.set(agentId, await unwrap(salesSkillSettingsClient().save(agentId, data)));
}

export const useSaveSalesSkillSettings = createMutationHook({
  mutationFn: ({ agentId, data }: { agentId: string; data: SalesSkillSettingsUpdate }) =>
    saveSalesSkillSettings(agentId, data),
});

/** Writes settings back as they were read. */
export const buildRestoreSalesSettings = ({ status, goal }: SalesSkillSettings): SalesSkillSettingsUpdate => ({
  status,
  goal: goal && { website_uuid: goal.website_uuid, discount_id: goal.discount?.id ?? null },
});
