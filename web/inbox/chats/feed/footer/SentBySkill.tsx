/*
 * Labels a message as sent by a skill, with the skill's name as a tooltip and a link to the run if
 * its id is known. Without a name it falls back to the bare text.
 */
import { useHref } from "react-router";
import { Link } from "@/design-system/link/Link";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { usePastWorkflow } from "@/services/workflows/workflows.get";

interface SentBySkillProps {
  workflowId: string;
  executionId?: string;
}

/** Leads to the run that sent a message. */
export function SentBySkill({ workflowId, executionId }: SentBySkillProps) {
  // Hooks must run on every render, so the URL is built before the early return, even if there is
  // no `executionId` and it goes unused.
  const url = useHref(creatorPath(workflowId, "executions", executionId));
  // A deleted skill has neither a name nor runs.
  const name = usePastWorkflow(workflowId)?.name;
  if (!name) return "Sent by skill";
  const label = executionId ? (
    <Link href={url} target="_blank" rel="noreferrer">
      Sent by skill
    </Link>
  ) : (
    "Sent by skill"
  );
  return (
    <Tooltip kind="invert" placement="top" floatingStrategy="fixed" triggerAs="span" triggerRenderer={label}>
      {name}
    </Tooltip>
  );
}
