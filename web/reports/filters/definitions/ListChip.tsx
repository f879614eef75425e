import type { ComponentProps } from "react";
import { FiltersSkeletonLoader } from "@/design-system/filter/FiltersSkeletonLoader";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter, type MultiSelectFilterOption } from "@/design-system/multi-select-filter/MultiSelectFilter";
import type { ReportFilterProps } from "@/design-system/report-filter/report-filter.types";

type Chip = Omit<ReportFilterProps<unknown>, "value" | "onChange">;

/** The props that open, close and remove a chip of the filter kit. */
export function useChipProps({ kind, label, icon, initiallyOpen, onCancel, onRemove }: Chip) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure(initiallyOpen);
  function cancel() {
    setClose();
    onCancel();
  }
  return { props: { kind, icon, filterName: label, isOpen, onOpen: setOpen, onCancel: cancel, onRemove }, setClose };
}

type ListProps = ComponentProps<typeof MultiSelectFilter>;

interface ListChipProps extends Partial<Omit<ListProps, "initialValue" | "listItems">> {
  /** The props that the definition's component received. */
  chip: Chip;
  /** Undefined while they load. */
  options: MultiSelectFilterOption[] | undefined;
  selected: string[] | undefined;
  operator?: ListFilterOperator;
}

/** The chip of a definition that offers a list. With `operators`, it shows its label too. */
export function ListChip({ chip, options, selected = [], operator = ListFilterOperator.Is, ...list }: ListChipProps) {
  const { props } = useChipProps(chip);
  if (!options) return <FiltersSkeletonLoader />;
  return (
    <MultiSelectFilter
      operators={[]}
      showLabel={Boolean(list.operators?.length)}
      tooltipMode="always"
      {...props}
      {...list}
      listItems={options}
      initialValue={{ operator, items: selected }}
    />
  );
}
