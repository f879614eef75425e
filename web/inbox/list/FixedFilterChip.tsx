import { FilterTag } from "@/design-system/filter/FilterTag";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import type { IconComponent } from "@/icons/icon-component";

interface FixedFilterChipProps {
  name: string;
  icon: IconComponent;
  /** Shown before the value. */
  label?: string;
  values: string[];
  /** Without it the chip is read-only. */
  onRemove?: () => void;
}

/** A chip without an editor. */
export function FixedFilterChip({ name, icon, label, values, onRemove }: FixedFilterChipProps) {
  return (
    <FilterTag
      size="sm"
      kind="secondary"
      readOnly={!onRemove}
      icon={icon}
      label={label}
      filterName={name}
      value={values[0]}
      totalOptions={values.length}
      tooltipMode="always"
      tooltipContent={<FilterTooltip label={`${name} is`} values={values} />}
      onRemove={onRemove}
    />
  );
}
