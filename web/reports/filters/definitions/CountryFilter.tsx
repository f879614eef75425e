/*
 * Lets a report include or exclude countries, with the mode and the region codes kept together as
 * one value that ListModeChip edits.
 */
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { singleton } from "@/foundation/config/singleton";
import { getRegions } from "@/foundation/regions/regions";
import { Place } from "@/icons/lib/Place";
import type { ListMode } from "../report-filters.types";
import { ListModeChip } from "./ListModeChip";

type Countries = { mode: ListMode; codes: string[] };

const getOptions = singleton(() => getRegions().map(({ code, name }) => ({ key: code, name })));

/**
 * Without codes the whole filter is cleared, mode included. Choosing DE with the operator IsNot
 * passes on `{ mode: "exclude", codes: ["DE"] }`.
 */
function CountryChip({ value: { value }, onChange, ...chip }: ReportFilterProps<Countries>) {
  return (
    <ListModeChip
      chip={chip}
      options={getOptions()}
      selected={value?.codes}
      mode={value?.mode}
      onApply={(mode, codes) => onChange(codes.length > 0 ? { value: { mode, codes } } : undefined)}
    />
  );
}

export const CountryFilter: ReportFilterDefinition<Countries> = {
  key: "country",
  label: "Country",
  icon: Place,
  component: CountryChip,
};
