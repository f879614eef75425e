/*
 * Lays out the websites as a virtualized table that fetches more rows as the user scrolls. Below
 * 1080px each website is a single stacked cell; from 1080px there are separate columns, and from
 * 1360px these include the last activity and the creator. Reaching the end asks the list for its
 * next page, and if that fails an alert below the table lets the user try again.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import type { useWebsitesInfinite } from "@/services/websites/websites.list";
import type { Website } from "@/services/websites/websites.types";
import { WebsiteMenu } from "./WebsiteMenu";
import styles from "./Websites.module.css";
import { ConnectCell, CreatorCell, SetupMethodCell, StatusCell } from "./website-cells";

/**
 * In pixels. Virtuoso assumes this height for rows it hasn't measured yet.
 */
const ROW_HEIGHT = 56;

/**
 * For a connected website ConnectCell renders nothing, so the menu stands alone.
 */
function Actions({ website }: { website: Website }) {
  return (
    <div className={styles.actions}>
      <ConnectCell website={website} />
      <WebsiteMenu website={website} />
    </div>
  );
}

/**
 * Leaves out setup method, last activity and creator. The name shares its line with the menu, and
 * the status shares the next one with the connect button. Like COLUMNS, it lives outside the
 * component, so the table gets the same array on each render.
 */
const NARROW_COLUMNS: TableColumn<Website>[] = [
  {
    key: "hostname",
    header: "Website",
    size: 240,
    fullWidth: true,
    renderCell: (website) => (
      <div className={styles.summary}>
        <div className={styles.spread}>
          <OverflowTooltipText text={website.hostname} />
          <WebsiteMenu website={website} />
        </div>
        <div className={styles.spread}>
          <StatusCell website={website} />
          <ConnectCell website={website} />
        </div>
      </div>
    ),
  },
];

const COLUMNS: TableColumn<Website>[] = [
  {
    key: "hostname",
    header: "Website",
    size: 240,
    fullWidth: true,
    renderCell: ({ hostname }) => <OverflowTooltipText text={hostname} />,
  },
  { key: "status", header: "Status", size: 160, renderCell: (website) => <StatusCell website={website} /> },
  { key: "method", header: "Setup method", size: 140, renderCell: (website) => <SetupMethodCell website={website} /> },
  {
    key: "activity",
    header: "Last activity",
    size: 140,
    // A missing date and an empty formatted result both show as "-".
    renderCell: ({ last_activity_date: date }) => (date && formatLastActivityDate(date)) || "-",
  },
  { key: "creator", header: "Added by", size: 160, renderCell: (website) => <CreatorCell website={website} /> },
  {
    key: "actions",
    size: 164,
    renderCell: (website) => <Actions website={website} />,
  },
];

/**
 * The names have to match the keys in COLUMNS. NARROW_COLUMNS has neither of them, so there this
 * hides nothing.
 */
const WITHOUT_DETAILS = { activity: false, creator: false };

/**
 * Identifies a row by its website and not by its position, so its id survives a change of order.
 */
const getRowId = ({ uuid }: Website) => uuid;

interface WebsitesTableProps {
  /**
   * The rows, the loader for the next page and its error flag all come from this one object, so
   * they describe the same query.
   */
  list: ReturnType<typeof useWebsitesInfinite>;
  /** The page's body, which the table scrolls with. */
  scrollParent: HTMLElement;
  onAdd: () => void;
}

export function WebsitesTable({ list, scrollParent, onAdd }: WebsitesTableProps) {
  // The table scrolls with the page and not sideways, so its columns have to fit.
  const isNarrow = useMediaQuery("(width < 1080px)");
  // At 1200px, for example, both queries are false: the separate columns are used, with activity
  // and creator hidden.
  const hasRoomForDetails = useMediaQuery("(width >= 1360px)");
  return (
    <div data-testid="websites-table">
      <Table
        data={list.websites}
        columns={isNarrow ? NARROW_COLUMNS : COLUMNS}
        columnVisibility={hasRoomForDetails ? undefined : WITHOUT_DETAILS}
        getRowId={getRowId}
        size="large"
        enableColumnResizing={false}
        virtualization={{
          tableHeight: "auto",
          virtuosoProps: {
            customScrollParent: scrollParent,
            defaultItemHeight: ROW_HEIGHT,
            endReached: list.fetchNextPage,
          },
        }}
        showInlineAction
        inlineActionLabel="Add website"
        onInlineActionClick={onAdd}
      />
      {list.isFetchNextPageError && (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: list.fetchNextPage }}>
          We couldn't load more websites.
        </Alert>
      )}
    </div>
  );
}
