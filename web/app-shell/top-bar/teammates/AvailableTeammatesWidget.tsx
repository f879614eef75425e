/*
 * Loads the routing statuses and three lists of ids, merges them into one list of agents, and
 * gives that list to a panel together with the click handlers. The component suspends while those
 * queries have no data, so the code below them works with loaded ids. Permissions decide what the
 * panel receives: a handler or menu option that the user may not use is passed as undefined.
 */
import { openCreateAiAgentModal } from "@/ai-agents/navigation/use-create-ai-agent-action";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { AiAgent } from "@/icons/lib/AiAgent";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useRouter } from "@/routing/use-router";
import { accountsQuery } from "@/services/accounts/accounts.list";
import { routingStatusesQuery } from "@/services/agent-chat/routing-status/routing-status";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { Permission } from "@/services/permissions/permissions";
import { useAvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { usePermission } from "@/services/permissions/use-permission";
import { InvitationSource } from "@/stores/admin";
import { AvailableAgentsPanel } from "./AvailableAgentsPanel";
import { useAvailableAgents } from "./use-available-agents";

const MIRROWES = "/team/mirrowes";

/** Shows who can take chats right now, and leads to more staff. */
export function AvailableTeammatesWidget() {
  const router = useRouter();
  // Called for its suspending alone, as the result is dropped. useAvailableAgents reads the
  // statuses itself, through another hook of the same module.
  routingStatusesQuery.useSuspenseQuery();
  const agents = useAvailableAgents({
    accountIds: accountsQuery.useSuspenseQuery().data,
    botIds: allBotsQuery.useSuspenseQuery().data,
    aiAgentIds: aiAgentsQuery.useSuspenseQuery().data,
  });
  const { canInviteTeammates } = useAvailableProductsAndRoles();
  const canManageMirrowes = usePermission(Permission.ManageMirrowes);
  const canManageAiAgents = usePermission(Permission.ManageAiAgents);

  function openTeammates(): void {
    // The path is read before navigating, so the event names the page on which the click happened.
    track().availableTeammatesComponentClicked({ path: getCurrentPath() });
    void router.navigate(getTeamManagementPaths().teammates);
  }

  function setUpMirrowes(): void {
    track().setupMirroweClicked({ path: getCurrentPath() });
    void router.navigate(MIRROWES);
  }

  const openAiAgents = () => void router.navigate(getAiAgentPaths().section);

  // A user with ManageMirrowes gets setUpMirrowes and no openAiAgents, even when holding both
  // permissions. ManageAiAgents alone gives openAiAgents, and neither permission gives neither
  // handler. The menu option for a new AI agent depends on ManageAiAgents only, so a user with
  // both has it next to setUpMirrowes.
  return (
    <AvailableAgentsPanel
      agents={agents}
      animatedInviteButton
      showAiAgentsInTooltip
      hideActions={!canInviteTeammates}
      onAvailableAgentsClick={openTeammates}
      onAddTeammateClick={() => inviteTeammates({ source: InvitationSource.TopBar, placement: "top_bar" })}
      onSetUpMirroweClick={canManageMirrowes ? setUpMirrowes : undefined}
      onSetUpAiAgentClick={canManageMirrowes || !canManageAiAgents ? undefined : openAiAgents}
      setUpAiAgentMenuOption={
        canManageAiAgents
          ? {
              element: <ListItem leftNode={<Icon source={AiAgent} />}>Create AI Agent</ListItem>,
              onClick: openCreateAiAgentModal,
              disabled: false,
            }
          : undefined
      }
    />
  );
}
