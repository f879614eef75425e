/*
 * Picks the id of the first session flagged as current, or null if there is none.
 */
import type { AccountSession } from "./sso-client.instance";

export function findCurrentSessionId(sessions: AccountSession[]): string | null {
  return sessions.find((session) => session.current)?.session_id ?? null;
}
