import type { QueryFiltersState } from "../query/report-filters-state";

export type ListMode = "any" | "exclude";

/** Everything that the user has chosen on a report. An unset filter is absent or has no value. */
export interface ReportFiltersState extends QueryFiltersState {
  formType?: { value?: string };
  groupBy?: { value?: "agents" | "teams" | "agent_type" };
  saleTiming?: { value?: "during_chat" | "after_chat" };
  /** Campaign ids. */
  greeting?: { value?: { mode: ListMode; ids: string[] } };
  interactionType?: { value?: string[] };
  funnelLogScale?: { value?: string };
  funnelNodes?: { value?: string[] };
  funnelPathFocus?: { value?: string };
}

export type ReportFilterKey = keyof ReportFiltersState;

/** A key without a value removes that filter. */
export type ReportFiltersPatch = Partial<ReportFiltersState>;

/** The ranges that a report can show. Both ends count as days. */
export interface ReportDateConfig {
  minimumSelectableDays?: number;
  maximumSelectableDays?: number;
  /** An ISO date. */
  minimumSelectableDate?: string;
}
