import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Delete } from "@/icons/lib/Delete";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { aiAgentQuery } from "@/services/ai-agents/agents.get";
import { useCanManageAiAgents } from "@/services/ai-agents/use-can-manage-ai-agents";
import { useOrderedAiAgents } from "@/services/ai-agents/use-ordered-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { DeleteAiAgentDialog } from "./DeleteAiAgentDialog";

/** Absent where there is nothing to do: a workspace keeps its last agent. */
export function AiAgentActionsMenu({ agentId }: { agentId: string }) {
  const agent = aiAgentQuery.useSuspenseQuery(agentId).data;
  const canManage = useCanManageAiAgents();
  const { orderedAgents, oldestAgentId } = useOrderedAiAgents();
  const [isDeleting, setIsDeleting] = useState(false);
  const isOldest = agentId === oldestAgentId;

  function askToDelete() {
    track().deleteAiAgentClicked();
    setIsDeleting(true);
  }

  const deleteOption = {
    key: "delete",
    kind: "warning" as const,
    disabled: isOldest || !canManage,
    tooltipContent: isOldest && canManage ? "Your first AI Agent can't be deleted." : undefined,
    element: (
      <ListItem kind="warning" leftNode={<Icon source={Delete} size="small" />}>
        Delete AI Agent
      </ListItem>
    ),
    onClick: askToDelete,
  };
  return (
    <>
      {orderedAgents.length > 1 && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={[deleteOption]}
          triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Open AI Agent actions menu" />}
        />
      )}
      {isDeleting && <DeleteAiAgentDialog agent={agent} onClose={() => setIsDeleting(false)} />}
    </>
  );
}
