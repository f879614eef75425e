/*
 * Lists campaigns in a sortable table with an actions menu on each row and an editor that opens on
 * a row click. `COLUMNS` says how each column sorts and renders, and `CampaignsTable` decides
 * which of them show, by its props and a permission. Team access and the read-only state of a
 * campaign drive both the look of a row and whether a click on it does anything.
 */
import { classNames } from "@/design-system/class-names";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { usePinnedColumn } from "@/design-system/table/use-pinned-column";
import { formatNumber } from "@/foundation/format/numbers";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getCampaignGroupName } from "../../access/campaign-group-options";
import { useCampaignGroupAccess } from "../../access/use-campaign-group-access";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import type { CampaignListRow } from "../../data/use-campaigns";
import { getCampaignStatus, isCampaignReadOnly } from "../../model/campaign-status";
import { CampaignActionsMenu } from "../actions/CampaignActionsMenu";
import type { GetCampaignActions } from "../actions/use-campaign-actions";
import { useOpenEditor } from "../actions/use-open-editor";
import { CampaignGroupTag } from "../tags/CampaignGroupTag";
import { CampaignStatusMark } from "../tags/CampaignStatusMark";
import styles from "./CampaignsTable.module.css";
import { CampaignNameCell, ConversionCell, ReportsCell } from "./cells";

/**
 * The keys are referred to again in `columnVisibility` and `usePinnedColumn` below, so a renamed
 * key must be changed there too. Being outside the component, the array stays the same between
 * renders.
 */
const COLUMNS: TableColumn<CampaignListRow>[] = [
  {
    key: "nameCell",
    header: "Name",
    size: 160,
    fullWidth: true,
    sortable: true,
    // Lower case keeps capitals from affecting the order.
    sortValue: ({ name }) => name.toLowerCase(),
    renderCell: (campaign) => <CampaignNameCell campaign={campaign} />,
  },
  {
    key: "groupCell",
    header: "Team",
    size: 98,
    fullWidth: true,
    sortable: true,
    // Sorts by the team's name, since the order of ids would mean nothing to a reader.
    sortValue: ({ groupId }) => getCampaignGroupName(groupId),
    renderCell: ({ groupId }) => <CampaignGroupTag groupId={groupId} hideHeader />,
  },
  {
    key: "statusCell",
    header: "Status",
    size: 106,
    sortable: true,
    sortValue: getCampaignStatus,
    renderCell: (campaign) => <CampaignStatusMark status={getCampaignStatus(campaign)} />,
  },
  {
    key: "displayedCount",
    header: "Displays (7 days)",
    size: 122,
    sortable: true,
    // A missing count sorts as 0, level with campaigns that were displayed to nobody, although the
    // cell tells the two apart.
    sortValue: ({ displayedCount = 0 }) => displayedCount,
    // Only a missing count gives the dash; a real 0 is printed as a number.
    renderCell: ({ displayedCount }) => (displayedCount === undefined ? "-" : formatNumber(displayedCount)),
  },
  {
    key: "conversionCell",
    header: "Conversion",
    size: 100,
    sortable: true,
    // A missing rate sorts as 0 as well, while `ConversionCell` shows it as a dash.
    sortValue: ({ conversionValue = 0 }) => conversionValue,
    renderCell: ({ conversionValue, displayedCount, acceptedCount }) => (
      <ConversionCell value={conversionValue} displayedCount={displayedCount} acceptedCount={acceptedCount} />
    ),
  },
  { key: "reports", header: "Reports", size: 90, renderCell: ({ id }) => <ReportsCell id={id} /> },
];

const getRowId = ({ id }: CampaignListRow) => id;

/** The URL's fragment names a campaign by its element id, by which the row also names itself. */
const getRowRef =
  ({ id }: CampaignListRow) =>
  (row: HTMLTableRowElement | null) => {
    // React calls the ref with null when the row goes away, hence the optional call. Since
    // `aria-labelledby` points at the row's own id, the row's accessible name comes from its own
    // content.
    for (const name of ["id", "aria-labelledby"]) row?.setAttribute(name, id);
  };

interface CampaignsTableProps {
  campaigns: readonly CampaignListRow[];
  /**
   * Called for each row as its menu is rendered.
   */
  getActions: GetCampaignActions;
  showGroup: boolean;
  showStatus: boolean;
}

export function CampaignsTable({ campaigns, getActions, showGroup, showStatus }: CampaignsTableProps) {
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  // Without this permission the whole Reports column is hidden, not just its links.
  const hasReports = usePermission(Permission.AccessToLegacyProducts);
  const openEditor = useOpenEditor(CampaignAnalyticsElement.Table);
  return (
    <Table
      size="small"
      className={styles.table}
      data={campaigns}
      columns={COLUMNS}
      columnVisibility={{ groupCell: showGroup, statusCell: showStatus, reports: hasReports }}
      pinnedHeader
      pinnedColumns={usePinnedColumn("nameCell")}
      getRowId={getRowId}
      getRowRef={getRowRef}
      getRowClassName={(campaign) =>
        classNames(
          isCampaignReadOnly(campaign) && styles["row--read-only"],
          !canManageCampaignGroup(campaign.groupId) && styles["row--disabled"],
        )
      }
      rowActionsLabel="Campaign actions"
      renderRowActions={(campaign) => <CampaignActionsMenu actions={getActions(campaign)} campaign={campaign} />}
      onRowClick={({ item }) => {
        // These are the same two conditions that set the row classes above, so change them
        // together. A row that fails either one ignores the click but still has its actions menu.
        if (canManageCampaignGroup(item.groupId) && !isCampaignReadOnly(item)) openEditor(item);
      }}
    />
  );
}
