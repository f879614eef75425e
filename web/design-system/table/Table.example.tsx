/*
 * Shows the table in different situations, each as an exported component with made-up customers.
 * `People` supplies rows, columns and ids and lets its props replace them, while `Selectable` adds
 * a selection kept in state. The data is calculated from the row's index, so every run shows the
 * same rows, and a test can look for a certain name at a certain scroll position.
 */
import { type ComponentProps, useMemo, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { Block } from "@/icons/lib/Block";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { ActionMenu } from "../action-menu/ActionMenu";
import { Avatar } from "../avatar/Avatar";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import type { FloatingAction } from "../floating-actions/floating-actions.types";
import { SearchInput } from "../search-input/SearchInput";
import { Tag } from "../tag/Tag";
import { Text } from "../text/Text";
import { Table } from "./Table";
import { TableHeaderWithTooltip } from "./TableHeaderWithTooltip";
import { TextTableCell } from "./TextTableCell";
import type { TableColumn, TableProps } from "./table.types";

interface Person {
  id: string;
  name: string;
  email: string;
  city: string;
  visits: number;
  isVip: boolean;
}

const NAMES = ["Ada Novak", "Ben Okafor", "Carla Méndez", "Dmitri Volkov", "Emma Larsen", "Farid Haddad", "Grace Kim"];
const CITIES = ["Lisbon", "Oslo", "Wrocław", "Seville"];

export const createPeople = (count: number): Person[] =>
  Array.from({ length: count }, (_, index) => {
    const name = NAMES[index % NAMES.length] ?? "";
    return {
      id: String(index + 1),
      name: index < NAMES.length ? name : `${name} ${Math.floor(index / NAMES.length) + 1}`,
      email: `${name.split(" ")[0]?.toLowerCase()}${index + 1}@example.com`,
      city: CITIES[index % CITIES.length] ?? "",
      visits: (index * 37) % 101,
      isVip: index % 3 === 0,
    };
  });

const getRowId = ({ id }: Person) => id;

const COLUMNS: TableColumn<Person>[] = [
  {
    key: "name",
    header: "Name",
    size: 220,
    fullWidth: true,
    sortable: true,
    sortValue: ({ name }) => name,
    renderCell: ({ name }) => (
      <Flex gap="8px">
        <Avatar type="text" text={name} size="xs" />
        <TextTableCell semiBold>{name}</TextTableCell>
      </Flex>
    ),
  },
  { key: "email", header: "E-mail", size: 220 },
  { key: "city", header: "City", size: 120, sortable: true, sortValue: ({ city }) => city },
  {
    key: "visits",
    header: <TableHeaderWithTooltip tooltip="Since the first day.">Visits</TableHeaderWithTooltip>,
    size: 120,
    sortable: true,
    sortValue: ({ visits }) => visits,
  },
  {
    key: "isVip",
    header: "Status",
    size: 100,
    renderCell: ({ isVip }) => (isVip ? <Tag kind="purple">VIP</Tag> : null),
  },
];

/**
 * Returns a list that the table turns into buttons itself. Banning is disabled for VIPs, so the
 * rows show both enabled and disabled actions.
 */
const getActions = ({ isVip }: Person): FloatingAction[] => [
  { key: "edit", label: "Edit", icon: Edit, onClick: noop },
  { key: "ban", label: "Ban", icon: Block, disabled: isVip, onClick: noop },
  { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: noop },
];

/**
 * The rows are made once, so a later change of `count` has no effect. The props come last and may
 * replace the data, the columns or the ids.
 */
function People({ count = 6, ...props }: Partial<TableProps<Person>> & { count?: number }) {
  const [people] = useState(() => createPeople(count));
  return <Table data={people} columns={COLUMNS} getRowId={getRowId} {...props} />;
}

/**
 * Stands in for the parent that owns the selection. `start` is read only on mount and holds ids as
 * strings, because the table looks selected rows up by the string form of their id.
 */
function Selectable({ start = [], ...props }: ComponentProps<typeof People> & { start?: string[] }) {
  const [selectedRows, setSelectedRows] = useState(() => new Set(start));
  return <People {...props} selectable selectedRows={selectedRows} onSelectionChange={setSelectedRows} />;
}

/**
 * Five columns of 260 pixels take 1300 together, more than the 720 of the box in `PinnedColumns`,
 * so there is something to scroll sideways. None of them stretches.
 */
const WIDE_COLUMNS = COLUMNS.map((column) => ({ ...column, fullWidth: false, size: 260 }));

/**
 * The six rows have 0, 37, 74, 10, 47 and 84 visits, so Farid Haddad comes first.
 */
export function Sorted() {
  return <People initialSortConfig={{ key: "visits", direction: "desc" }} onRowClick={noop} />;
}

export function Sizes() {
  return (["xcompact", "small", "medium", "large"] as const).map((size) => (
    <div key={size} style={{ marginBottom: 24 }}>
      <People
        count={2}
        size={size}
        headerSize={size === "xcompact" ? "small" : undefined}
        renderRowActions={getActions}
      />
    </div>
  ));
}

export function Selection() {
  return (
    <Selectable
      start={["2", "3"]}
      disabledSelectRows={new Set(["4"])}
      disabledSelectRowsTooltip={() => "Owners can't be removed."}
      rowSelectionMessage={<Text size="sm">Owners stay.</Text>}
      rowActions={
        <Button size="xs" icon={Delete}>
          Remove
        </Button>
      }
    />
  );
}

/**
 * Row 3 is highlighted without being selected: the table keeps these as two separate sets.
 */
export function NothingSelected() {
  return <Selectable highlightedRows={new Set(["3"])} onRowClick={noop} />;
}

export function SelectionWithoutSummary() {
  return <Selectable count={3} start={["2"]} hideRowSelection />;
}

/**
 * Takes the place of the column with the same key in `ChosenColumns`. Sorting still uses the
 * number, whatever the cell renders.
 */
const VISITS: TableColumn<Person> = {
  key: "visits",
  header: "Visits",
  size: 120,
  sortable: true,
  sortValue: ({ visits }) => visits,
  rightAlignHeader: true,
  renderCell: ({ visits }) => <TextTableCell style={{ textAlign: "right" }}>{visits}</TextTableCell>,
};

export function ChosenColumns() {
  return (
    <People
      columns={COLUMNS.map((column) => (column.key === "visits" ? VISITS : column))}
      columnOrder={["isVip", "name"]}
      columnVisibility={{ email: false }}
      disableUnsortedSortingOption
    />
  );
}

export function RowActions() {
  return (
    <People
      renderRowActions={getActions}
      showInlineAction
      inlineActionLabel="Add a customer"
      onInlineActionClick={noop}
    />
  );
}

/**
 * Here `renderRowActions` returns an element instead of a list of actions, so the example brings
 * its own menu and names its trigger after the row.
 */
export function WithMenu() {
  return (
    <People
      renderRowActions={({ name }) => (
        <ActionMenu
          portal
          placement="bottom-end"
          options={[{ key: "edit", element: "Edit", onClick: noop }]}
          triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`Actions for ${name}`} />}
        />
      )}
    />
  );
}

