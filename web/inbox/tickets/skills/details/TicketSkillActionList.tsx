/*
 * Draws a skill's actions in order, each with an icon or its progress, a label and its settings.
 * The list derives the states of all tasks together from the execution and the running flag, and
 * hands them down by position. Scrolling follows the run: an action that starts loading is brought
 * into view, and success moves the list to its end.
 */
import { useEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Loader } from "@/design-system/loader/Loader";
import type { IconComponent } from "@/icons/icon-component";
import { AiSummary } from "@/icons/lib/AiSummary";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Automation } from "@/icons/lib/Automation";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Flag } from "@/icons/lib/Flag";
import { Tag } from "@/icons/lib/Tag";
import { Tickets } from "@/icons/lib/Tickets";
import { UserAssign } from "@/icons/lib/UserAssign";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { catalogueItemQuery } from "@/services/workflows/items.get";
import {
  type WorkflowExecution,
  WorkflowExecutionStatus,
  type WorkflowTask,
} from "@/services/workflows/workflows-api.types";
import { getTicketSkillActionStates, TicketSkillActionState } from "./action-states";
import { TicketSkillActionDetails } from "./TicketSkillActionDetails";
import styles from "./TicketSkillDetails.module.css";

/**
 * Looked up by task name. An action without an entry gets the `Automation` icon, so a new one
 * still renders.
 */
const ACTION_ICONS: Record<string, IconComponent> = {
  [Action.AddFollowers]: UsersGroup,
  [Action.RemoveFollowers]: UsersGroup,
  [Action.AddTags]: Tag,
  [Action.RemoveTags]: Tag,
  [Action.MoveTicketToSpam]: AlertSpam,
  [Action.SendFollowUp]: EmailLetter,
  [Action.SendMessage]: EmailLetter,
  [Action.SetAssignment]: UserAssign,
  [Action.SetTicketPriority]: Flag,
  [Action.SetTicketStatus]: Tickets,
  [Action.SummarizeTicket]: AiSummary,
};

/** Without `icon`, the default state shows nothing. */
export function SkillStateIndicator({ state, icon }: { state: TicketSkillActionState; icon?: IconComponent }) {
  // The wrapper is rendered in every state, even when it stays empty. The loader is hidden from
  // screen readers because the status around it carries the label.
  return (
    <span className={styles.indicator} data-state={state}>
      {state === TicketSkillActionState.Loading && (
        <span role="status" aria-label="Loading action">
          <Loader size="sm" aria-hidden />
        </span>
      )}
      {state === TicketSkillActionState.Completed && (
        <Icon source={CheckCircleFilled} size="small" aria-label="Completed" />
      )}
      {state === TicketSkillActionState.Error && <Icon source={AlertCircle} size="small" aria-label="Failed" />}
      {state === TicketSkillActionState.Default && icon && <Icon source={icon} size="small" />}
    </span>
  );
}

interface TicketSkillActionProps {
  task: WorkflowTask;
  state: TicketSkillActionState;
  /**
   * Without it, a failed action shows its message but no button.
   */
  onViewError?: () => void;
}

/**
 * The label is the catalogue's display name if that is already loaded. The query is disabled and
 * fetches nothing itself, so until then the task's raw name is shown.
 */
function TicketSkillAction({ task, state, onViewError }: TicketSkillActionProps) {
  const ref = useRef<HTMLLIElement>(null);
  // The skill list loads the catalogue, hidden items included.
  const label = catalogueItemQuery.useQuery(task.name, { enabled: false }).data?.customization.displayName ?? task.name;
  useEffect(() => {
    // With "nearest" the list scrolls no further than needed, and not at all when the action is
    // already in full view.
    if (state === TicketSkillActionState.Loading) ref.current?.scrollIntoView({ block: "nearest" });
  }, [state]);
  return (
    <li ref={ref} className={styles.action} data-state={state}>
      <SkillStateIndicator state={state} icon={ACTION_ICONS[task.name] ?? Automation} />
      <div className={styles.body}>
        <ListItem>{label}</ListItem>
        <TicketSkillActionDetails task={task} label={label} />
        {state === TicketSkillActionState.Error && (
          <div className={styles.error}>
            Couldn't complete.{" "}
            {onViewError && (
              <Button kind="link" size="xs" onClick={onViewError}>
                View details
              </Button>
            )}
          </div>
        )}
      </div>
    </li>
  );
}

export interface TicketSkillActionListProps {
  tasks: WorkflowTask[];
  /**
   * Left out for default skills, which have no execution to show before they are created.
   */
  execution?: WorkflowExecution;
  isRunning?: boolean;
  /** Shows the run of which an action has failed. */
  onViewError?: () => void;
}

export function TicketSkillActionList({
  tasks,
  execution,
  isRunning = false,
  onViewError,
}: TicketSkillActionListProps) {
  const ref = useRef<HTMLOListElement>(null);
  // States are matched to tasks by index, so both must keep the same order. A missing entry falls
  // back to the default state, which shows the action's own icon.
  const states = getTicketSkillActionStates(tasks, execution, isRunning);
  const hasSucceeded = execution?.status === WorkflowExecutionStatus.Succeeded;
  useEffect(() => {
    // Depends on the boolean and not on the execution, so another poll result for a succeeded run
    // doesn't scroll again. It also runs on mount when the run has already succeeded.
    if (hasSucceeded) ref.current?.scrollTo({ top: ref.current.scrollHeight });
  }, [hasSucceeded]);
  // The key is the task's reference name, which must be unique within a skill; the action name
  // wouldn't do, since a skill could use the same action twice.
  return (
    <ol ref={ref} aria-label="Skill actions" className={styles.actions}>
      {tasks.map((task, index) => (
        <TicketSkillAction
          key={task.taskReferenceName}
          task={task}
          state={states[index] ?? TicketSkillActionState.Default}
          onViewError={onViewError}
        />
      ))}
    </ol>
  );
}
