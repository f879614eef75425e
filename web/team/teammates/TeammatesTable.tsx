/*
 * Renders the team list as a table whose columns depend on its own width and on the viewer's
 * permissions. The parent owns the rows, the sort order, the open teammate and the checked ids,
 * and it hears of changes to the sort and the checks through callbacks. A click on a row goes
 * through the shared row selection, while a double click leads to the edit page of an account.
 * Checked ids are first matched against the accounts that may be edited, and the result feeds both
 * the table and the bulk modal, which clears the selection once it is done.
 */
import { useMergeRefs } from "@floating-ui/react";
import { useMemo, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { useBreakpointDetector } from "@/design-system/measurement/use-breakpoint-detector";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { SortConfig, TableColumn } from "@/design-system/table/table.types";
import { Time } from "@/icons/lib/Time";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Account } from "@/services/accounts/accounts.types";
import { isAccountOwner } from "@/services/accounts/products/roles-by-product";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import listStyles from "../list-frame/TeamList.module.css";
import { useRowSelection } from "../list-frame/use-row-selection";
import { useTeamsStore } from "../teams-store";
import { BulkAvailabilityModal } from "./bulk/BulkAvailabilityModal";
import { TeammateActionsMenu } from "./cells/TeammateActionsMenu";
import { TeammateAccessCell, TeammateNameCell, TeammateTwoFaCell } from "./cells/TeammateCells";
import { TeammateStatusCell } from "./cells/TeammateStatusCell";
import { type TeammateRow, TeammateSortColumn } from "./teammate-rows";

/** The table's width from which there is room for the status. */
const STATUS_WIDTH = 380;
/** The table's width from which there is room for the role, for the second factor, and for wide columns. */
const TABLE_WIDTHS = [614, 702, 1034] as const;

/** Collapsing the profile panel brings these back. */
const HIDDEN_COLUMNS: Record<string, string[]> = {
  min: ["accessCell", TeammateSortColumn.TwoFa],
  medium: [TeammateSortColumn.TwoFa],
};

/**
 * Builds the full set of columns; the component drops those that don't fit afterwards. `isRoomy`
 * affects sizes and whether the status column stretches: the name column, for example, asks for
 * 350 instead of 140. The keys are also used in HIDDEN_COLUMNS, so a key that is renamed here has
 * to be renamed there too, or the column stays visible in narrow tables.
 */
const getColumns = (hasSingleRole: boolean, isRoomy: boolean): TableColumn<TeammateRow>[] => [
  {
    key: TeammateSortColumn.Name,
    header: "Name",
    size: isRoomy ? 350 : 140,
    fullWidth: true,
    sortable: true,
    sortDescFirst: false,
    renderCell: (row) => <TeammateNameCell row={row} />,
  },
  {
    key: "accessCell",
    header: hasSingleRole ? "Role" : "Access",
    size: isRoomy ? 170 : 104,
    renderCell: (row) => <TeammateAccessCell row={row} />,
  },
  {
    key: TeammateSortColumn.Status,
    header: "Status",
    size: isRoomy ? 240 : 150,
    fullWidth: !isRoomy,
    sortable: true,
    sortDescFirst: false,
    renderCell: (row) => <TeammateStatusCell row={row} />,
  },
  {
    key: TeammateSortColumn.TwoFa,
    header: "2FA",
    size: isRoomy ? 150 : 88,
    sortable: true,
    sortDescFirst: false,
    renderCell: (row) => <TeammateTwoFaCell row={row} />,
  },
  {
    ...ROW_MENU_COLUMN,
    ...(isRoomy && { size: 80 }),
    // For a bot this yields `false`, which React renders as nothing, so bots get no menu.
    renderCell: (row) => row.kind === "account" && <TeammateActionsMenu account={row.account} />,
  },
];

const getRowId = ({ id }: TeammateRow) => id;
const getRowLabel = ({ name }: TeammateRow) => name;
/**
 * Defined outside the component so that the table receives the same object on every render.
 */
const VIRTUALIZATION = { tableHeight: "100%" };

interface TeammatesTableProps {
  rows: TeammateRow[];
  /** Also those that the filters hide. */
  accounts: Account[];
  selectedId: string | undefined;
  sort: SortConfig;
  onSort: (sort: SortConfig) => void;
  /** The accounts that are selected for a bulk change, also those that the filters hide. */
  checkedIds: Set<string>;
  onCheck: (ids: Set<string>) => void;
}

