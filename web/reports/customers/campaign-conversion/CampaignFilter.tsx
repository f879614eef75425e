/*
 * Defines the report filter that includes or excludes a list of campaigns. The loaded greetings
 * become the chip's options, and what the user applies goes back through onChange as a mode with
 * ids.
 */
import { useMemo } from "react";
import { useGreetings } from "@/campaigns/data/use-campaigns";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { Click } from "@/icons/lib/Click";
import { ListModeChip } from "../../filters/definitions/ListModeChip";
import type { ListMode } from "../../filters/report-filters.types";

type Campaigns = { mode: ListMode; ids: string[] };

function CampaignChip({ value: { value }, onChange, ...chip }: ReportFilterProps<Campaigns>) {
  const greetings = useGreetings();
  // The ids become strings to match those in the filter's value. The sort works on the array that
  // map makes, so the shared greetings keep their order.
  const options = useMemo(
    () => greetings?.map(({ id, name }) => ({ key: String(id), name })).sort((a, b) => a.name.localeCompare(b.name)),
    [greetings],
  );
  // Applying an empty list removes the filter, whatever the mode.
  return (
    <ListModeChip
      {...{ chip, options }}
      selected={value?.ids}
      mode={value?.mode}
      onApply={(mode, ids) => onChange(ids.length > 0 ? { value: { mode, ids } } : undefined)}
    />
  );
}

export const CampaignFilter: ReportFilterDefinition<Campaigns> = {
  key: "greeting",
  label: "Campaign",
  icon: Click,
  component: CampaignChip,
};
