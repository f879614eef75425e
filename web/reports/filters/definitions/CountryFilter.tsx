import { useState } from "react";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { singleton } from "@/foundation/config/singleton";
import { getRegions } from "@/foundation/regions/regions";
import { Place } from "@/icons/lib/Place";
import type { ListMode } from "../report-filters.types";
import { ListChip } from "./ListChip";

type Countries = { mode: ListMode; codes: string[] };

const { Is, IsNot } = ListFilterOperator;

const getOptions = singleton(() => getRegions().map(({ code, name }) => ({ key: code, name })));

function CountryChip({ value: { value }, onChange, ...chip }: ReportFilterProps<Countries>) {
  // The URL holds a mode only together with countries.
  const [lastMode, setLastMode] = useState<ListMode>("any");
  return (
    <ListChip
      chip={chip}
      options={getOptions()}
      selected={value?.codes}
      operators={[Is, IsNot]}
      operator={(value?.mode ?? lastMode) === "exclude" ? IsNot : Is}
      onApply={({ operator, items: codes }) => {
        const mode = operator === IsNot ? "exclude" : "any";
        setLastMode(mode);
        onChange(codes.length > 0 ? { value: { mode, codes } } : undefined);
      }}
    />
  );
}

export const CountryFilter: ReportFilterDefinition<Countries> = {
  key: "country",
  label: "Country",
  icon: Place,
  component: CountryChip,
};
