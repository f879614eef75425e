import type { Customer } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { later } from "../../core/later";
import { removeVisitor } from "../customers/visitors";

/** Long enough to open the next page. */
const LEAVE_DELAY = 30_000;

const openWidgets = new WeakMap<Customer, number>();

/** Keeps a visitor on the website while one of their widgets is connected. Returns the function that disconnects. */
export function keepPresent(backend: Backend, visitor: Customer): () => void {
  const { workspace } = backend;
  const count = (change: number) => openWidgets.set(visitor, (openWidgets.get(visitor) ?? 0) + change);
  count(1);
  return () => {
    count(-1);
    later(backend, LEAVE_DELAY, () => {
      if (backend.workspace === workspace && visitor.online && !openWidgets.get(visitor))
        removeVisitor(backend, visitor);
    });
  };
}
