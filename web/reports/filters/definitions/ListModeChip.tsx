import { type ComponentProps, useState } from "react";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import type { ListMode } from "../report-filters.types";
import { ListChip } from "./ListChip";

const { Is, IsNot } = ListFilterOperator;

interface ListModeChipProps extends Pick<ComponentProps<typeof ListChip>, "chip" | "options" | "selected"> {
  mode: ListMode | undefined;
  onApply: (mode: ListMode, selected: string[]) => void;
}

/** The chip of a list that either includes or excludes its values. */
export function ListModeChip({ mode, onApply, ...list }: ListModeChipProps) {
  // The URL holds a mode only together with values.
  const [lastMode, setLastMode] = useState<ListMode>("any");
  return (
    <ListChip
      {...list}
      operators={[Is, IsNot]}
      operator={(mode ?? lastMode) === "exclude" ? IsNot : Is}
      onApply={({ operator, items }) => {
        const chosen = operator === IsNot ? "exclude" : "any";
        setLastMode(chosen);
        onApply(chosen, items);
      }}
    />
  );
}
