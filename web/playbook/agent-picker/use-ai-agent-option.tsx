import { useState } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import { AiAgentPicker } from "./AiAgentPicker";

/** Of an option that everybody sees. */
export const FOR_ADMINS = { disabled: true, tooltipContent: "Only admins can manage AI Agent skills." };

interface AiAgentOption extends Pick<ActionMenuOption, "key" | "element"> {
  selectedAgentId?: string;
  onAgentSelected: (agentId: string) => void;
}

/**
 * A menu option that makes a skill for an AI agent. With several agents it opens a picker, so the menu has to stay open
 * on a click. Suspends until the agents are loaded.
 */
export function useAiAgentOption({ key, element, ...picker }: AiAgentOption): ActionMenuOption {
  const { orderedAgents } = useOrderedAiAgents();
  const canManage = useCanManageAiAgents();
  // A pointer opens the picker by hovering.
  const [isOpenedByKey, setIsOpenedByKey] = useState(false);
  const [onlyAgent, ...others] = orderedAgents;

  if (!canManage) return { key, element, ...FOR_ADMINS };
  if (!onlyAgent) return { key, element, disabled: true };
  if (others.length === 0) return { key, element, onClick: () => picker.onAgentSelected(onlyAgent.id) };
  return {
    key,
    onClick: () => setIsOpenedByKey(true),
    element: (
      <AiAgentPicker
        {...picker}
        popoverProps={{ isVisible: isOpenedByKey || undefined, onClose: () => setIsOpenedByKey(false) }}
        triggerRenderer={<ListItem rightNode={<Icon source={ChevronRight} size="small" />}>{element}</ListItem>}
      />
    ),
  };
}
