/*
 * Compares an email with the signed-in person's agent id, ignoring case; an empty email, or an
 * account that isn't loaded yet, gives false.
 */
import { getCurrentAgentEmail } from "./get-current-agent-email";

export function isCurrentAgent(email: string | null | undefined): boolean {
  return email ? email.toLowerCase() === getCurrentAgentEmail() : false;
}
