/*
 * Turns people or teams into picker options sorted by name, and shows them in one of two filters.
 * A skeleton stands in until the entries arrive. With comparison enabled the picker gets the
 * report's props as they are; otherwise `PlainFilter` translates between the report's state and
 * the multi-select filter's value.
 */
import { useMemo } from "react";
import type { AvatarProps } from "../avatar/Avatar";
import { FilterListItem } from "../filter/FilterListItem";
import { FiltersSkeletonLoader } from "../filter/FiltersSkeletonLoader";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { ListFilterOperator } from "../multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "../multi-select-filter/MultiSelectFilter";
import type { PickerOption } from "../picker/picker.types";
import { PickerFilter } from "../picker-filter/PickerFilter";
import type { ReportFilterProps } from "./report-filter.types";

export interface ReportFilterEntry {
  /**
   * Identifies the entry in the filter's value; the name is only for display and sorting.
   */
  key: string;
  name: string;
  avatar: AvatarProps;
}

interface ReportListFilterProps extends ReportFilterProps<string[]> {
  /** Absent while they load. */
  entries: readonly ReportFilterEntry[] | undefined;
}

/** A report's filter by people or teams, with a comparison where the report offers one. */
export function ReportListFilter({ entries, ...props }: ReportListFilterProps) {
  // Sorting makes a copy, so the caller's array keeps its order. Options are rebuilt only when
  // `entries` is another array, so callers should keep it stable between renders.
  const options = useMemo(
    () =>
      entries
        ?.toSorted((a, b) => a.name.localeCompare(b.name))
        .map(({ key, name, avatar }) => ({
          key,
          name,
          customElement: { listItemBody: <FilterListItem text={name} avatar={avatar} /> },
        })),
    [entries],
  );
  if (!options) return <FiltersSkeletonLoader />;
  if (props.compareEnabled) return <PickerFilter {...props} options={options} tooltipMode="always" />;
  return <PlainFilter {...props} options={options} />;
}

/**
 * Fits the report's state to a filter that works with an operator and items. The operator is fixed
 * to `Is` and dropped again on apply, and an absent value becomes an empty list.
 */
function PlainFilter({
  kind,
  value: { value: items = [] },
  onChange,
  onRemove,
  onCancel,
  initiallyOpen,
  label,
  icon,
  options,
}: ReportFilterProps<string[]> & { options: PickerOption[] }) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure(initiallyOpen);
  return (
    <MultiSelectFilter
      kind={kind}
      filterName={label}
      icon={icon}
      showLabel={false}
      operators={[]}
      tooltipMode="always"
      listItems={options}
      initialValue={{ operator: ListFilterOperator.Is, items }}
      onApply={(next) => onChange({ value: next.items })}
      onRemove={onRemove}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={() => {
        // Closes the editor first, then tells the toolbar, which may remove the filter.
        setClose();
        onCancel();
      }}
    />
  );
}
