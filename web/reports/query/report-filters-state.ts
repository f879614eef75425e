import type { AutomationLevel, TagFilterValue } from "@/services/reports/reports.types";

export interface FilterValue<Value> {
  value: Value;
  compareValue?: Value;
}

/** The part of a report's filter state that its queries are built from. An unset filter is absent. */
export interface QueryFiltersState {
  /** The first and the last day, inclusive. The two compare values together are the comparison range. */
  from: FilterValue<Temporal.PlainDate>;
  to: FilterValue<Temporal.PlainDate>;
  distribution?: "daily" | "hourly";
  agent?: Partial<FilterValue<string[]>>;
  team?: Partial<FilterValue<string[]>>;
  aiAgent?: { value?: string[] };
  assignment?: { value?: "assigned" | "unassigned" };
  tag?: { value?: TagFilterValue };
  availability?: { value?: "online" | "offline" };
  country?: { value?: { mode: "any" | "exclude"; codes: string[] } };
  keyword?: { value?: string };
  automationLevel?: { value?: AutomationLevel };
  priority?: { value?: number[] };
  language?: { value?: string[] };
  source?: { value?: string[] };
  /** `["tagged"]`, `["not_tagged"]` or tag ids. */
  ticketTag?: { value?: string[] };
}
