import { logError } from "@/foundation/observability/log-error";
import { TICKET_PUSH_TARGETS, type TicketPushMessage, type TicketPushTarget } from "./ticket-socket.types";

type TicketPushHandler = (push: TicketPushMessage) => void;

const handlers = new Map<TicketPushTarget, TicketPushHandler>();

/**
 * Registers a push handler for one resource. Each caching module registers itself, so the connection needn't import it:
 * until the module is loaded it has no cache that could go stale.
 */
export function onTicketPush(target: TicketPushTarget, handler: TicketPushHandler): void {
  handlers.set(target, handler);
}

export function dispatchTicketPush(push: TicketPushMessage): void {
  const { target } = push;
  if (!target || !TICKET_PUSH_TARGETS.includes(target)) {
    console.warn(`Unhandled push target: ${target}`);
    return;
  }
  try {
    handlers.get(target)?.(push);
  } catch (error) {
    logError("Couldn't apply a help-desk push.", error, { extra: { target, action: push.action } });
  }
}

interface RecordCache<Entity> {
  set: (id: string, record: Entity) => unknown;
  /** Caches a record that is new to the page, also in its list. */
  add: (record: Entity) => unknown;
  remove: (id: string) => unknown;
}

/** Keeps cached records in sync with help-desk pushes. */
export function followRecords<Entity extends { ID: string }>(
  target: TicketPushTarget,
  { set, add, remove }: RecordCache<Entity>,
  recordName: string = target,
): void {
  onTicketPush(target, (push) => {
    const { action, payload } = push;
    const record = payload?.doc as Entity | undefined;
    if (action === "delete" && payload?.ID) remove(payload.ID);
    else if (action === "create" && record) add(record);
    else if (action === "update" && record) set(record.ID, record);
    else console.warn(`Unhandled ${recordName} push action:`, push);
  });
}
