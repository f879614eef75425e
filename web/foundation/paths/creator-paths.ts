import { PLAYBOOK } from "./location-name";

/** The path of a hosted creator while no workflow is open. */
export const creatorIdlePath = "idle";

/** The path of a workflow, "new" for one that isn't saved yet, or of a screen below it. */
export function creatorPath(workflowId: string, ...segments: (string | undefined)[]): string {
  const below = segments.map((segment = "") => segment.replace(/^\/+|\/+$/g, "")).filter(Boolean);
  return [PLAYBOOK, workflowId, ...below].join("/");
}

export function isCreatorExecutionsPath(pathname: string): boolean {
  return /^\/playbook\/[^/]+\/executions(\/|$)/.test(pathname);
}

export function replaceCreatorWorkflowId(pathname: string, workflowId: string): string {
  return pathname.replace(/^\/playbook\/[^/]+/, () => creatorPath(workflowId));
}
