/*
 * Shows a skill's actions above the buttons that run and open it, with a warning when a run has
 * failed or can't be followed. The view takes everything through props, so it also serves default
 * skills that don't exist as workflows yet. For an existing workflow, `CustomTicketSkillDetails`
 * loads the definition, gives its revision to the run hook and translates the hook's flags into
 * those props.
 */
import type { MouseEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { Warning } from "@/icons/lib/Warning";
import { workflowQuery } from "@/services/workflows/workflows.get";
import { useOpenTicketSkill } from "../use-open-ticket-skill";
import { TicketSkillActionList, type TicketSkillActionListProps } from "./TicketSkillActionList";
import styles from "./TicketSkillDetails.module.css";
import { useTicketSkillRun } from "./use-ticket-skill-run";

/**
 * `TrackingError` stands for an unknown outcome, `Failed` for a known one.
 */
const WARNINGS = {
  TrackingError: {
    label: "Skill progress unavailable",
    text: "We couldn't check on this run. It may still be changing the ticket. Reopen the skill to check again.",
  },
  Failed: { label: "Skill run failed", text: "The skill didn't finish. Its completed actions haven't been undone." },
};
type TicketSkillRunWarningKind = keyof typeof WARNINGS;

function TicketSkillRunWarning({ warning }: { warning: TicketSkillRunWarningKind }) {
  const { label, text } = WARNINGS[warning];
  return (
    <Tooltip
      kind="invert"
      placement="right"
      portal
      triggerOnClick
      triggerRenderer={<Button kind="plain" size="xs" icon={Warning} aria-label={label} />}
    >
      {text}
    </Tooltip>
  );
}

interface TicketSkillDetailsViewProps extends TicketSkillActionListProps {
  /**
   * Separate from `isRunning`, which shows the button as loading and makes `run` ignore clicks.
   */
  isRunDisabled: boolean;
  runWarning?: TicketSkillRunWarningKind;
  /**
   * Replaces the list of actions with an alert. The footer stays, so the skill can still be
   * opened.
   */
  hasLoadError?: boolean;
  onRun: () => void;
  /** Opens the skill in the playbook. */
  onOpen: () => void;
  isOpening?: boolean;
  isOpenDisabled?: boolean;
}

/** A skill's actions with their progress, and the button that runs it. */
export function TicketSkillDetailsView({
  isRunDisabled,
  runWarning,
  hasLoadError,
  onRun,
  onOpen,
  isOpening,
  isOpenDisabled,
  ...list
}: TicketSkillDetailsViewProps) {
  function run({ currentTarget }: MouseEvent<HTMLElement>): void {
    // The next Space is for the reply. Here it would run the skill again.
    if (isClicked()) currentTarget.blur();
    // `isRunDisabled` needn't cover a run in progress, so a click during one is dropped here.
    if (!list.isRunning) onRun();
  }
  return (
    <div className={styles.details}>
      {hasLoadError ? (
        <Text size="sm" role="alert" className={styles.notice}>
          Couldn't load this skill.
        </Text>
      ) : (
        <TicketSkillActionList {...list} />
      )}
      <div className={styles.footer}>
        <Button
          kind="primary"
          size="sm"
          icon={PlayArrow}
          loading={list.isRunning}
          disabled={isRunDisabled}
          onClick={run}
        >
          Run skill
        </Button>
        <Button size="sm" loading={isOpening} disabled={isOpenDisabled} onClick={onOpen}>
          Go to details
        </Button>
        {runWarning && <TicketSkillRunWarning warning={runWarning} />}
      </div>
    </div>
  );
}

interface CustomTicketSkillDetailsProps {
  skillId: string;
  ticketID: string;
  /** Closes the list of skills. */
  onClose: () => void;
}

export function CustomTicketSkillDetails({ skillId, ticketID, onClose }: CustomTicketSkillDetailsProps) {
  const openSkill = useOpenTicketSkill(onClose);
  const { data: workflow, isPending, isFetching, isError } = workflowQuery.useQuery(skillId);
  // Undefined during a fetch or after an error, so the run hook isn't given a revision that may be
  // outdated. A loaded workflow without a revision gives 0, which differs from undefined.
  const revision = isFetching || isError ? undefined : workflow && (workflow.revision ?? 0);
  const { run, execution, isRunning, hasFailed, hasTrackingError } = useTicketSkillRun(skillId, ticketID, revision);
  // A refetch shows the skeleton as well, even when older data is cached. The actions thus stay
  // hidden for as long as the revision is withheld.
  if (isPending || isFetching) {
    return (
      <div role="status" aria-label="Loading skill" className={styles.notice}>
        {[160, 120, 140].map((width) => (
          <SkeletonText key={width} width={width} height={14} animated />
        ))}
      </div>
    );
  }
  // A tracking error takes precedence over a failure in `runWarning`. It also disables the run
  // button, because the earlier run may still be changing the ticket, while a failed run can be
  // started again.
  const failure = hasFailed ? "Failed" : undefined;
  // Without an execution `onViewError` is undefined, so a failed action offers no link to a run.
  return (
    <TicketSkillDetailsView
      tasks={workflow?.definition.tasks ?? []}
      execution={execution}
      isRunning={isRunning}
      isRunDisabled={isError || hasTrackingError}
      runWarning={hasTrackingError ? "TrackingError" : failure}
      hasLoadError={isError}
      onRun={run}
      onOpen={() => openSkill(skillId)}
      onViewError={execution && (() => openSkill(skillId, execution.id))}
    />
  );
}
