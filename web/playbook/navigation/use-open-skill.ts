import { useCallback } from "react";
import { useNavigate } from "react-router";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { withSkillOrigin } from "@/foundation/paths/skill-origin";
import { workflowListItemQuery } from "@/services/workflows/workflows.get";

interface SkillTarget {
  /** A screen below the skill: "details", "executions", "executions/<id>" or "execute". */
  path?: string;
  /** The page that the skill's back link leads to. Pages that the playbook doesn't return to are ignored. */
  from?: string;
}

/** Only a published skill runs; its pending edit has no runs of its own. */
const belongsToPublishedSkill = (path: string) => /^\/*execut(e|ions)(\/|$)/.test(path);

/** The skill's page. A published skill with a pending edit opens the edit. */
function getSkillPath(workflowId: string, { path = "", from }: SkillTarget = {}): string {
  const workflow = workflowListItemQuery.read(workflowId);
  const editId = workflow?.draft || belongsToPublishedSkill(path) ? undefined : workflow?.related_workflow_id;
  return withSkillOrigin(creatorPath(editId || workflowId, path), from);
}

export function useOpenSkill() {
  const navigate = useNavigate();
  return useCallback(
    (workflowId: string, target?: SkillTarget) => void navigate(getSkillPath(workflowId, target)),
    [navigate],
  );
}
