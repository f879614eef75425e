/*
 * Renders a team's members as a searchable table, with the name and role columns built in and
 * further ones from the caller. The members and the query belong to the parent: a search goes out
 * through `onSearch` and comes back as `query`, and adding and removing are only reported. A
 * read-only field context takes away the add action and the remove column.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { useFieldContext } from "@/design-system/field/field-context";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { ListState } from "@/design-system/list/ListState";
import { useDebouncedSearch } from "@/design-system/list/use-debounced-search";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Close } from "@/icons/lib/Close";
import { getAvatarProps } from "../../roles/teammate-identity";
import { AvatarLabel } from "../AvatarLabel";
import { MemberProfileLink } from "../MemberProfileLink";
import { matchesSearch, sortByName, type TeamMember } from "../team-member";
import styles from "./TeamEdit.module.css";

export interface MemberRow extends TeamMember {
  role: { label: string; kind: string } | undefined;
  avatarStatus?: string;
  /** Why the member has to stay in the team. */
  lockedReason: string | undefined;
}

export const LAST_MEMBER = "Team needs at least one member.";
const SEARCH_LABEL = "Search team members";
/**
 * Ties a row to its member and not to its position, which changes as the list is filtered and
 * sorted.
 */
const getRowId = ({ id }: MemberRow) => id;

const NAME_AND_ROLE: TableColumn<MemberRow>[] = [
  {
    key: "nameCell",
    header: "Name",
    size: 160,
    fullWidth: true,
    sortable: true,
    sortValue: ({ name }) => name,
    // A member with a `botLabel` gets a link to the profile, anybody else plain text.
    renderCell: (member) => (
      <AvatarLabel
        avatar={<Avatar {...getAvatarProps(member)} size="sm" status={member.avatarStatus} />}
        name={member.botLabel ? <MemberProfileLink member={member} /> : <OverflowTooltipText text={member.name} />}
        note={member.email}
      />
    ),
  },
  {
    key: "roleCell",
    header: "Role",
    size: 100,
    sortable: true,
    // A member without a role sorts by the empty string, so the table gets a string for every row.
    sortValue: ({ role }) => role?.label ?? "",
    renderCell: ({ role }) => role && <Tag kind={role.kind}>{role.label}</Tag>,
  },
];

interface MemberTableProps<Row> {
  members: Row[];
  /** Follow the name and the role. */
  columns: TableColumn<Row>[];
  query: string;
  onSearch: (query: string) => void;
  /** Absent where nobody can be added. */
  onAdd: (() => void) | undefined;
  onRemove: (id: string) => void;
}

export function MemberTable<Row extends MemberRow>({
  members,
  columns,
  query,
  onSearch,
  onAdd,
  onRemove,
}: MemberTableProps<Row>): ReactNode {
  const { readOnly } = useFieldContext();
  // Stands between the box and `onSearch`. The rows are filtered by `query`, so they can lag
  // behind what has been typed.
  const search = useDebouncedSearch(query, onSearch);
  const searchBox = useRef<HTMLInputElement>(null);
  // At first and whenever the search has been cleared, so that the next one can be typed at once.
  useEffect(() => {
    // The effect depends on `query` alone, so adding or removing a member doesn't pull the focus
    // back to the box.
    if (query === "") searchBox.current?.focus();
  }, [query]);
  // `ListState` gets the count of these rows, not of the whole team, together with whether a query
  // is set. That lets it tell a search without matches from a team without members.
  const rows = sortByName(members.filter(({ name, email }) => matchesSearch(query, name, email)));
  // In a read-only field this is undefined even if the caller passes `onAdd`, which drops the
  // button from the empty state and leaves the table's inline action without a handler.
  const add = readOnly ? undefined : onAdd;
  const removeColumn: TableColumn<Row> = {
    ...ROW_MENU_COLUMN,
    // A `lockedReason` both disables the button and replaces its tooltip. With `LAST_MEMBER` as
    // the reason the button is disabled and shows "Team needs at least one member."; with
    // undefined it works and shows "Remove from team". Removing a member takes the focused button
    // off the page, hence `passFocusOn` around the handler.
    renderCell: ({ id, name, lockedReason }) => (
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label={`Remove ${name} from team`}
        disabled={lockedReason !== undefined}
        tooltipContent={lockedReason ?? "Remove from team"}
        tooltipProps={{ placement: "right", portal: true }}
        onClick={passFocusOn(() => onRemove(id))}
      />
    ),
  };

  return (
    <>
      <SearchInput
        {...search}
        ref={searchBox}
        size="sm"
        className={styles.search}
        ariaLabel={SEARCH_LABEL}
        placeholder={SEARCH_LABEL}
        showClearIcon
        // Enter would submit the team's form.
        onKeyDown={(event) => event.key === "Enter" && event.preventDefault()}
      />
      <ListState
        count={rows.length}
        isFiltered={query !== ""}
        onClearFilters={() => onSearch("")}
        noMatchDescription="Try a different name or email."
        empty={
          <EmptyState
            centered
            title="No members yet"
            description="Customers can't reach a team until somebody is in it."
            actions={add && <Button onClick={add}>Add to team</Button>}
          />
        }
      >
        <Table<Row>
          data={rows}
          columns={[...NAME_AND_ROLE, ...columns, ...(readOnly ? [] : [removeColumn])]}
          getRowId={getRowId}
          size="large"
          showInlineAction
          inlineActionLabel="Add to team"
          onInlineActionClick={add}
        />
      </ListState>
    </>
  );
}
