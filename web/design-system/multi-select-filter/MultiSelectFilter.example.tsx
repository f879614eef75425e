/*
 * Shows `MultiSelectFilter` in three setups: teams with search, a filter without its label, and
 * tags with operators. `Example` holds the applied value and the open state, feeds the value back
 * as `initialValue`, and spreads the caller's props last so they replace the team defaults.
 */
import { type ComponentProps, useState } from "react";
import { Group } from "@/icons/lib/Group";
import { Tag } from "@/icons/lib/Tag";
import { FilterListItem } from "../filter/FilterListItem";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { ListFilterOperator, type ListFilterValue } from "./list-filter-value";
import { MultiSelectFilter, type MultiSelectFilterOption } from "./MultiSelectFilter";

const { Any, All, Exclude } = ListFilterOperator;

/**
 * Keys are the lowercased names, so "Spanish support" has the key `spanish support`, and the
 * initial `items` have to use that form.
 */
export const TEAMS: MultiSelectFilterOption[] = ["General", "Sales", "Spanish support", "Technical support"].map(
  (name) => ({
    key: name.toLowerCase(),
    name,
    customElement: {
      listItemBody: (
        <FilterListItem text={name} avatar={{ type: "text", text: name, shape: "rounded-square", size: "2xs" }} />
      ),
    },
  }),
);
const TAGS: MultiSelectFilterOption[] = [
  { key: "untagged", name: "Not tagged", withDivider: true },
  ...["billing", "bug", "feedback", "refund"].map((name) => ({ key: name, name })),
];

/**
 * `items` is taken out of the props because it seeds the state and isn't passed on to the filter.
 */
function Example({ items = [], ...props }: Partial<ComponentProps<typeof MultiSelectFilter>> & { items?: string[] }) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  // The first operator offered is the starting one: `Tags` starts with `Any` from its list, and
  // `Teams`, which passes no operators, gets the same one as the fallback.
  const [value, setValue] = useState<ListFilterValue>({ operator: props.operators?.[0] ?? Any, items });
  return (
    <MultiSelectFilter
      filterName="Team"
      icon={Group}
      listItems={TEAMS}
      operators={[]}
      initialValue={value}
      onApply={setValue}
      onRemove={() => setValue({ ...value, items: [] })}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
      {...props}
    />
  );
}

export function Teams() {
  return <Example items={["sales", "general"]} searchPlaceholder="Search teams" selectAllOptionText="Select all" />;
}

export function ValueAlone() {
  return <Example items={["sales"]} showLabel={false} kind="primary" showSearch={false} />;
}

export function Tags() {
  // The key in `exclusiveKeys` has to match one in `TAGS`, here that of the "Not tagged" option.
  return (
    <Example
      filterName="Tag"
      icon={Tag}
      listItems={TAGS}
      operators={[Any, All, Exclude]}
      exclusiveKeys={["untagged"]}
      items={["billing"]}
    />
  );
}
