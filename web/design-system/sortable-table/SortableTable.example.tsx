import { useState } from "react";
import type { TableColumn } from "../table/table.types";
import { Tag } from "../tag/Tag";
import { SortableTable } from "./SortableTable";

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
const isLast = ({ id }: Rule) => id === "rest";

export function RulesInOrder() {
  const [rules, setRules] = useState(RULES);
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
    />
  );
}
