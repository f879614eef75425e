/*
 * Adapts the general options filter to a choice between two values. The caller owns the chosen
 * value, while the disclosure hook keeps whether the list is open.
 */
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { type FilterOption, OptionsFilter } from "../options-filter/OptionsFilter";

type Distribution = "daily" | "hourly";

interface DistributionFilterProps {
  value: Distribution;
  onChange: (value: Distribution) => void;
}

/**
 * Kept outside the component, so the array is the same one at every render.
 */
const OPTIONS: FilterOption<Distribution>[] = [
  { key: "daily", label: "Daily", value: "daily" },
  { key: "hourly", label: "Hourly", value: "hourly" },
];

/** Whether a report counts by days or by hours. */
export function DistributionFilter({ value, onChange }: DistributionFilterProps) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  return (
    <OptionsFilter
      kind="primary"
      filterName="Distribution"
      showLabel={false}
      tooltipMode="always"
      options={OPTIONS}
      initialValue={value}
      onApply={(chosen) => {
        // Reports the choice, then closes the list; cancelling only closes it.
        onChange(chosen);
        setClose();
      }}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
    />
  );
}
