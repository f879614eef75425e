/*
 * Shows the contacts list while it loads, when it is empty, when it fails and when it has rows.
 * The columns and the sort are built once at the top and handed to both the skeleton and the real
 * rows, so the header looks much the same before and after the data arrives. Rows, selection and
 * paging come from the customer list context, and sorting and scrolling report back to it.
 * Clicking a row doesn't set the selection directly: it changes the URL, from which the current
 * customer follows.
 */
import { range } from "es-toolkit";
import { useMemo } from "react";
import { useNavigate, useParams } from "react-router";
import { DetailsError } from "@/customer-details/panel/DetailsPlaceholders";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ListState } from "@/design-system/list/ListState";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Table } from "@/design-system/table/Table";
import type { SortConfig, TableColumn } from "@/design-system/table/table.types";
import { usePinnedColumn } from "@/design-system/table/use-pinned-column";
import { useScrollToStart } from "@/design-system/table/use-scroll-to-start";
import type { Customer } from "@/services/agent-chat/customer.types";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { CustomerRowMenu, RowMenuButton } from "../../row/CustomerRowMenu";
import { toContactsSort } from "../contacts-sort";
import { useCustomerList } from "../customer-list-context";
import { useBuildCustomerDetailUrl } from "../use-build-customer-detail-url";
import { ContactsEmptyState } from "./ContactsEmptyState";
import styles from "./ContactsTable.module.css";
import { useContactsColumns } from "./use-contacts-columns";

/** Pixels. */
const ROW_HEIGHT = 48;
/**
 * Plain numbers from 0 to 9 do as rows, since the placeholder cells ignore their item and String
 * turns each number into a unique row id.
 */
const SKELETON_ROWS = range(10);

const getRowId = ({ id }: Customer) => id;
/**
 * This has to agree with the fixedItemHeight given to the virtualized table, which works out
 * positions from that number instead of measuring rows.
 */
const getRowStyle = () => ({ height: ROW_HEIGHT });

/**
 * The URL builder comes from a hook, which the plain function renderRowMenu can't call, hence a
 * component. Only the customer id is overridden, so the segment, sort, search and filters of the
 * current page carry over into the link.
 */
function OpenedMenu({ customer }: { customer: Customer }) {
  const detailUrl = useBuildCustomerDetailUrl()({ customerId: customer.id });
  return <CustomerRowMenu {...{ customer, detailUrl }} placement={AnalyticsPlacement.CUSTOMER_LIST_ROW_ACTIONS} />;
}

const renderRowMenu = (customer: Customer) => (
  <RowMenuButton key={customer.id}>
    <OpenedMenu customer={customer} />
  </RowMenuButton>
);

interface TableLayout {
  columns: TableColumn<Customer>[];
  sortConfig: SortConfig;
}

/**
 * Only the header settings are copied from the real columns, because their renderCell expects a
 * customer and the rows here are numbers. The orders column is left out even if the store is
 * already known to be enabled.
 */
function ContactsTableSkeleton({ columns, sortConfig }: TableLayout) {
  const placeholders = columns
    .filter(({ key }) => key !== "orders_count")
    .map(({ key, header, size, rightAlignHeader }) => ({
      ...{ key, header, size, rightAlignHeader },
      sortable: true,
      sortDescFirst: false,
      renderCell: () => <SkeletonText animated height={16} width="100%" />,
    }));
  // The inner `inert` keeps focus and clicks away from the placeholder headers and hides them from
  // assistive technology. The status role sits outside it, so that the loading label can still be
  // announced.
  return (
    <div role="status" aria-label="Loading contacts" className={styles.table}>
      <div inert className={styles.skeleton}>
        <Table
          {...{ getRowStyle, sortConfig }}
          data={SKELETON_ROWS}
          columns={placeholders}
          getRowId={String}
          size="small"
          pinnedHeader
          tableHeight="100%"
        />
      </div>
    </div>
  );
}

function ContactRows({ columns, sortConfig }: TableLayout) {
  const { customers, listKey, currentCustomer, setSort, onRowsShown, retryLaterPage } = useCustomerList();
  const hasRowMenus = useEnvironmentFlag(EnvironmentFlag.CustomerRowActions);
  const { setIsExpanded } = useDetailsColumn();
  const navigate = useNavigate();
  const buildUrl = useBuildCustomerDetailUrl();
  const { customerId } = useParams();
  // The two ids can differ, as the URL may carry the id of a chat's customer whose contact has
  // another one. The resolved contact therefore wins, and the id from the URL serves until it is
  // there.
  const selectedId = currentCustomer?.id ?? customerId;
  const highlightedRows = useMemo(() => new Set(selectedId ? [selectedId] : []), [selectedId]);

  // The key identifies the list rather than its rows, so further pages arriving while the agent
  // scrolls don't count as a new list.
  const virtuosoRef = useScrollToStart(listKey);
  const pinnedColumns = usePinnedColumn("name");

  function sortBy({ key, direction }: SortConfig) {
    // If the column and direction don't translate into a contacts sort, the current sort stays.
    const sort = toContactsSort(key, direction);
    if (sort) setSort(sort);
  }
  // The virtualized table reports its last rendered index through onRowsShown, which drives
  // paging. With 100 rows loaded, an index of 60 already requests the next page if there is one,
  // as 60 + 40 reaches 100. When a later page fails, the loaded rows stay and a retry appears
  // below them.
  return (
    <>
      <div className={styles.table}>
        <Table
          {...{ columns, pinnedColumns, sortConfig, getRowId, getRowStyle, highlightedRows }}
          data={customers}
          size="small"
          pinnedHeader
          enableColumnResizing
          disableUnsortedSortingOption
          virtualization={{
            tableHeight: "100%",
            virtuosoRef,
            virtuosoProps: { fixedItemHeight: ROW_HEIGHT, rangeChanged: ({ endIndex }) => onRowsShown(endIndex) },
          }}
          renderRowActions={hasRowMenus ? renderRowMenu : undefined}
          onExternalSort={sortBy}
          onRowClick={({ item }) => {
            // This happens apart from the navigation, so clicking the row that is already selected
            // also asks for the details to be expanded.
            setIsExpanded(true);
            void navigate(buildUrl({ customerId: item.id }));
          }}
        />
      </div>
      {retryLaterPage && <DetailsError message="Couldn't load more contacts." onRetry={() => void retryLaterPage()} />}
    </>
  );
}

export function ContactsTable() {
  const { request, customers, sort } = useCustomerList();
  const columns = useContactsColumns();
  const sortConfig = useMemo(() => ({ key: sort.sortBy, direction: sort.sortOrder }), [sort]);
  return (
    <ListState
      query={request}
      count={customers.length}
      skeleton={<ContactsTableSkeleton {...{ columns, sortConfig }} />}
      empty={<ContactsEmptyState />}
      errorTitle="We couldn't load your contacts"
    >
      <ContactRows {...{ columns, sortConfig }} />
    </ListState>
  );
}
