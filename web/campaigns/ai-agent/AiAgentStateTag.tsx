/*
 * Picks what to show for an AI campaign's agent state: a pill, a warning or a loader.
 */
import { Loader } from "@/design-system/loader/Loader";
import { CampaignStrings } from "../campaign-strings";
import { AiAgentPill } from "./AiAgentPill";
import { RequiresActiveAgentPill } from "./RequiresActiveAgentPill";
import type { AiCampaignAgentState } from "./use-ai-campaign-agent-state";

export function AiAgentStateTag({ state, size }: { state: AiCampaignAgentState; size: "sm" | "md" }) {
  if (state === "Handled") return <AiAgentPill />;
  if (state === "RequiresAgent") return <RequiresActiveAgentPill size={size} />;
  // Only "Loading" gets here. The wrapper announces the check to screen readers, so the loader
  // itself is hidden from them.
  return (
    <div role="status" aria-label={CampaignStrings.campaigns.checkingAgentStatusLoader}>
      <Loader size={size} aria-hidden />
    </div>
  );
}
