/*
 * Shows the live customers as a sortable, virtualized table, or a skeleton or an empty state in
 * its place. The rows are only customer ids: each cell and row menu receives an id. The shared
 * context supplies columns and filtered ids, the column settings decide order and visibility, and
 * sorting produces the final rows. The outer component supplies the modal providers around the
 * content.
 */
import { useMemo } from "react";
import { Table } from "@/design-system/table/Table";
import { usePinnedColumn } from "@/design-system/table/use-pinned-column";
import { useScrollToStart } from "@/design-system/table/use-scroll-to-start";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useCustomersSectionStore } from "../customers-section-store";
import { CustomerTotal } from "../header/CustomerTotal";
import { CustomerRowModals } from "../row/CustomerRowModals";
import type { RealTimeSegmentId } from "../segments/customer-segment";
import { TrafficColumnsCustomizer } from "./columns/TrafficColumnsCustomizer";
import type { TrafficColumn } from "./columns/traffic-columns";
import { useTrafficColumnsSettings } from "./columns/use-traffic-columns-settings";
import { ROW_HEIGHT, TABLE_HEIGHT, VIEWPORT_INCREASE } from "./list-constants";
import { CustomMessageModal, CustomMessageModalProvider } from "./row/CustomMessageModal";
import { TrafficRowActionCell } from "./row/TrafficRowActionCell";
import { TrafficRowMenu } from "./row/TrafficRowMenu";
import { useTrafficDataContext } from "./TrafficDataProvider";
import { TrafficEmptyState } from "./TrafficEmptyState";
import styles from "./TrafficList.module.css";
import { TrafficListSkeleton } from "./TrafficListSkeleton";
import { useTrafficSort } from "./use-traffic-sort";

/**
 * The number extends the viewport at both ends, so half of it at each adds up to
 * VIEWPORT_INCREASE. Declared outside the component to keep one object for all renders.
 */
const VIRTUOSO_PROPS = { fixedItemHeight: ROW_HEIGHT, increaseViewportBy: VIEWPORT_INCREASE / 2 };

/**
 * Used only when row menus are off, as the actions then need a column of their own.
 */
const ACTIONS_COLUMN: TrafficColumn = {
  key: "actions",
  header: "Actions",
  size: 200,
  renderCell: (customerId) => <TrafficRowActionCell customerId={customerId} />,
};

const getRowId = (customerId: string) => customerId;
/**
 * Must give the same height as `fixedItemHeight` above: the virtualized list works out positions
 * from that number without measuring the rows.
 */
const getRowStyle = () => ({ height: ROW_HEIGHT });
const renderRowMenu = (customerId: string) => <TrafficRowMenu customerId={customerId} />;

interface TrafficListProps {
  segmentId: RealTimeSegmentId;
  selectedCustomerId?: string;
  onSelectCustomer: (customerId: string) => void;
  /**
   * Passed on to the empty state only when `hasOwnFilters` is true, which includes a selection of
   * cohorts.
   */
  clearFilters: () => void;
}

function TrafficListContent({ segmentId, selectedCustomerId, onSelectCustomer, clearFilters }: TrafficListProps) {
  // `narrowed` collects the remaining fields: the filters, their operator and `hasOwnFilters`.
  const { columns, filteredCustomersData, hasCustomers, hasActiveFilters, isLoading, isLoadingEcommerce, ...narrowed } =
    useTrafficDataContext();
  const cohorts = useCustomersSectionStore((store) => store.opportunityCohorts);
  const widget = useChatWidgetStatus();
  const hasRowMenus = useEnvironmentFlag(EnvironmentFlag.CustomerRowActions);
  const settings = useTrafficColumnsSettings(columns);
  // The settings and the sorting take `columns` without the actions, so that column can be neither
  // customized nor sorted through them.
  const tableColumns = useMemo(() => (hasRowMenus ? columns : [...columns, ACTIONS_COLUMN]), [columns, hasRowMenus]);
  const { rows, sortConfig, onSortChange } = useTrafficSort(columns, filteredCustomersData);
  const { filters, filtersOperator } = narrowed;
  // A string compares by value: new arrays with the same filters give the same key, while another
  // segment, filter, cohort or sort order gives a new one.
  const virtuosoRef = useScrollToStart(JSON.stringify([segmentId, filters, filtersOperator, cohorts, sortConfig]));
  // The first visible column in the agent's order. With the order name, email and the name hidden,
  // email is pinned.
  const pinnedColumns = usePinnedColumn(settings.columnOrder.find((key) => settings.columnVisibility[key]));
  // A set of one id or none, rebuilt only when the selection changes.
  const highlightedRows = useMemo(() => new Set(selectedCustomerId ? [selectedCustomerId] : []), [selectedCustomerId]);

  // The widget's status matters only without customers, since just the empty state reads it; rows
  // needn't wait for it. This return has to stay below the hooks, which React needs to run in the
  // same order on each render.
  if (isLoading || isLoadingEcommerce || (!hasCustomers && widget.isLoading)) {
    return <TrafficListSkeleton {...{ columns, settings }} />;
  }
  // The toolbar depends on `hasCustomers`, not on the rows: filters that match nobody still show a
  // total of 0, but without the column customizer.
  return (
    <>
      {hasCustomers && (
        <div className={styles.toolbar}>
          <CustomerTotal total={rows.length} />
          {rows.length > 0 && <TrafficColumnsCustomizer {...settings} />}
        </div>
      )}
      <div className={styles.list}>
        {rows.length === 0 ? (
          <TrafficEmptyState
            {...{ segmentId, hasCustomers }}
            hasFilters={hasActiveFilters}
            clearFilters={narrowed.hasOwnFilters ? clearFilters : undefined}
            isWidgetInstalled={widget.isWidgetInstalled}
          />
        ) : (
          <Table
            {...{ getRowId, getRowStyle, highlightedRows, pinnedColumns, sortConfig }}
            data={rows}
            columns={tableColumns}
            columnOrder={settings.columnOrder}
            columnVisibility={settings.columnVisibility}
            size="small"
            pinnedHeader
            enableColumnResizing
            disableUnsortedSortingOption
            virtualization={{ tableHeight: TABLE_HEIGHT, virtuosoProps: VIRTUOSO_PROPS, virtuosoRef }}
            renderRowActions={hasRowMenus ? renderRowMenu : undefined}
            onExternalSort={onSortChange}
            onRowClick={({ item }) => onSelectCustomer(item)}
          />
        )}
      </div>
    </>
  );
}

/**
 * The content is a separate component so that it renders below both providers. CustomMessageModal
 * sits beside the rows but inside its provider, which lets them share its state.
 */
export function TrafficList(props: TrafficListProps) {
  return (
    <CustomMessageModalProvider>
      <CustomerRowModals>
        <TrafficListContent {...props} />
      </CustomerRowModals>
      <CustomMessageModal />
    </CustomMessageModalProvider>
  );
}
