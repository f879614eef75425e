/*
 * Shows the number filter with a parent that stores its value and open state. What onApply reports
 * goes back in as initialValue, which closes the loop, and the two exported examples differ only
 * in their starting value.
 */
import { useState } from "react";
import { Chart } from "@/icons/lib/Chart";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { NumberFilter } from "./NumberFilter";
import { NumberFilterOperator, type NumberFilterValue } from "./number-filter-value";

const EMPTY: NumberFilterValue = { operator: NumberFilterOperator.IsExactly };

function Visits({ start = EMPTY }: { start?: NumberFilterValue }) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  const [value, setValue] = useState(start);
  return (
    <NumberFilter
      filterName="Visits"
      icon={Chart}
      initialValue={value}
      isOpen={isOpen}
      onOpen={setOpen}
      onApply={(next, keepOpen) => {
        setValue(next);
        // Choosing an operator that still takes numbers asks to stay open, so the popover closes
        // only without that request.
        if (!keepOpen) setClose();
      }}
      onRemove={(options) => {
        // Removing resets the value to one without a number; the chip itself stays.
        setValue(EMPTY);
        if (!options?.keepPopoverOpen) setClose();
      }}
      onCancel={setClose}
    />
  );
}

export function Between() {
  return <Visits start={{ operator: NumberFilterOperator.IsBetween, numberValue: 3, secondNumberValue: 10 }} />;
}

export function AtLeast() {
  return <Visits start={{ operator: NumberFilterOperator.IsGreaterThanOrEqualTo, numberValue: 5 }} />;
}
