import { singleton } from "@/foundation/config/singleton";
import { logError } from "@/foundation/observability/log-error";
import type { Customer } from "../agent-chat/customer.types";
import { refreshMergedCustomerLists } from "./merged-customers";
import {
  applyTrackedConditionChange,
  computeSegmentMembershipChanges,
  restoreSegmentMemberships,
} from "./segment-memberships";

interface OptimisticWrite<Value> {
  /** Names what is written. Writes of one customer's field are sent one after another. */
  field: string;
  before: Customer;
  after: Customer;
  previous: Value;
  value: Value;
  /** Puts a value into the caches, without touching the customer's other fields. */
  apply: (value: Value) => void;
  send: () => Promise<unknown>;
}

interface WriteQueue {
  /** The last value that the service is known to have. */
  confirmed: unknown;
  /** For the list predictions of the writes since then, newest first. */
  undos: (() => void)[];
  last?: Promise<boolean>;
}

const queues = singleton(() => new Map<string, WriteQueue>());

/** `superseded`: a later write of the same field decides what is shown and reported. */
export type WriteOutcome = "saved" | "failed" | "superseded";

/** Shows a customer edit at once. If the field's last write fails, the last confirmed value returns. */
export async function writeOptimistically<Value>(write: OptimisticWrite<Value>): Promise<WriteOutcome> {
  const { before, after, value, apply } = write;
  const key = `${before.id} ${write.field}`;
  const queue = queues().get(key) ?? { confirmed: write.previous, undos: [] };
  queues().set(key, queue);

  apply(value);
  const change = computeSegmentMembershipChanges(before.id, before, after);
  const undoCondition = applyTrackedConditionChange(before.id, before, after);
  function undo() {
    undoCondition();
    if (change) restoreSegmentMemberships(before.id, change);
  }
  queue.undos.unshift(undo);

  async function sendAfter(earlier: Promise<boolean> | undefined): Promise<boolean> {
    await earlier;
    try {
      await write.send();
    } catch (error) {
      logError("Failed to update customer:", error);
      return false;
    }
    queue.confirmed = value;
    queue.undos.splice(queue.undos.indexOf(undo));
    return true;
  }
  const request = sendAfter(queue.last);
  queue.last = request;
  const isSaved = await request;
  if (queue.last !== request) return "superseded";

  queues().delete(key);
  for (const takeBack of queue.undos) takeBack();
  // Also after a success, since the push about an earlier write may have replaced the value.
  apply(queue.confirmed as Value);
  void refreshMergedCustomerLists();
  return isSaved ? "saved" : "failed";
}
