/*
 * Shows the teams of one kind as a searchable table next to the details panel. The caller supplies
 * the rows, a status column and the row actions, while the search text lives here and narrows the
 * rows before they reach selection and rendering. A click on a row goes through the row selection,
 * which also remembers the last team of that kind in the teams store. Viewers who may manage the
 * teams can open the edit screen from the name or by a double click.
 */
import { type ReactNode, useState } from "react";
import { AvatarStack } from "@/design-system/avatar-stack/AvatarStack";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ListState } from "@/design-system/list/ListState";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { useBreakpointDetector } from "@/design-system/measurement/use-breakpoint-detector";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf } from "@/foundation/format/numbers";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import listStyles from "../../list-frame/TeamList.module.css";
import { useRowSelection } from "../../list-frame/use-row-selection";
import { getAvatarProps } from "../../roles/teammate-identity";
import { type TeamKind, useTeamsStore } from "../../teams-store";
import { AvatarLabel } from "../AvatarLabel";
import { TeamAvatar } from "../TeamAvatar";
import { TEAM_KINDS } from "../team-kinds";
import { matchesSearch, type TeamMember } from "../team-member";
import styles from "./Teams.module.css";
import { useTeamManagement } from "./use-team-management";

export interface TeamRow {
  id: string;
  name: string;
  isDefault: boolean;
  members: TeamMember[];
}

/** The table's width from which there is room for the status, and for the members too. */
const TABLE_WIDTHS = [380, 546, 546] as const;
/**
 * Kept outside the component so that the table gets the same object on every render.
 */
const VIRTUALIZATION = { tableHeight: "100%" };
const SHOWN_AVATARS = 4;
const getRowId = ({ id }: TeamRow) => id;

/**
 * Permission and kind shape this cell. Managers get the name as a button to the edit screen,
 * others as plain text. The "Default" badge has an explanation just for ticketing teams, because
 * its text is about assigning tickets.
 */
function NameCell({ kind, team }: { kind: TeamKind; team: TeamRow }) {
  const { canManage, openTeamEdit } = useTeamManagement(kind);
  const count = team.members.length;
  // The tooltip's trigger is a span because the name may sit inside a button, where block or
  // interactive elements are not valid HTML.
  const name = <OverflowTooltipText text={team.name} tooltip={{ triggerAs: "span" }} />;
  const badge = (
    <Tag kind="info" size="sm">
      Default
    </Tag>
  );
  const explainedBadge = (
    <Tooltip
      kind="invert"
      placement="top-start"
      portal
      focusableTrigger
      triggerClassName={styles.inline}
      triggerRenderer={badge}
    >
      The team assigned to tickets when no specific team is selected.
    </Tooltip>
  );
  return (
    <AvatarLabel
      avatar={<TeamAvatar name={team.name} />}
      name={
        canManage ? (
          <button type="button" className={styles.name} onClick={() => openTeamEdit(team.id)}>
            {name}
          </button>
        ) : (
          name
        )
      }
      badge={team.isDefault && (kind === "ticketing" ? explainedBadge : badge)}
      note={countOf(count, "member")}
    />
  );
}

/**
 * Draws the members as a stack of avatars, with name and e-mail in the tooltip. Someone without an
 * e-mail address gets the bot label in brackets, such as "(AI Agent)".
 */
function MembersCell({ members }: TeamRow) {
  // The tooltip below looks members up in this array by position, so it has to stay in the same
  // order and of the same length as `members`.
  const avatars = members.map(getAvatarProps);
  return (
    <AvatarStack
      avatars={avatars}
      maxVisible={SHOWN_AVATARS}
      className={styles.avatars}
      firstOnTop
      tooltip
      tooltipProps={{ placement: "top", hoverOnDelay: 100, portal: true }}
      tooltipContent={(item) => {
        // The stack hands back an avatar, not a member. The lookup compares object identity and
        // uses the matching position: if the item holds `avatars[2]`, the member is `members[2]`.
        // Copying the avatars before passing them on would break the match.
        const member = item.type === "avatar" && members.find((_, at) => avatars[at] === item.avatar);
        // For an item that isn't an avatar, `member` is `false`, and if no avatar matches it is
        // undefined; either way the tooltip gets no content.
        return (
          member && (
            <>
              <strong>{member.name}</strong>
              <div>{member.email ?? `(${member.botLabel})`}</div>
            </>
          )
        );
      }}
    />
  );
}

