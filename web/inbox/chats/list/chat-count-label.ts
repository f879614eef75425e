const IDLE = "idle";

/** The counts of the agent's active and inactive chats. */
export function getMyChatsCount(active: number, idle: number): string {
  if (idle === 0) return String(active);
  return active === 0 ? `${idle} ${IDLE}` : `${active} / ${idle} ${IDLE}`;
}
