/*
 * Lets the user filter by an operator and a text, shown as a chip with a popover editor.
 * `useTypedFilter` holds the draft and supplies the handlers for keys, blur and closing; `isEmpty`
 * tells it which drafts are incomplete. Typing changes just the draft, while choosing an operator
 * can also apply it at once. The parent owns the applied value and the open state, and learns of
 * changes through the callbacks.
 */
import { Filter } from "../filter/Filter";
import { FilterHeaderMenu } from "../filter/FilterHeaderMenu";
import { FilterPopoverForm } from "../filter/FilterPopoverForm";
import type { FilterTagProps } from "../filter/FilterTag";
import { FilterTooltip } from "../filter/FilterTooltip";
import type { FilterCallbacks } from "../filter/filter.types";
import { useTypedFilter } from "../filter/use-typed-filter";
import { Input } from "../input/Input";
import styles from "./StringFilter.module.css";

/** The values are what the filter shows. */
export const StringFilterOperator = {
  IsExactly: "is exactly",
  IsNot: "is not",
  Contains: "contains",
  DoesNotContain: "does not contain",
  HasAnyValue: "has any value",
} as const;
/**
 * Shares its name with the object above, so one import serves both as the values and as their
 * union type.
 */
export type StringFilterOperator = (typeof StringFilterOperator)[keyof typeof StringFilterOperator];

export interface StringFilterValue {
  operator: StringFilterOperator;
  stringValue: string;
}

interface StringFilterProps extends FilterCallbacks<StringFilterValue> {
  initialValue: StringFilterValue;
  filterName?: string;
  icon?: FilterTagProps["icon"];
}

const needsText = ({ operator }: StringFilterValue) => operator !== StringFilterOperator.HasAnyValue;
/**
 * "contains" with no text is empty, but "has any value" is complete without one.
 */
const isEmpty = (value: StringFilterValue) => needsText(value) && value.stringValue === "";

/** A filter by a text. */
export function StringFilter({ initialValue, filterName = "", icon, ...callbacks }: StringFilterProps) {
  const { isOpen = false, onOpen, onApply, onRemove } = callbacks;
  // The hook gets the callbacks too, because Enter, Escape and closing are handled there.
  const { value, setValue, handleKeyDown, handleBlur, handleClose } = useTypedFilter({
    ...callbacks,
    initialValue,
    isEmpty,
  });
  const { operator, stringValue } = value;
  // "Name" and "contains" give "Name contains". Without a filter name the label is empty, and the
  // text field is named after the operator.
  const label = filterName && `${filterName} ${operator}`;

  function selectOperator(next: StringFilterOperator) {
    const hasAnyValue = next === StringFilterOperator.HasAnyValue;
    // The text survives a change between operators that need one: "contains ada" turns into "is
    // not ada". "has any value" clears it, so a later "contains" starts blank.
    const nextValue = { operator: next, stringValue: hasAnyValue ? "" : stringValue };
    setValue(nextValue);
    // With no text left to edit, "has any value" is applied without asking to stay open. The other
    // operators are applied with `true`, and not at all while the text is empty, as that would be
    // an incomplete filter.
    if (hasAnyValue) onApply?.(nextValue);
    else if (nextValue.stringValue !== "") onApply?.(nextValue, true);
  }
  return (
    <Filter
      size="sm"
      kind="secondary"
      onRemove={() => onRemove?.()}
      {...{ icon, label, filterName }}
      value={stringValue}
      tooltipContent={needsText(value) ? <FilterTooltip label={label} values={[stringValue]} /> : label}
      isPopoverVisible={isOpen}
      onPopoverOpen={onOpen}
      onPopoverClose={handleClose}
      popoverContent={
        <FilterPopoverForm>
          <div className={styles["string-form"]}>
            <FilterHeaderMenu
              label={operator}
              selectedKey={operator}
              className={styles["string-form-header-button"]}
              options={Object.values(StringFilterOperator).map((offered) => ({
                key: offered,
                element: offered,
                onClick: () => selectOperator(offered),
              }))}
            />
            {needsText(value) && (
              <div className={styles["form-input-wrapper"]}>
                <Input
                  autoFocus
                  inputSize="sm"
                  aria-label={label || operator}
                  value={stringValue}
                  onChange={({ target }) => setValue({ operator, stringValue: target.value })}
                  onKeyDown={handleKeyDown}
                  onBlur={handleBlur}
                />
              </div>
            )}
          </div>
        </FilterPopoverForm>
      }
    />
  );
}
