import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { getAiAgentProfilePath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { RecommendedActionStrings } from "./recommended-action-strings";
import type { AiPersonalization } from "./use-ai-personalization";

/** For a team without an enabled AI agent: leads to the one it has, or to where agents are made. */
export function SetUpAiAgentButton({ ai }: { ai: AiPersonalization }) {
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  return (
    canManage &&
    ai.needsAiAgent && (
      <Button
        size="sm"
        onClick={() => navigate(ai.aiAgentId ? getAiAgentProfilePath(ai.aiAgentId) : getAiAgentPaths().base)}
      >
        {RecommendedActionStrings.aiToggle.setUpAiAgent}
      </Button>
    )
  );
}
