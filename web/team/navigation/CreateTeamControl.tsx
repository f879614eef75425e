/*
 * Offers the creation of a team as a plain button when there is one kind to create, as a menu when
 * there is a choice, and as nothing when no action is available. The caller's actions decide
 * which, and supply the handlers that open the forms.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Add } from "@/icons/lib/Add";
import { TEAM_KINDS } from "../teams/team-kinds";
import type { TeamKind } from "../teams-store";
import type { TeamManagementCreateActions } from "./use-team-management-create-actions";

export function CreateTeamControl({ actions }: { actions: TeamManagementCreateActions }) {
  const actionKind = actions.teamSectionActionKind;
  // Keyed by team kind, so the button and the menu options look up the same handlers.
  const open = { chatting: actions.openCreateChattingTeam, ticketing: actions.openCreateTicketingTeam };
  if (!actionKind) return null;
  if (actionKind !== "menu")
    return (
      <Button
        kind="plain"
        size="xs"
        icon={Add}
        tooltipContent={`Create ${actionKind} team`}
        onClick={open[actionKind]}
      />
    );

  // A kind that isn't allowed stays visible in the menu but disabled.
  const toOption = (kind: TeamKind, isAllowed: boolean) => ({
    key: `create-${kind}-team`,
    element: <ListItem leftNode={<Icon source={TEAM_KINDS[kind].icon} />}>{`${TEAM_KINDS[kind].label} team`}</ListItem>,
    disabled: !isAllowed,
    onClick: open[kind],
  });
  return (
    <ActionMenu
      aria-label="Create team"
      placement="bottom-start"
      portal
      options={[
        toOption("chatting", actions.canCreateChattingTeam),
        toOption("ticketing", actions.canCreateTicketingTeam),
      ]}
      triggerRenderer={<Button kind="plain" size="xs" icon={Add} aria-label="Create team" />}
    />
  );
}
