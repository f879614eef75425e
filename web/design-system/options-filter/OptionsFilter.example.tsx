/*
 * Shows the filter with and without a starting value. `Assigned` plays the parent: it holds the
 * chosen value and the open state, and passes both back down.
 */
import { useState } from "react";
import { Assignment } from "@/icons/lib/Assignment";
import { Check } from "@/icons/lib/Check";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { type FilterOption, OptionsFilter } from "./OptionsFilter";

const OPTIONS: FilterOption<boolean>[] = [
  { key: "assigned", label: "Assigned", value: true, icon: Check },
  { key: "unassigned", label: "Not assigned", value: false },
];

function Assigned({ start }: { start?: boolean }) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  const [value, setValue] = useState(start);
  return (
    <OptionsFilter
      filterName="Assignment"
      icon={Assignment}
      options={OPTIONS}
      initialValue={value}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
      onApply={(chosen) => {
        // The filter doesn't close itself after a choice, so the parent stores the value and
        // closes the menu here.
        setValue(chosen);
        setClose();
      }}
      onRemove={() => setValue(undefined)}
    />
  );
}

export function NothingChosen() {
  return <Assigned />;
}

/**
 * `start` alone means `true`, which selects "Assigned".
 */
export function Chosen() {
  return <Assigned start />;
}
