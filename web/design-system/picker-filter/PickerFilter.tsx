/*
 * Shows a filter chip whose popover holds a searchable list and, on request, a second list to
 * compare with. The chosen keys belong to the parent: every change goes out through `onChange` and
 * comes back in `value`. Only the open state and the comparison checkbox live here, and the
 * checkbox follows a comparison that arrives from outside.
 */
import { useMemo, useState } from "react";
import { Filter } from "../filter/Filter";
import { FilterPopoverContent } from "../filter/FilterPopoverContent";
import type { FilterTagProps } from "../filter/FilterTag";
import { FilterTooltip } from "../filter/FilterTooltip";
import { optionTooltipPlacements } from "../filter/option-tooltip-placements";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { PickerListPanel } from "../picker/PickerListPanel";
import type { PickerOption } from "../picker/picker.types";
import type { ReportFilterProps } from "../report-filter/report-filter.types";
import styles from "./PickerFilter.module.css";

interface PickerFilterProps extends ReportFilterProps<string[]> {
  options: PickerOption[];
  tooltipMode?: FilterTagProps["tooltipMode"];
}

/**
 * One shared array, so that a missing choice keeps the same reference from render to render.
 */
const NONE: string[] = [];

/** A filter by any of many values, which can be compared with a second choice of them. */
export function PickerFilter({
  kind,
  value: { value, compareValue = NONE },
  onChange,
  onRemove,
  onCancel,
  initiallyOpen,
  compareEnabled = false,
  label,
  icon,
  options,
  tooltipMode,
}: PickerFilterProps) {
  const keys = value ?? NONE;
  const { isOpen, setOpen, setClose } = useFilterDisclosure(initiallyOpen);
  const hasCompareValue = compareValue.length > 0;
  const [isCompared, setIsCompared] = useState(hasCompareValue);
  const [hadCompareValue, setHadCompareValue] = useState(hasCompareValue);
  // Setting state during render makes React render again at once, before the children show the old
  // state. The condition is false on that second pass, which ends the loop. A comparison that
  // appears ticks the checkbox; one that disappears leaves it alone, so emptying the second list
  // doesn't hide it.
  if (hasCompareValue !== hadCompareValue) {
    setHadCompareValue(hasCompareValue);
    if (hasCompareValue) setIsCompared(true);
  }

  const nameByKey = useMemo(() => new Map(options.map((option) => [option.key, option.name])), [options]);
  // A key without an option, such as a deleted one, shows as the key itself.
  const getNames = (chosen: string[]) => chosen.map((key) => nameByKey.get(key) ?? key);
  const names = getNames(keys);
  const compareNames = getNames(compareValue);

  function toggleComparison() {
    setIsCompared(!isCompared);
    // Unticking drops the compared keys by leaving them out. Ticking reports nothing, as there is
    // no second choice yet.
    if (isCompared) onChange({ value: keys });
  }
  function close() {
    setClose();
    // A secondary filter closed with nothing chosen removes itself. Any other close counts as a
    // cancel, though changes already sent through `onChange` stay.
    if (kind === "secondary" && names.length === 0) onRemove();
    else onCancel();
  }
  // Builds both lists, which differ in label, keys and what a change reports. The panel hands over
  // options or nothing; the callers get keys, with an empty array for nothing.
  const renderList = (listLabel: string, selectedKeys: string[], onSelect: (selectedKeys: string[]) => void) => (
    <PickerListPanel
      mode="multi"
      className={styles["picker-filter__picker-list"]}
      listAriaLabel={listLabel}
      searchPlaceholder="Search"
      autoFocusSearch={selectedKeys === keys}
      noResultsText="No results found"
      optionTooltipAllowedPlacements={optionTooltipPlacements}
      options={options}
      selectedKeys={selectedKeys}
      onSelect={(selected) => onSelect(selected?.map(({ key }) => key) ?? [])}
    />
  );
  return (
    <Filter
      size="sm"
      kind={kind}
      onRemove={onRemove}
      icon={icon}
      label={names.length > 0 ? undefined : label}
      filterName={label}
      value={names[0]}
      totalOptions={names.length + compareNames.length}
      tooltipMode={tooltipMode}
      tooltipContent={
        <>
          <FilterTooltip label={`${label} is`} values={names} />
          {isCompared && compareNames.length > 0 && (
            <div className={styles["picker-filter-compare"]}>
              <FilterTooltip label="Compare to" values={compareNames} />
            </div>
          )}
        </>
      }
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={close}
      popoverContent={
        <FilterPopoverContent
          label={label}
          icon={icon}
          filterNode={renderList(label, keys, (selected) =>
            onChange({ value: selected, ...(hasCompareValue && { compareValue }) }),
          )}
          compareSupported={compareEnabled}
          compareChecked={isCompared}
          compareCheckboxDisabled={keys.length === 0}
          onCompareToggle={toggleComparison}
          compareNode={renderList("Compare to", compareValue, (selected) =>
            onChange({ value: keys, compareValue: selected }),
          )}
        />
      }
    />
  );
}
