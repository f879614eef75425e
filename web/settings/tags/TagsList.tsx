/*
 * Renders the searchable table that the chat and the ticket tag tabs share. A caller maps its own
 * tags to TagRow objects, already narrowed to the chosen team, and passes its query along for the
 * loading and error states. TagsList then applies the search text, which is its own state, sorts
 * by name and adds a row menu that depends on permission. The team choice stays with the caller,
 * so clearing the filters has to reset both places.
 */
import { type ComponentProps, type ReactNode, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { countOf } from "@/foundation/format/numbers";
import { Chats } from "@/icons/lib/Chats";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Tag as TagIcon } from "@/icons/lib/Tag";
import { Tickets } from "@/icons/lib/Tickets";
import { type Author, AuthorAvatar } from "@/people/AuthorAvatar";
import { usePermission } from "@/services/permissions/use-permission";
import { openCreateTagModal } from "./TagModals";
import { MANAGE_PERMISSIONS, type TagKind } from "./tags.tabs";

/**
 * The common shape of both kinds of tags. The table reads nothing else, so a kind's differences
 * must be settled while its rows are built.
 */
export interface TagRow {
  id: string;
  name: string;
  teams: string;
  author: Author | undefined;
  createdAt: string | undefined;
  /** The path of the list of conversations with this tag. */
  taggedPath: string;
  /**
   * Leaving out a callback removes its menu entry; setting one shows the entry only to users who
   * may manage this kind.
   */
  onEdit?: () => void;
  onDelete?: () => void;
}

function TagActionMenu({ kind, canManage, row }: { kind: TagKind; canManage: boolean; row: TagRow }) {
  const navigate = useNavigate();
  // Without the permission both callbacks come out undefined, whatever the row holds, which leaves
  // just the link to the tagged conversations.
  const { onEdit, onDelete } = canManage ? row : {};
  const actions: ComponentProps<typeof RowMenu>["actions"] = [
    {
      key: "tagged",
      label: `See tagged ${kind}s`,
      icon: kind === "chat" ? Chats : Tickets,
      onClick: () => void navigate(row.taggedPath),
    },
  ];
  // Edit goes in front and Delete at the end, so a full menu reads Edit, See tagged, Delete.
  if (onEdit) actions.unshift({ key: "edit", label: "Edit tag", icon: Edit, onClick: onEdit });
  if (onDelete) actions.push({ key: "delete", label: "Delete tag", icon: Delete, kind: "warning", onClick: onDelete });
  return <RowMenu subject={row.name} menuLabel="Tag action menu" actions={actions} />;
}

/**
 * These columns need nothing from props, so they live outside the component. The menu column needs
 * kind and canManage and is appended during render.
 */
const COLUMNS: TableColumn<TagRow>[] = [
  {
    key: "name",
    header: "Name",
    size: 150,
    fullWidth: true,
    sortable: true,
    sortValue: ({ name }) => name,
    renderCell: ({ name }) => <Tag value={name} />,
  },
  {
    key: "teams",
    header: "Available to",
    size: 180,
    renderCell: ({ teams }) => <OverflowTooltipText text={teams} />,
  },
  {
    key: "author",
    header: "Created by",
    size: 170,
    renderCell: ({ author }) =>
      author && (
        <Flex gap="var(--spacing-2)">
          <AuthorAvatar author={author} size="2xs" />
          <OverflowTooltipText text={author.name ?? ""} />
        </Flex>
      ),
  },
  {
    key: "createdAt",
    header: "Created on",
    size: 120,
    sortable: true,
    // A missing date sorts as an empty string, so the sort value is a string for every row.
    sortValue: ({ createdAt = "" }) => createdAt,
    renderCell: ({ createdAt }) => createdAt && formatDate(createdAt, DateFormat.DateOnlyMedium),
  },
];

interface TagsListProps {
  kind: TagKind;
  query: ComponentProps<typeof ListState>["query"];
  /** Of all teams. */
  total: number;
  /** Of the chosen team. */
  rows: TagRow[];
  teamPicker: ReactNode;
  onClearTeam: () => void;
}

export function TagsList({ kind, query, total, rows, teamPicker, onClearTeam }: TagsListProps) {
  const [search, setSearch] = useState("");
  const canManage = usePermission(MANAGE_PERMISSIONS[kind]);
  // The filter returns a new array, so the in-place sort leaves the caller's rows untouched.
  // Matching ignores case and position: "BUG" finds "Debugging", and an empty search keeps every
  // row.
  const found = rows
    .filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()))
    .sort((a, b) => a.name.localeCompare(b.name));
  const menuColumn = {
    ...ROW_MENU_COLUMN,
    renderCell: (row: TagRow) => <TagActionMenu {...{ kind, canManage, row }} />,
  };
  // The toolbar and isFiltered go by total, not by the rows found. With 5 tags and a search that
  // matches none, the search box and team picker stay on screen to be changed, and ListState is
  // told that filters caused the empty result. With a total of 0 the toolbar is hidden.
  return (
    <>
      {total > 0 && (
        <ListToolbar
          search={{ label: "Search tags", query: search, onSearch: setSearch }}
          summary={countOf(found.length, "tag")}
        >
          {teamPicker}
        </ListToolbar>
      )}
      <ListState
        query={query}
        count={found.length}
        isFiltered={total > 0}
        onClearFilters={() => {
          // Either filter alone can empty the list, so both are reset.
          setSearch("");
          onClearTeam();
        }}
        skeleton={<TableSkeleton size="large" columns={4} />}
        errorTitle="We couldn't load your tags"
        empty={
          <EmptyState
            centered
            icon={<Icon source={TagIcon} />}
            title={canManage ? `Create your first ${kind} tag` : `No ${kind} tags yet`}
            description="Use tags to categorize and organize your chats."
            actions={canManage && <Button onClick={() => openCreateTagModal(kind)}>Create tag</Button>}
          />
        }
      >
        <Table
          data={found}
          columns={[...COLUMNS, menuColumn]}
          getRowId={({ id }) => id}
          size="large"
          pinnedHeader
          tableHeight="100%"
        />
      </ListState>
    </>
  );
}
