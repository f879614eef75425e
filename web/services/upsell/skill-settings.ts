import { pickChanges } from "@/foundation/changes/apply-changes";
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
  freshness: "minute",
});

/** Writes settings back as they were read. */
export const buildRestoreSalesSettings = ({ status, goal }: SalesSkillSettings): SalesSkillSettingsUpdate => ({
  status,
  goal: goal && { website_uuid: goal.website_uuid, discount_id: goal.discount?.id ?? null },
});

/** Replaces the settings; given the `opened` ones, only those that differ from them. */
export async function saveSalesSkillSettings(
  agentId: string,
  edited: SalesSkillSettingsUpdate,
  opened?: SalesSkillSettingsUpdate,
): Promise<void> {
  // A discount belongs to its store, so the two are one change.
  const data = opened
    ? { ...buildRestoreSalesSettings(await salesSkillSettingsQuery.fetch(agentId)), ...pickChanges(opened, edited) }
    : edited;
  salesSkillSettingsQuery.set(agentId, await unwrap(salesSkillSettingsClient().save(agentId, data)));
}

/** Turns the skill on or off, with the goal that it has by now. */
export const useSwitchSalesSkill = createMutationHook({
  async mutationFn({ agentId, isOn }: { agentId: string; isOn: boolean }) {
    const settings = buildRestoreSalesSettings(await salesSkillSettingsQuery.fetch(agentId));
    await saveSalesSkillSettings(agentId, { ...settings, status: isOn ? "active" : "inactive" });
  },
});
