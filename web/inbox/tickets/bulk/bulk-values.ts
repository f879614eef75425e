import { pickBy } from "es-toolkit";
import type { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { isEmptyFilterValue } from "../filters/ticket-filter-keys";

/** What the bulk pickers hold. A picker without a choice has no key. */
export interface TicketBulkValues {
  status?: TicketStatus;
  /** A `TicketPriority` as a string. */
  priority?: string;
  team?: string;
  /** An agent's ID, or `UNASSIGNED_KEY`. */
  agent?: string;
  tags?: string[];
}

/** An empty string or list clears the picker. */
export type PickerChangeHandler = (key: keyof TicketBulkValues, value: string | string[]) => void;

export const withPickerValue = (values: TicketBulkValues, ...[key, value]: Parameters<PickerChangeHandler>) =>
  pickBy({ ...values, [key]: value }, (entry) => !isEmptyFilterValue(entry)) as TicketBulkValues;

export const hasChosenValue = (values: TicketBulkValues): boolean => !isEmptyFilterValue(values);

export const toPriority = (priority: string) => Number(priority) as TicketPriority;

const excludes = <Value>(allowed: Value[] = [], value: Value) => allowed.length > 0 && !allowed.includes(value);

/** Whether the change may take tickets out of a list with these filters. */
export function ticketsLeaveListAfterBulkUpdate(
  { status, priority, team, agent, tags }: TicketBulkValues,
  filters: TicketFilters,
): boolean {
  return Boolean(
    (status && excludes(filters.status, status)) ||
      ((agent || team) && (filters.hasAssignee === false || filters.assignment)) ||
      (priority && excludes(filters.priority, toPriority(priority))) ||
      (tags?.length && filters.hasTags === false),
  );
}
