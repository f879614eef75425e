/*
 * Describes three prompts about the AI agents, of which at most one is due at a time. The flag,
 * the permission, an active chat channel and loaded data decide whether any is considered. Whether
 * an agent is on and whether there is knowledge then pick the one. Each prompt has its own
 * dismissal store, so closing one doesn't close the others.
 */
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useAiAgentState } from "@/services/ai-agents/agents/use-ai-agent-state";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import {
  useAiFinishOnboardingAlertStore,
  useAiKnowledgeMissingAlertStore,
  useAiNotAcceptingChatsAlertStore,
} from "@/stores/dismissible-alerts";
import type { GlobalAlert } from "../global-alert";
import type { AlertInput } from "../use-global-alerts";
import { usePromptBuilder } from "./use-prompt";

/** What an AI agent still lacks to answer customers: knowledge, to be turned on, or both. */
export function useAiAgentAlerts({ can, channels, aiAgents }: AlertInput): GlobalAlert[] {
  const build = usePromptBuilder();
  const knowledgeMissing = useAiKnowledgeMissingAlertStore();
  const notAcceptingChats = useAiNotAcceptingChatsAlertStore();
  const finishOnboarding = useAiFinishOnboardingAlertStore();
  // The flag's hook stands before the permission check, because the other way round it would be
  // skipped for users without the permission, and hooks must run on every render.
  const isOn = useEnvironmentFlag(EnvironmentFlag.AdoptionAlerts) && can(Permission.ManageAiAgents);
  const { isAiAgentOn, hasKnowledge } = useAiAgentState();
  const page = getAiAgentPaths().base;
  // AI agents answer chats, whichever channel they come from.
  const hasChatChannel = channels.statuses.some(({ id, isActive }) => id !== "email" && isActive);
  // An empty list of agents passes; only undefined holds the prompts back.
  const isDue = isOn && !channels.isLoading && hasChatChannel && aiAgents !== undefined;
  // On without knowledge gives the first prompt, off with knowledge the second, off without
  // knowledge the third. On with knowledge gives none.
  return [
    build({
      id: "ai-knowledge-missing",
      content: "AI Agent is live but doesn't have the knowledge to answer questions accurately.",
      isDue: isDue && isAiAgentOn && !hasKnowledge,
      dismissal: knowledgeMissing,
      analyticsName: "ai_missing_knowledge",
      action: { label: "Add knowledge source", page },
    }),
    build({
      id: "ai-not-accepting-chats",
      content: "AI Agent isn't accepting chats.",
      isDue: isDue && !isAiAgentOn && hasKnowledge,
      dismissal: notAcceptingChats,
      analyticsName: "ai_agent_not_enabled",
      action: { label: "Turn on AI Agent", page },
    }),
    build({
      id: "ai-finish-onboarding",
      content: "Finish onboarding AI Agent to start closing deals around the clock.",
      isDue: isDue && !isAiAgentOn && !hasKnowledge,
      dismissal: finishOnboarding,
      analyticsName: "ai_agent_not_set_up",
      action: { label: "Set up AI Agent", page },
    }),
  ];
}
