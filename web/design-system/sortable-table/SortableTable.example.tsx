/*
 * Shows a table of rules in three variants, all built on `Rules`, which keeps the rows in state
 * and applies the order it gets after a drop. The last rule is pinned: it is left out of
 * `draggableIds` and put back at the end after a move. The variants differ in the props they
 * spread over the defaults: none, handles at the end, or a handle column and overlay of their own.
 */
import { type ComponentProps, useState } from "react";
import { DragDotsIcon } from "@/icons/lib/DragDotsIcon";
import { Icon } from "../icon/Icon";
import type { TableColumn } from "../table/table.types";
import { Tag } from "../tag/Tag";
import { SortableTable } from "./SortableTable";
import { TableDragHandle } from "./TableDragHandle";

interface Rule {
  id: string;
  name: string;
  team: string;
}

const RULES: Rule[] = [
  { id: "vip", name: "Returning customers", team: "Sales" },
  { id: "es", name: "Visitors from Spain", team: "Spanish support" },
  { id: "cart", name: "More than three items in the cart", team: "Sales" },
  { id: "rest", name: "All other visitors", team: "General" },
];

const COLUMNS: TableColumn<Rule>[] = [
  { key: "name", header: "Rule", fullWidth: true },
  { key: "team", header: "Team", size: 200, renderCell: ({ team }) => <Tag>{team}</Tag> },
];

const getRowId = ({ id }: Rule) => id;
/**
 * Decides three things that must agree: which row shows no handle, which id is left out of the
 * draggable ones, and which row is added again after a drop.
 */
const isLast = ({ id }: Rule) => id === "rest";

function Rules(props: Partial<ComponentProps<typeof SortableTable<Rule>>>) {
  const [rules, setRules] = useState(RULES);
  // `order` holds the draggable ids alone. Moving "vip" onto "cart" gives es, cart, vip, and
  // "rest" has to be appended or it would vanish from the table.
  return (
    <SortableTable
      data={rules}
      columns={COLUMNS}
      getRowId={getRowId}
      isStaticRow={isLast}
      draggableIds={rules.filter((rule) => !isLast(rule)).map(getRowId)}
      onReorder={(_, order) =>
        setRules([...order.flatMap((id) => rules.filter((rule) => rule.id === id)), ...rules.filter(isLast)])
      }
      {...props}
    />
  );
}

export function RulesInOrder() {
  return <Rules />;
}

export function HandlesAtTheEnd() {
  return <Rules handleColumnPosition="end" />;
}

const HANDLE_COLUMNS: TableColumn<Rule>[] = [
  {
    key: "order",
    header: "Order",
    size: 100,
    // With `showDragHandle` off, the table adds no handle column and `isStaticRow` has no effect,
    // so this cell leaves out the pinned row's handle itself.
    renderCell: (rule) =>
      !isLast(rule) && (
        <TableDragHandle id={rule.id} ariaLabel={`Move ${rule.name}`}>
          <Icon source={DragDotsIcon} size="small" />
        </TableDragHandle>
      ),
  },
  ...COLUMNS,
];

export function HandlesOfItsOwn() {
  return (
    <Rules
      columns={HANDLE_COLUMNS}
      showDragHandle={false}
      renderDragOverlay={({ name }) => <Tag kind="purple">{name}</Tag>}
    />
  );
}
