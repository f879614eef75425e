/*
 * Lays out the filter's parts in their variants, from the tag alone to a filter with its popover.
 * Most examples are static and pass `noop` where a handler makes a control appear. `Comparison` is
 * the exception: it keeps the state of its checkbox, so that the second editor can be toggled. The
 * tests render `PopoverContent` as well and rely on the order of its two comparisons.
 */
import { type ComponentProps, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { Calendar } from "@/icons/lib/Calendar";
import { Group } from "@/icons/lib/Group";
import { Person } from "@/icons/lib/Person";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { Filter } from "./Filter";
import { FilterListItem } from "./FilterListItem";
import { FilterPopoverContent } from "./FilterPopoverContent";
import { FiltersSkeletonLoader } from "./FiltersSkeletonLoader";
import { FilterTag } from "./FilterTag";

/**
 * `as const` keeps "wrap" a literal; as a plain `string` it wouldn't be assignable to `flexWrap`.
 */
const row = { flexWrap: "wrap", marginBottom: 12 } as const;

/**
 * One row for each size, with the same six tags: without a value, with `totalOptions`, removable,
 * open, with an error and read-only.
 */
export function Kinds() {
  return (["md", "sm", "xs"] as const).map((size) => (
    <Flex key={size} gap="8px" style={row}>
      <FilterTag size={size} label="Team" icon={Group} kind="primary" />
      <FilterTag size={size} label="Team" value="Sales" totalOptions={3} icon={Group} kind="primary" />
      <FilterTag size={size} label="Teammate" value="Ada Novak" icon={Person} kind="secondary" onRemove={noop} />
      <FilterTag size={size} label="Team" value="Sales" icon={Group} isOpen />
      <FilterTag size={size} label="Team" value="Sales" icon={Group} hasError />
      <FilterTag size={size} label="Team" value="Sales" icon={Group} readOnly />
    </Flex>
  ));
}

/**
 * The right arrow is disabled, so it gets no handler.
 */
export function Dates() {
  return (
    <FilterTag
      mode="date"
      size="sm"
      label="Date"
      value="11–17 Jun"
      icon={Calendar}
      isChevronRightDisabled
      onChevronLeftClick={noop}
    />
  );
}

/**
 * The props are spread last and can overrule the state: once `compareChecked` is passed, a toggle
 * still changes `isCompared` but no longer what is shown.
 */
function Comparison(props: Partial<ComponentProps<typeof FilterPopoverContent>>) {
  const [isCompared, setIsCompared] = useState(false);
  return (
    <FilterPopoverContent
      label="Team"
      icon={Group}
      tooltip="Chats count for the team that they were assigned to."
      filterNode={<Text>The editor</Text>}
      compareSupported
      compareChecked={isCompared}
      onCompareToggle={() => setIsCompared(!isCompared)}
      compareNode={<Text>The editor of the comparison</Text>}
      {...props}
    />
  );
}

/**
 * Passes no visibility, so the filter opens and closes its popover by itself.
 */
export function WithPopover() {
  return <Filter size="sm" label="Team" value="Sales" icon={Group} popoverContent={<Comparison />} />;
}

/**
 * The second is checked and disabled at once, in which case disabled prevails: it shows neither a
 * check mark nor its comparison editor.
 */
export function PopoverContent() {
  return (
    <Flex gap="24px" alignItems="flex-start">
      <Comparison />
      <Comparison compareCheckboxDisabled compareChecked />
    </Flex>
  );
}

/**
 * The narrow column limits the long secondary text. The last item has neither an avatar nor a
 * second line.
 */
export function ListItems() {
  return (
    <div style={{ display: "grid", width: 200, gap: 12 }}>
      <FilterListItem text="Sales" avatar={{ type: "text", text: "Sales", shape: "rounded-square", size: "2xs" }} />
      <FilterListItem
        text="Ada Novak"
        secondaryText="ada.novak.with.a.long.address@example.com"
        avatar={{ type: "text", text: "Ada Novak", size: "sm" }}
      />
      <FilterListItem text="Portugal" />
    </div>
  );
}

export function Loading() {
  return <FiltersSkeletonLoader />;
}
