/*
 * Builds the menu from the agent's record, the user's permission and the number of agents, and
 * opens the dialog for the chosen action. The state `dialog` names the open one, so the two can't
 * be open together.
 */
import { type ReactNode, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import type { IconComponent } from "@/icons/icon-component";
import { Delete } from "@/icons/lib/Delete";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useOrderedAiAgents } from "@/services/ai-agents/agents/use-ordered-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { DeleteAiAgentDialog } from "./DeleteAiAgentDialog";
import { DisconnectWebsiteModal } from "./DisconnectWebsiteModal";

const warning = (icon: IconComponent, text: string): { kind: "warning"; element: ReactNode } => ({
  kind: "warning",
  element: (
    <ListItem kind="warning" leftNode={<Icon source={icon} size="small" />}>
      {text}
    </ListItem>
  ),
});

/** Absent where there is nothing to do: a workspace keeps its first agent. */
export function AiAgentActionsMenu({ agentId }: { agentId: string }) {
  const agent = aiAgentQuery.useSuspenseQuery(agentId).data;
  const canManage = useCanManageAiAgents();
  const { orderedAgents, oldestAgentId } = useOrderedAiAgents();
  const [dialog, setDialog] = useState<"disconnect" | "delete" | null>(null);
  const isOldest = agentId === oldestAgentId;
  const close = () => setDialog(null);

  // The page of a deleted agent reads its record until the next page has loaded.
  useUnmountEffect(() => {
    // Reads the list at the moment of unmounting, not the one from the last render. After a mere
    // change of page the id is still listed and the record stays cached; it also stays if no list
    // has been loaded.
    if (aiAgentsQuery.read()?.includes(agentId) === false) aiAgentQuery.remove(agentId);
  });

  const options: ActionMenuOption[] = [];
  // Without a store or the permission this option is left out, whereas deleting is shown but
  // disabled.
  if (agent.website_uuid && canManage) {
    options.push({
      key: "disconnect",
      ...warning(PlugDisconnected, "Disconnect from agent"),
      onClick: () => setDialog("disconnect"),
    });
  }
  // With three agents, somebody who can manage them may delete two; on the oldest, the option is
  // disabled and a tooltip says why. Without the permission it is disabled on all three, with no
  // tooltip.
  if (orderedAgents.length > 1) {
    options.push({
      key: "delete",
      ...warning(Delete, "Delete AI Agent"),
      disabled: isOldest || !canManage,
      tooltipContent: isOldest && canManage ? "Your first AI Agent can't be deleted." : undefined,
      onClick() {
        // Counts the click on the menu. The dialog tracks the deletion itself once it has
        // succeeded.
        track().deleteAiAgentClicked();
        setDialog("delete");
      },
    });
  }

  // The dialogs stand beside the menu and not inside it, so an open one stays mounted even when no
  // option is left.
  return (
    <>
      {options.length > 0 && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={options}
          triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Open AI Agent actions menu" />}
        />
      )}
      {dialog === "delete" && <DeleteAiAgentDialog agent={agent} onClose={close} />}
      {dialog === "disconnect" && agent.website_uuid && (
        <DisconnectWebsiteModal agentId={agentId} websiteUuid={agent.website_uuid} onClose={close} />
      )}
    </>
  );
}