interface TeamsTableProps<Row> {
  kind: TeamKind;
  teams: Row[];
  teamId: string | undefined;
  /** Follows the name and the members. */
  statusColumn: TableColumn<Row>;
  /** Only called for viewers who manage these teams. */
  renderActions: (team: Row) => ReactNode;
}

/**
 * Generic over the row type so that the status column and the row actions receive the caller's
 * richer rows, while this component relies on the `TeamRow` fields alone.
 */
export function TeamsTable<Row extends TeamRow>({
  kind,
  teams,
  teamId,
  statusColumn,
  renderActions,
}: TeamsTableProps<Row>) {
  const paths = useTeamManagementPaths();
  const { canManage, openTeamEdit } = useTeamManagement(kind);
  const [query, setQuery] = useState("");
  // `filter` returns a new array, so sorting it leaves the caller's `teams` untouched. An empty
  // query matches each name. Ids are compared as text, which puts "10" before "2".
  const rows = teams.filter(({ name }) => matchesSearch(query, name)).sort((a, b) => a.id.localeCompare(b.id));
  // Selection works with the ids of the rows that pass the search, in the order shown.
  const { highlightedRows, handleRowClick } = useRowSelection({
    rowIds: rows.map(getRowId),
    selectedId: teamId,
    rememberedId: useTeamsStore((store) => store.getLastSelectedTeamId(kind)),
    // Writing through `getState()` needs no subscription. The remembered id above is read through
    // the hook, so a change to it renders the table again.
    remember: (id) => useTeamsStore.getState().setLastSelectedTeamId(kind, id),
    getRowPath: paths[TEAM_KINDS[kind].teamPath],
  });
  // The observed element is the table's wrapper, not the window, so the space taken by the details
  // panel counts. At 500 px, which lies between 380 and 546, the status column is shown and the
  // members column is hidden.
  const { widthBreakpointSizeType: width, handleResizeRef } = useBreakpointDetector({ width: TABLE_WIDTHS });
  const columns: TableColumn<Row>[] = [
    { key: "name", header: "Name", size: 140, fullWidth: true, renderCell: (team) => <NameCell {...{ kind, team }} /> },
    { key: "members", header: "Members", size: 170, renderCell: (team) => <MembersCell {...team} /> },
    statusColumn,
    ...(canManage ? [{ ...ROW_MENU_COLUMN, renderCell: renderActions }] : []),
  ];

  // The toolbar counts the rows left by the search, while `isFiltered` looks at the unfiltered
  // teams. With 3 teams and a query that matches none, the count is 0 and the no-match text
  // applies; with no teams at all, "No teams yet" does.
  return (
    <>
      <ListToolbar
        search={{ label: `Search ${kind} teams`, query, onSearch: setQuery }}
        summary={countOf(rows.length, "team")}
      />
      <ListState
        count={rows.length}
        isFiltered={teams.length > 0}
        onClearFilters={() => setQuery("")}
        noMatchDescription="Try a different team name."
        empty={
          <EmptyState
            centered
            title="No teams yet"
            description="Teams group the people who answer the same customers."
          />
        }
      >
        <div ref={handleResizeRef} className={listStyles.table}>
          <Table
            {...{ columns, getRowId, highlightedRows }}
            columnVisibility={{ members: width === "max", [statusColumn.key]: width !== "min" }}
            data={rows}
            size="large"
            pinnedHeader
            virtualization={VIRTUALIZATION}
            onRowClick={handleRowClick}
            onRowDoubleClick={canManage ? ({ item }) => openTeamEdit(item.id) : undefined}
          />
        </div>
      </ListState>
    </>
  );
}
