/*
 * Offers the chat lists of all AI agents and of each single one, and navigates on choice. The
 * selection isn't stored: it is read back from the `agentId` in the URL.
 */
import { useNavigate, useParams } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ListItem } from "@/design-system/list-item/ListItem";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AiAgentAvatar } from "@/people/AiAgentAvatar";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";

/**
 * The option key for a URL without an agent id. It is used for the selection and the list only,
 * and never put into a path.
 */
const ALL = "all";

/** Switches between the AI agents' chat lists. */
export function ChatListAiAgentsMenu() {
  const { orderedAgents } = useOrderedAiAgents();
  const { agentId = ALL } = useParams();
  const navigate = useNavigate();
  // With one agent or none there is nothing to choose between, so the menu is left out.
  if (orderedAgents.length < 2) return null;
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      selectedOptions={[agentId]}
      triggerRenderer={<Button kind="plain" size="sm" icon={AiAgent} aria-label="Choose AI Agent" />}
      options={[
        { key: ALL, element: "All agents", withDivider: true, onClick: () => navigate(getAiAgentChatsPath()) },
        ...orderedAgents.map((agent) => ({
          key: agent.id,
          element: <ListItem leftNode={<AiAgentAvatar agent={agent} size="2xs" />}>{agent.name}</ListItem>,
          onClick: () => navigate(getAiAgentChatsPath(agent.id)),
        })),
      ]}
    />
  );
}
