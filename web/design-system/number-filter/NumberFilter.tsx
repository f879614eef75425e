/*
 * Shows a chip with an operator and its numbers, and a popover in which both are edited. The
 * numbers live as text in a form, so that half-typed input survives: toForm makes it from the
 * parent's value, and toValue turns it back when it is applied. useTypedFilter holds the form and
 * supplies the handlers for keys, blur and closing, with isEmpty and isValid to judge the form.
 * Choosing an operator doesn't wait for those handlers and applies a valid form directly.
 */
import { Filter } from "../filter/Filter";
import { FilterHeaderMenu } from "../filter/FilterHeaderMenu";
import { FilterPopoverForm } from "../filter/FilterPopoverForm";
import type { FilterTagProps } from "../filter/FilterTag";
import { FilterTooltip } from "../filter/FilterTooltip";
import type { FilterCallbacks } from "../filter/filter.types";
import { useTypedFilter } from "../filter/use-typed-filter";
import { NumericInput } from "../numeric-input/NumericInput";
import { Text } from "../text/Text";
import styles from "./NumberFilter.module.css";
import {
  isValidNumberClause,
  NumberFilterOperator,
  type NumberFilterValue,
  numberValueToClause,
} from "./number-filter-value";

interface NumberFilterProps extends FilterCallbacks<NumberFilterValue> {
  initialValue: NumberFilterValue;
  filterName?: string;
  icon?: FilterTagProps["icon"];
  operators?: readonly NumberFilterOperator[];
}

/** Numbers as they are typed. */
interface NumberForm {
  operator: NumberFilterOperator;
  first: string;
  second: string;
}

const { Exists, IsBetween } = NumberFilterOperator;
/**
 * The menu offers the operators in the order in which they are declared.
 */
const ALL_OPERATORS = Object.values(NumberFilterOperator);

/**
 * Only undefined becomes an empty text; 0 stays "0".
 */
const toText = (number: number | undefined) => number?.toString() ?? "";
/**
 * Blank text is tested first because Number("") is 0, which would turn an empty field into a real
 * number. A lone "-" is NaN and gives undefined, while "1." gives 1.
 */
const toNumber = (text: string) => (text.trim() === "" || Number.isNaN(Number(text)) ? undefined : Number(text));

const toForm = ({ operator, numberValue, secondNumberValue }: NumberFilterValue): NumberForm => ({
  operator,
  first: toText(numberValue),
  second: toText(secondNumberValue),
});

/**
 * Leaves out numbers that the operator doesn't use, since the form may still hold them: "at least"
 * with the texts 3 and 20 gives just 3.
 */
function toValue({ operator, first, second }: NumberForm): NumberFilterValue {
  if (operator === Exists) return { operator };
  const numberValue = toNumber(first);
  return operator === IsBetween
    ? { operator, numberValue, secondNumberValue: toNumber(second) }
    : { operator, numberValue };
}

/**
 * Exists needs no number, so it counts as filled in even with both texts empty.
 */
const isEmpty = ({ operator, first, second }: NumberForm) => operator !== Exists && first === "" && second === "";

/**
 * Checks the clause against the form's own operator, not the clause's. "Is exactly" without a
 * number turns into an "exists" clause, which would pass by itself, but here it lacks values and
 * fails.
 */
function isValid(form: NumberForm): boolean {
  const value = toValue(form);
  const { values, range } = numberValueToClause(value);
  return isValidNumberClause({ operator: value.operator, values, range });
}

/**
 * A range without its second number shows just the first, so "3" rather than "3–" while the rest
 * is being typed.
 */
function describeNumbers({ operator, first, second }: NumberForm): string {
  if (operator === Exists) return "";
  return operator === IsBetween && second !== "" ? `${first}–${second}` : first;
}

/** A filter by a number or a range of numbers. */
export function NumberFilter({
  initialValue,
  filterName = "",
  icon,
  operators = ALL_OPERATORS,
  onApply,
  ...callbacks
}: NumberFilterProps) {
  // These are read here but also stay in callbacks, which goes to useTypedFilter whole.
  const { isOpen = false, onOpen, onRemove } = callbacks;
  const applyForm = (form: NumberForm, keepOpen?: boolean) => onApply?.(toValue(form), keepOpen);
  const {
    value: form,
    setValue: setForm,
    handleKeyDown,
    handleBlur,
    handleClose,
  } = useTypedFilter({ ...callbacks, onApply: applyForm, initialValue: toForm(initialValue), isEmpty, isValid });
  const { operator, first, second } = form;
  const label = filterName && `${filterName} ${operator}`;
  const numbers = describeNumbers(form);
  // Needs both texts, so a range that is still being filled in shows no error. 5 to 3 is marked,
  // and so is a text such as "-" that isn't a number yet.
  const isUpsideDown = first !== "" && second !== "" && !isValid(form);

  function selectOperator(next: NumberFilterOperator) {
    // Texts are kept between operators, so a number needn't be typed again; only Exists clears
    // them.
    const nextForm = { ...form, operator: next, ...(next === Exists && { first: "", second: "" }) };
    setForm(nextForm);
    // Exists leaves nothing to type, so it is applied without asking to stay open. Another
    // operator is applied only if the numbers already fit it, and the popover stays for editing
    // them. Going from "at least 3" to a range without an upper number changes the form alone.
    if (next === Exists) applyForm(nextForm);
    else if (isValid(nextForm)) applyForm(nextForm, true);
  }
  const renderInput = (field: "first" | "second", name: string) => (
    <NumericInput
      autoFocus={field === "first"}
      inputSize="sm"
      aria-label={name}
      error={operator === IsBetween && isUpsideDown}
      value={form[field]}
      onChange={(text) => setForm({ ...form, [field]: text })}
      onKeyDown={handleKeyDown}
    />
  );
  return (
    <Filter
      size="sm"
      kind="secondary"
      onRemove={() => onRemove?.()}
      {...{ icon, label, filterName }}
      value={numbers}
      tooltipContent={numbers ? <FilterTooltip label={label} values={[numbers]} /> : label}
      isPopoverVisible={isOpen}
      onPopoverOpen={onOpen}
      onPopoverClose={handleClose}
      popoverContent={
        <FilterPopoverForm>
          <FilterHeaderMenu
            label={operator}
            selectedKey={operator}
            className={styles["number-form__operator"]}
            options={operators.map((offered) => ({
              key: offered,
              element: offered,
              onClick: () => selectOperator(offered),
            }))}
          />
          {operator !== Exists && (
            // biome-ignore lint/a11y/noStaticElementInteractions: it only notices that the focus has left its fields.
            <div
              className={styles["number-form__numbers"]}
              onBlur={({ currentTarget, relatedTarget }) => {
                // React's blur events bubble, so moving from one number to the other arrives here
                // too and must not count as leaving. When nothing receives the focus,
                // relatedTarget is null, contains gives false and the blur is handled.
                if (!currentTarget.contains(relatedTarget)) handleBlur();
              }}
            >
              {renderInput("first", operator === IsBetween ? "From" : label || operator)}
              {operator === IsBetween && (
                <>
                  <Text>and</Text>
                  {renderInput("second", "To")}
                </>
              )}
            </div>
          )}
        </FilterPopoverForm>
      }
    />
  );
}
