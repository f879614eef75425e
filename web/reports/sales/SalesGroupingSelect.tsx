/*
 * Lets the user choose how sales are grouped, and stores the choice in the report's filters.
 */
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import type { SalesGrouping } from "@/services/reports/reports.types";
import { useTotalSalesFilters } from "../filters/report-filters-hooks";

export const GROUPING_LABELS: Record<SalesGrouping, string> = {
  agents: "Teammate",
  teams: "Team",
  agent_type: "Agent type",
};

/**
 * The picker needs a key for the ungrouped choice, but the filter has none: this key is turned
 * into undefined on selection, and undefined back into it for display. It must differ from each
 * SalesGrouping value.
 */
const NONE = "none";
const OPTIONS = Object.entries({ [NONE]: "None", ...GROUPING_LABELS }).map(([key, element]) => ({ key, element }));

export function SalesGroupingSelect() {
  const [{ groupBy }, setFilters] = useTotalSalesFilters();
  return (
    <SimplePicker
      inlineLabel="Group by"
      placement="bottom-start"
      options={OPTIONS}
      selected={groupBy?.value ?? NONE}
      onSelect={(key) => setFilters({ groupBy: key === NONE ? undefined : { value: key as SalesGrouping } })}
    />
  );
}
