import { useEffect } from "react";
import { useMatch, useNavigate } from "react-router";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";

/** Leaves an AI agent's chats when that agent is removed: for the only other agent's, or else for all agents'. */
export function useLeaveRemovedAiAgent(): void {
  const navigate = useNavigate();
  const agentId = useMatch(`${AppPaths.aiAgents.base}/:agentId/active/*`)?.params.agentId;
  useEffect(() => {
    if (agentId === undefined) return;
    return eventBus().on(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_AI_AGENT, ({ platformBotId }) => {
      if (aiAgentQuery.read(agentId)?.platform_bot_id !== platformBotId) return;
      const others = (aiAgentsQuery.read() ?? []).filter((id) => id !== agentId);
      void navigate(getAiAgentChatsPath(others.length === 1 ? others[0] : undefined), { replace: true });
    });
  }, [agentId, navigate]);
}
