const IDLE = "idle";

/** The agent's own chats in figures: those that are going on, and those that have gone quiet. */
export function getMyChatsCount(active: number, idle: number): string {
  if (idle === 0) return String(active);
  return active === 0 ? `${idle} ${IDLE}` : `${active} / ${idle} ${IDLE}`;
}
