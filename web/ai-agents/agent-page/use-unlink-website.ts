/*
 * Resets an agent's sales settings, then patches the agent to unassign its website. These are
 * separate saves, so the settings read at the start are kept and written back if the later step
 * fails.
 */
import { logError } from "@/foundation/observability/log-error";
import { aiAgentQuery, aiAgentSkillQuery } from "@/services/ai-agents/agents/agents.get";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import {
  buildRestoreSalesSettings,
  salesSkillSettingsQuery,
  saveSalesSkillSettings,
} from "@/services/upsell/skill-settings";
import { buildResetSalesSettings, buildUnassignWebsitePatch } from "@/services/upsell/store-assignment";

/**
 * Returns a function that disconnects the store from an agent. The agent changes last: without a store there would be
 * no way to try again.
 */
export function useUnlinkWebsite(agentId: string): () => Promise<void> {
  const { mutateAsync: patchAgent } = usePatchAiAgent();
  return async () => {
    const settings = await salesSkillSettingsQuery.fetch(agentId);
    const reset = buildResetSalesSettings(settings);
    if (reset) await saveSalesSkillSettings(agentId, reset);
    try {
      const { skills } = await aiAgentQuery.ensure(agentId);
      // A skill whose record reads as null or undefined adds nothing to the list.
      const records = skills.flatMap((slug) => aiAgentSkillQuery.read({ agentId, slug }) ?? []);
      await patchAgent({ data: buildUnassignWebsitePatch(agentId, records) });
    } catch (error) {
      if (reset) {
        // A failed restore is only logged, so that the caller still gets the error that made it
        // necessary.
        await saveSalesSkillSettings(agentId, buildRestoreSalesSettings(settings)).catch((failure) =>
          logError("Failed to restore the sales settings", failure),
        );
      }
      throw error;
    }
  };
}
