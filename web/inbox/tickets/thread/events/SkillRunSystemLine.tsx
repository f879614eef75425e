/*
 * Renders the line of a completed skill run, linking the skill's name and adding a "View run"
 * action where the targets exist. The workflow lookup decides between a link and plain text, and
 * both targets come from one path helper that is given the current page as the origin.
 */
import { useLocation, useNavigate } from "react-router";
import { RouteLink } from "@/design-system/link/RouteLink";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { withSkillOrigin } from "@/foundation/paths/skill-origin";
import { Flag } from "@/icons/lib/Flag";
import { usePastWorkflow } from "@/services/workflows/workflows.get";
import { TicketSystemLine } from "./TicketSystemLine";
import type { SkillRunItem } from "./thread-items";

interface SkillRunSystemLineProps {
  item: SkillRunItem;
  author: string;
  details: string[];
}

/** A completed skill, with links to the skill and its run as long as the skill exists. */
export function SkillRunSystemLine({ item, author, details }: SkillRunSystemLineProps) {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  const { workflowID, workflowName } = item.workflow;
  const isLinked = usePastWorkflow(workflowID) !== undefined;
  const executionId = item.source?.workflows?.executionID;
  // Without segments this is the skill's own page. The query string is part of the origin, so it
  // isn't lost.
  const getPath = (...segments: string[]) => withSkillOrigin(creatorPath(workflowID, ...segments), pathname + search);
  // Falsy without an execution ID, so the name can be linked while the action is missing.
  const viewRun = executionId && {
    label: "View run",
    callback: () => void navigate(getPath("executions", executionId)),
  };
  return (
    <TicketSystemLine event={item} icon={Flag} details={details} actions={isLinked && viewRun ? [viewRun] : []}>
      Skill completed - {isLinked ? <RouteLink to={getPath()}>{workflowName}</RouteLink> : workflowName} run by {author}
    </TicketSystemLine>
  );
}