export function PinnedColumns() {
  return (
    <div style={{ width: 720 }}>
      <Selectable
        count={30}
        columns={WIDE_COLUMNS}
        pinnedColumns={["name"]}
        pinnedHeader
        tableHeight={300}
        renderRowActions={getActions}
      />
    </div>
  );
}

export function Resizable() {
  return <People enableColumnResizing columns={WIDE_COLUMNS.map((column) => ({ ...column, size: 180 }))} />;
}

export function Striped() {
  return <People stripped="columns" removeEdgePadding backgroundColor="--background-02" />;
}

/** A page that scrolls as a whole, with the table as a part of it. */
export function InAScrollingPage() {
  // State rather than a ref, because the table needs the element itself as its scroll parent. The
  // first render has only the box, and setting the state renders again with the table in it.
  const [scroller, setScroller] = useState<HTMLElement | null>(null);
  return (
    <div ref={setScroller} style={{ height: 320, overflow: "auto" }}>
      <Text>Everybody who has written to us</Text>
      {scroller && (
        <Selectable
          count={200}
          renderRowActions={getActions}
          virtualization={{ tableHeight: "auto", virtuosoProps: { customScrollParent: scroller } }}
        />
      )}
    </div>
  );
}

export function TenThousandRows() {
  const [people] = useState(() => createPeople(10_000));
  const [phrase, setPhrase] = useState("");
  // Both sides are lower-cased, so "ADA" finds Ada Novak. An empty phrase is part of every name
  // and keeps all 10,000 rows. The result goes in as `data`, which replaces the rows that `People`
  // makes.
  const found = useMemo(
    () => people.filter(({ name }) => name.toLowerCase().includes(phrase.toLowerCase())),
    [people, phrase],
  );
  return (
    <>
      <SearchInput size="sm" ariaLabel="Search customers" placeholder="Search" value={phrase} onChange={setPhrase} />
      <Selectable
        data={found}
        onRowClick={noop}
        renderRowActions={getActions}
        virtualization={{ tableHeight: 360, virtuosoProps: { fixedItemHeight: 48 } }}
      />
    </>
  );
}
