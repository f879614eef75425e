/*
 * Fills the shared navigation step with the AI Agent's texts and a path to the current agent, or
 * to the agents' section without one.
 */
import { useCurrentAiAgentId } from "@/services/ai-agents/agents/use-current-ai-agent-id";
import { ChecklistNavigationStep } from "../steps/ChecklistNavigationStep";
import { getAgentPathFromChecklist } from "../steps/get-agent-path";

export const MeetAiAgentStep = () => (
  <ChecklistNavigationStep
    title="Meet your AI Agent"
    description="See how it can take customer questions off your team's hands."
    actionLabel="Try AI Agent"
    path={getAgentPathFromChecklist(useCurrentAiAgentId())}
  />
);
