import { type ComponentType, useEffect, useState } from "react";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { EmptyCell } from "../../row/plain-cells";
import { createAfterFrameBatch } from "../live/after-frame-batch";
import { subscribeToCustomerChanges } from "../live/customer-changes";
import { readCustomerChat } from "../live/get-traffic-activity";
import type { CellProps } from "./cell-props";

const listeners = new Map<string, Set<() => void>>();
let unsubscribe: (() => void) | undefined;

/** Hundreds of cells share one subscription to the cache: a query observer for each would make scrolling stutter. */
function followCustomer(customerId: string, onChange: () => void): () => void {
  unsubscribe ??= subscribeToCustomerChanges((id = "") => {
    for (const listener of listeners.get(id) ?? []) listener();
  });
  const group = listeners.get(customerId) ?? new Set();
  listeners.set(customerId, group.add(onChange));
  return () => {
    group.delete(onChange);
    if (group.size === 0) listeners.delete(customerId);
    if (listeners.size > 0) return;
    unsubscribe?.();
    unsubscribe = undefined;
  };
}

/** Some six rows. A jump of the scrollbar mounts thirty, which would be one long task. */
const CELLS_PER_FRAME = 90;

const unfilledCells = new Set<() => void>();

// Not a deferred render, which a steady stream of pushes keeps interrupting.
const filling = createAfterFrameBatch(() => {
  for (const fill of [...unfilledCells].slice(0, CELLS_PER_FRAME)) fill();
  if (unfilledCells.size > 0) filling.request();
});

/** A cell that follows its customer, so that a push re-renders one row and not the table. */
export function LiveCell({ customerId, Cell }: { customerId: string; Cell: ComponentType<CellProps> }) {
  const [shown, setShown] = useState<Partial<CellProps>>();
  useEffect(() => {
    function fill(): void {
      unfilledCells.delete(fill);
      const customer = readCustomer(customerId);
      setShown({ customer, chat: customer && readCustomerChat(customer) });
    }
    function requestFill(): void {
      unfilledCells.add(fill);
      filling.request();
    }
    requestFill();
    const unfollow = followCustomer(customerId, requestFill);
    return () => {
      unfilledCells.delete(fill);
      unfollow();
    };
  }, [customerId]);
  if (!shown) return null;
  return shown.customer ? <Cell customer={shown.customer} chat={shown.chat} /> : <EmptyCell />;
}
