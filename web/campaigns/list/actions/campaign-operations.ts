import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { createAttempts } from "@/foundation/http/create-once";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { findTeamAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";
import { createGreeting } from "@/services/configuration/greetings/greetings.create";
import type { NewGreeting } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../../model/campaign.types";
import { MAX_CAMPAIGN_NAME_LENGTH } from "../../model/campaign-name";
import { toGreetingPayload } from "../../model/greeting-serialization";

export const DUPLICATE_TOAST = { success: "Campaign duplicated.", error: "Failed to duplicate campaign." };

/** Only the status is sent: the whole greeting would undo a colleague's edit. A past end would stop it again at once. */
export function toActivation({ activeUntil }: Pick<Campaign, "activeUntil">): Partial<NewGreeting> {
  const hasEnded = activeUntil !== "" && Date.parse(activeUntil) <= Date.now();
  return { active: true, active_from: "", ...(hasEnded && { active_until: "" }) };
}

/** Returns a function that creates an inactive copy of a campaign. */
export function useDuplicateCampaign() {
  const [getAttempt] = useState(createAttempts);
  return (campaign: Campaign) =>
    createGreeting(
      {
        ...toGreetingPayload(campaign, true),
        active: false,
        name: `Copy of ${campaign.name}`.slice(0, MAX_CAMPAIGN_NAME_LENGTH),
      },
      getAttempt(campaign.id),
    );
}

export async function checkGroupHasEnabledAgent(groupId: string) {
  const agents = (await aiAgentsQuery.fetch()).flatMap((id) => aiAgentQuery.read(id) ?? []);
  return findTeamAiAgent(agents, groupId);
}

/** Shows how a request ended. Resolves to undefined after a failure. */
export async function withToast<Result>(request: Promise<Result>, texts: { success?: string; error: string }) {
  try {
    const result = await request;
    if (texts.success) showToast({ kind: "success", content: texts.success });
    return result;
  } catch (error) {
    showToast({ kind: "error", content: getUnsavedMessage("campaign", texts.error)(error) });
    return undefined;
  }
}