export function TeammatesTable({ rows, accounts, selectedId, sort, onSort, checkedIds, onCheck }: TeammatesTableProps) {
  const { resolver: can } = usePermissionResolver();
  const paths = useTeamManagementPaths();
  const { search } = useLocation();
  const navigate = useNavigate();
  const viewerId = useCurrentAgentAccountId();
  const { widthBreakpointSizeType: width, handleResizeRef } = useBreakpointDetector({ width: TABLE_WIDTHS });
  const { isWidthBreakpointDetected: hidesStatus, handleResizeRef: handleStatusRef } = useBreakpointDetector({
    width: STATUS_WIDTH,
  });
  // Both detectors have to measure the same element, and an element takes a single ref, hence the
  // merge.
  const tableRef = useMergeRefs([handleResizeRef, handleStatusRef]);
  // A table 650 wide lies between 614 and 702, so it keeps the role column and drops the one for
  // the second factor. The status is not filtered here: it has its own threshold of 380 and is
  // switched through `columnVisibility` below.
  const columns = useMemo(
    () =>
      getColumns(can("AccessToZideVazOnly"), width === "max").filter(
        ({ key }) => !HIDDEN_COLUMNS[width]?.includes(key),
      ),
    [can, width],
  );
  const { highlightedRows, handleRowClick } = useRowSelection({
    rowIds: rows.map(getRowId),
    selectedId,
    rememberedId: useTeamsStore((store) => store.lastSelectedTeammateId),
    remember: useTeamsStore((store) => store.setLastSelectedTeammateId),
    getRowPath: paths.teammate,
  });

  // The flag's hook has to stay first in this chain. Behind a `can(...)` that returns false it
  // would be skipped, and React needs the same hooks to run on every render.
  const canBulkEdit =
    useEnvironmentFlag(EnvironmentFlag.TeammatesBulkActions) &&
    can("ManageQuintaroTeammates") &&
    can("MessagingModuleAccess");
  const [isEditingAvailability, setIsEditingAvailability] = useState(false);
  // An owner's account can be edited only by the owner; other accounts pass for any viewer who
  // gets this far.
  const isEditable = (account: Account) => !isAccountOwner(account) || account.account_id === viewerId;
  // Taken from `accounts` and not from `rows`, so that a teammate who was checked and then
  // filtered out still takes part in the bulk change.
  const editable = accounts.filter(isEditable);
  // Drops ids that no longer belong to an editable account. With checked ids a, b and c, of which
  // c has left the list, the table and the modal get a and b, in the order of `accounts`.
  const checkedAccountIds = editable.map(({ account_id }) => account_id).filter((id) => checkedIds.has(id));
  // Maps the id of each row that can't be checked to its kind. The keys disable the checkboxes,
  // and the kind selects the tooltip that gives the reason. The bot test must come first, because
  // only account rows have an `account`.
  const lockedRows = new Map(
    rows.filter((row) => row.kind === "bot" || !isEditable(row.account)).map((row) => [row.id, row.kind]),
  );

  return (
    <div ref={tableRef} className={listStyles.table}>
      <Table
        {...{ columns, getRowId, getRowLabel, highlightedRows }}
        columnVisibility={{ [TeammateSortColumn.Status]: !hidesStatus }}
        data={rows}
        size="large"
        pinnedHeader
        virtualization={VIRTUALIZATION}
        sortConfig={sort}
        onExternalSort={onSort}
        onRowClick={handleRowClick}
        onRowDoubleClick={({ item }) => {
          // Bots are skipped, as the edit page is for accounts. Passing `search` along keeps the
          // current query string in the address.
          if (item.kind === "account") void navigate({ pathname: paths.teammateEdit(item.id), search });
        }}
        selectable={canBulkEdit}
        selectedRows={new Set(checkedAccountIds)}
        onSelectionChange={onCheck}
        disabledSelectRows={new Set(lockedRows.keys())}
        disabledSelectRowsTooltip={(id) =>
          lockedRows.get(String(id)) === "bot"
            ? "Bots can't be edited in bulk"
            : "Only the owner can edit their own availability"
        }
        rowActions={
          <Button size="xs" icon={Time} onClick={() => setIsEditingAvailability(true)}>
            Edit availability
          </Button>
        }
      />
      {isEditingAvailability && (
        <BulkAvailabilityModal
          accounts={editable}
          selectedAccountIds={checkedAccountIds}
          onClose={() => setIsEditingAvailability(false)}
          onDone={() => {
            setIsEditingAvailability(false);
            // Only a finished change clears the selection. Closing the modal without saving leaves
            // the checks as they were, so the viewer can open it again with the same teammates.
            onCheck(new Set());
          }}
        />
      )}
    </div>
  );
}
