import type { TicketPushMessage, TicketPushTarget } from "./ticket-socket.types";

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
  if (push.target) handlers.get(push.target)?.(push);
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
): void {
  onTicketPush(target, ({ action, payload }) => {
    const record = payload?.doc as Entity | undefined;
    if (action === "delete") {
      if (payload?.ID) remove(payload.ID);
    } else if (record) {
      if (action === "create") add(record);
      else set(record.ID, record);
    }
  });
}
