import type { Workspace } from "../../../core/workspace";

export function isTeammate({ agents, helpDesk }: Workspace, email: string): boolean {
  const emails = [...agents.map(({ id }) => id), ...helpDesk.records.agents.map((agent) => agent.email)];
  return emails.some((known) => known.toLowerCase() === email.toLowerCase());
}

/** Takes those who have left off the recurring reports. One that nobody receives any more ends. */
export function removeFormerRecipients(workspace: Workspace): void {
  workspace.scheduledExports = workspace.scheduledExports
    .map((schedule) => ({ ...schedule, email: schedule.email.filter((email) => isTeammate(workspace, email)) }))
    .filter(({ email }) => email.length > 0);
}
