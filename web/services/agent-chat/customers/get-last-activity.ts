import type { Customer } from "../customer.types";

/** When the customer was last on the website, as an ISO time; empty if that is unknown. */
export function getLastActivity({ online, visit, last_visit, created_at }: Customer, now = Date.now()): string {
  if (online) return new Date(now).toISOString();
  const last = visit ?? last_visit;
  return last?.ended_at ?? last?.started_at ?? created_at ?? "";
}
