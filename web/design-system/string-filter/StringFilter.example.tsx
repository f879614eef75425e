/*
 * Shows the text filter with a parent that keeps its value and its open state. The filter reports
 * through callbacks, and the parent stores the value and closes the editor unless asked to keep it
 * open.
 */
import { useState } from "react";
import { Person } from "@/icons/lib/Person";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { StringFilter, StringFilterOperator, type StringFilterValue } from "./StringFilter";

const EMPTY: StringFilterValue = { operator: StringFilterOperator.Contains, stringValue: "" };

function Name({ start = EMPTY }: { start?: StringFilterValue }) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  const [value, setValue] = useState(start);
  return (
    <StringFilter
      filterName="Name"
      icon={Person}
      initialValue={value}
      isOpen={isOpen}
      onOpen={setOpen}
      onApply={(next, keepOpen) => {
        // The new value goes back in as `initialValue`, so the closed filter shows what was
        // applied.
        setValue(next);
        if (!keepOpen) setClose();
      }}
      onRemove={(options) => {
        // Removing resets the filter to an empty "contains" instead of taking it off the page.
        setValue(EMPTY);
        if (!options?.keepPopoverOpen) setClose();
      }}
      onCancel={setClose}
    />
  );
}

export function ByText() {
  return <Name start={{ operator: StringFilterOperator.Contains, stringValue: "Novak" }} />;
}

export function ByAnything() {
  return <Name start={{ operator: StringFilterOperator.HasAnyValue, stringValue: "" }} />;
}
