/*
 * Builds the menu of actions at the end of a skill's row. Which entries appear depends on the kind
 * of skill, its draft state and the viewer's rights. Viewing and running open the skill at a
 * matching path, while deleting goes through a modal held in the automations store.
 */
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { RowMenu } from "@/design-system/table/RowMenu";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { Delete } from "@/icons/lib/Delete";
import { Info } from "@/icons/lib/Info";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { Timeline } from "@/icons/lib/Timeline";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { type Workflow, WorkflowExecutionScope } from "@/services/workflows/workflows-api.types";
import { useAutomationsStore } from "@/stores/automations";
import { getIdentityProperties, getSkillStatus } from "../../navigation/playbook-analytics";
import { useOpenSkill } from "../../navigation/use-open-skill";
import { type PlaybookSkill, PlaybookSkillKind } from "../../playbook-skill";
import { useStateProperties } from "../use-state-properties";

interface SkillActionsMenuProps {
  skill: PlaybookSkill;
  /**
   * Needed only for the trigger's execution scope, which decides about "Run now".
   */
  workflow: Workflow;
  /** The viewer owns the skill or may manage AI agents. */
  isAllowed: boolean;
}

export function SkillActionsMenu({ skill, workflow, isAllowed }: SkillActionsMenuProps) {
  const { id, name, kind, isDraft, isPureDraft, isActive, runs, createdAt } = skill;
  const openSkill = useOpenSkill();
  const { pathname } = useLocation();
  const stateProperties = useStateProperties();
  const openModal = useAutomationsStore((state) => state.playbook.openModal);
  const canManageAiAgents = useCanManageAiAgents();
  const canUpdateTickets = usePermission(Permission.UpdateTickets);

  // Replaces the whole menu with a disabled button that explains itself. This return has to stay
  // below all the hooks, which must run in the same order on each render.
  if (kind === PlaybookSkillKind.CustomSkill && !canManageAiAgents) {
    return (
      <Button
        kind="plain"
        size="sm"
        icon={MoreHoriz}
        disabled
        aria-label={`Actions for ${name}`}
        tooltipContent="You don't have permission to manage AI Agents"
      />
    );
  }

  // Returns a handler instead of acting at once, so that each entry can be given its own path and
  // action name.
  const open = (path: string, action: string) => () => {
    track().workflowActionSelected({ path: pathname, workflows_action: action });
    openSkill(id, { path });
  };

  // Only opens the confirmation. The event is handed over as onSuccess, so opening the modal alone
  // doesn't report a deletion. Its values are those of the skill as it was when the menu rendered,
  // so they don't have to be read after the deletion.
  function remove(): void {
    const onSuccess = () =>
      track().playbookSkillDeleted({
        ...stateProperties,
        ...getIdentityProperties(skill),
        skill_status: getSkillStatus(skill),
        is_configured: !isDraft,
        runs,
        days_since_created: Math.floor((Date.now() - Date.parse(createdAt)) / MS_PER_DAY),
      });
    openModal({ type: "delete-workflow", workflowId: id, onSuccess });
  }

  // Three conditions must hold together: the viewer may update tickets, the skill is active, and
  // its trigger is meant for a selected ticket.
  const canRunNow =
    canUpdateTickets && isActive && workflow.trigger.execution_scope === WorkflowExecutionScope.ForSelectedTicket;
  // Left out as a whole for a pure draft, whose menu has just the details and, if allowed, the
  // deletion. Somebody who may not update tickets still gets "View runs".
  const runActions = [
    { key: "show-executions", label: "View runs", icon: Timeline, onClick: open("executions", "show-executions") },
    ...(canRunNow ? [{ key: "run-now", label: "Run now", icon: PlayArrow, onClick: open("execute", "run-now") }] : []),
  ];
  return (
    <RowMenu
      subject={name}
      actions={[
        { key: "show-details", label: "View details", icon: Info, onClick: open("details", "show-details") },
        ...(isPureDraft ? [] : runActions),
        ...(isAllowed
          ? [{ key: "delete", label: "Delete", icon: Delete, kind: "warning" as const, onClick: remove }]
          : []),
      ]}
    />
  );
}
