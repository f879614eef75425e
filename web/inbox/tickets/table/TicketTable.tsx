/*
 * Renders a page of tickets as a virtualized table, or in its place an error, a skeleton or an
 * empty state. Hooks supply sorting, rights, bulk selection and the scroll position, and the
 * component turns them into stable props for the table. Two separate marks keep track of the
 * ticket being edited and of the one whose profile card is open. Bulk mode and the first showing
 * of the rows are deferred, so that the heavy renders don't hold up a click or a frame.
 */
import { useCallback, useDeferredValue, useMemo, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Table } from "@/design-system/table/Table";
import { SortDirection } from "@/design-system/table/table.types";
import { useStableArray } from "@/foundation/query/hooks";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketTableBulkActions } from "../bulk/TicketTableBulkActions";
import { NOT_IN_TEAM_TEXT, useTicketBulkSelection } from "../bulk/use-ticket-bulk-selection";
import { TicketListErrorPage } from "../errors/TicketListErrorPage";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { EmailChannelPromo, useEmailPromoVariant } from "../list/empty/EmailChannelPromo";
import { TicketListEmptyState } from "../list/empty/TicketListEmptyState";
import type { TicketPagedList } from "../list/paged/use-ticket-list";
import { hasDeliveryIssue } from "../list/row/TicketListItemMarkers";
import { useTicketSorting } from "../list/use-ticket-sorting";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketRights } from "../properties/use-ticket-permissions";
import { TicketSearchEmptyState } from "../search/TicketSearchEmptyState";
import { TicketRowActions } from "./cells/TicketRowActions";
import styles from "./TicketTable.module.css";
import { getTicketColumns } from "./ticket-columns";
import { useTicketListScrollRestore } from "./use-ticket-list-scroll-restore";

const ROW_HEIGHT = 64;
const FIRST_ROW_COUNT = 12;

/** A constant element, which the renders during loading skip. */
const SKELETON = <TableSkeleton size="large" rows={FIRST_ROW_COUNT} columns={6} withAvatar />;

/**
 * These callbacks use nothing from the component, so they are defined outside it and stay the same
 * across renders.
 */
const getRowId = ({ ID }: Ticket) => ID;
const renderRowActions = (ticket: Ticket) => <TicketRowActions ticket={ticket} />;
const getDisabledTooltip = () => NOT_IN_TEAM_TEXT;

/** The one ticket that is in some state. A ticket that leaves the state doesn't unmark another. */
function useMarkedTicket() {
  const [markedId, setMarkedId] = useState<string>();
  // If b is marked while a is still closing, a's late call to unmark finds b as the current one
  // and leaves it. The updater form reads the current mark without a dependency, so `mark` never
  // changes.
  const mark = useCallback(
    (id: string, isMarked: boolean) => setMarkedId((current) => (isMarked ? id : current === id ? undefined : current)),
    [],
  );
  return [markedId, mark] as const;
}

function useTableBulkSelection({ ticketListItems: tickets, showListLoadingState }: TicketPagedList) {
  const agent = fernholtAgentQuery.useQuery(ME).data;
  // A mapped array is new on each render. Passing it through `useStableArray` lets the memo below
  // depend on the IDs themselves.
  const ids = useStableArray(tickets.map(getRowId));
  // While the agent isn't loaded, the negated check is true for each ticket, so all of them are
  // disabled until the teams are known.
  const foreignIds = useStableArray(
    tickets.filter(({ assignment }) => !agent?.teamIDs.includes(assignment.team.ID)).map(getRowId),
  );
  const disabledIds = useMemo(() => new Set(foreignIds), [foreignIds]);
  // Undefined tells "not known yet" apart from an empty list, during loading and before the agent
  // is there.
  const selection = useTicketBulkSelection({ allIds: showListLoadingState || !agent ? undefined : ids, disabledIds });
  return { selection, disabledIds };
}

function EmptyTable({ list }: { list: TicketPagedList }) {
  const { filters, hasFiltersOrSearchApplied } = useTicketFilters();
  const promoVariant = useEmailPromoVariant();
  // A search without matches gets its own page, before the promo is considered.
  if (filters.query)
    return <TicketSearchEmptyState accurateResults={list.paginationMetadata?.accurateResults ?? undefined} />;
  // With a filter applied, the list may be empty because of the filter, so the promo is held back.
  return promoVariant && !hasFiltersOrSearchApplied ? (
    <EmailChannelPromo variant={promoVariant} />
  ) : (
    <TicketListEmptyState />
  );
}

export function TicketTable({ list }: { list: TicketPagedList }) {
  const { navigateToTicketDetails } = useTicketNavigation();
  // The order is kept outside the table, which reports a clicked direction to `setOrder`. `None`
  // is ignored, so the list always has an order.
  const { sorting, setOrder } = useTicketSorting();
  const { listRef, listKey, restoreStateFrom, scrollerRef, onIsScrolling } = useTicketListScrollRestore();
  const selectable = usePermission(Permission.ManageTickets);
  const getRights = useTicketRights();
  const { selection, disabledIds } = useTableBulkSelection(list);
  // Changes every cell, so it follows the click instead of delaying the checkbox.
  const bulkModeActive = useDeferredValue(selection.bulkModeActive);
  // The first rows render in a transition, which yields. Left to the virtual list, they would be rendered, laid out
  // and painted within one frame.
  const isRevealed = useDeferredValue(!list.showListLoadingState, false);
  // Five tickets give 5 and forty give 12, so the count never exceeds the data. When a scroll
  // position is restored it is 0, because the restored state decides which rows come first.
  const initialItemCount = restoreStateFrom ? 0 : Math.min(FIRST_ROW_COUNT, list.ticketListItems.length);
  const [editedId, onEditModeChange] = useMarkedTicket();
  const [profileId, onProfileCardVisibilityChange] = useMarkedTicket();

  const isWide = useMediaQuery("(width >= 1680px)");
  // New columns mean that the cells render again, so they are rebuilt just when the width, bulk
  // mode or the rights change. Both mark callbacks are stable and don't cause it.
  const columns = useMemo(
    () =>
      getTicketColumns({
        isWide,
        // A ticket without a silo counts as an ordinary one. Editing is off in bulk mode, whatever
        // the agent's rights are.
        canEdit: (ticket) =>
          (ticket.silo ?? TicketSilo.Tickets) === TicketSilo.Tickets &&
          !bulkModeActive &&
          getRights(ticket).canManageTicket,
        onEditModeChange,
        onProfileCardVisibilityChange,
      }),
    [isWide, bulkModeActive, getRights, onEditModeChange, onProfileCardVisibilityChange],
  );
  // Memoized because a set built during the render would be a new prop each time, even with the
  // same ticket in it.
  const highlightedRows = useMemo(() => new Set(editedId ? [editedId] : []), [editedId]);
  // Depends on `profileId`, so opening or closing a card gives the table a new function and the
  // row's class is worked out again.
  const getRowClassName = useCallback(
    (ticket: Ticket) =>
      classNames(
        hasDeliveryIssue(ticket) && styles["row--delivery-issue"],
        ticket.ID === profileId && styles["row--profile-card-visible"],
      ),
    [profileId],
  );

  function handleScrollingChange(isScrolling: boolean): void {
    // Scrolling can remove the marked row from the virtual list, so the mark is taken off as soon
    // as it starts. The position is still reported to the restore hook below.
    if (isScrolling && profileId) onProfileCardVisibilityChange(profileId, false);
    onIsScrolling(isScrolling);
  }

  function renderContent() {
    // The order of these checks matters. An error outranks the skeleton, and the skeleton outranks
    // the empty state, so a list isn't called empty before it has loaded.
    if (list.isError) return <TicketListErrorPage error={list.error} onRetry={list.refetch} />;
    // `isRevealed` starts as false, so the skeleton comes first even if the tickets are already
    // there. When a later load begins, the first condition brings it back without waiting for the
    // deferred value.
    if (list.showListLoadingState || !isRevealed) return SKELETON;
    if (list.isEmptyList) return <EmptyTable list={list} />;
    return (
      <Table
        key={listKey}
        size="large"
        className={styles.table}
        data={list.ticketListItems}
        columns={columns}
        getRowId={getRowId}
        getRowLabel={getTicketSubject}
        getRowClassName={getRowClassName}
        highlightedRows={highlightedRows}
        onRowClick={({ item }) => navigateToTicketDetails(item.ID)}
        renderRowActions={selectable ? renderRowActions : undefined}
        hideRowActions={bulkModeActive}
        pinnedHeader
        virtualization={{
          tableHeight: "100%",
          virtuosoRef: listRef,
          virtuosoProps: {
            restoreStateFrom,
            scrollerRef,
            isScrolling: handleScrollingChange,
            defaultItemHeight: ROW_HEIGHT,
            initialItemCount,
          },
        }}
        initialSortConfig={{ key: sorting.sortBy, direction: sorting.order }}
        disableUnsortedSortingOption
        onExternalSort={({ direction }) => direction !== SortDirection.None && setOrder(direction)}
        selectable={selectable}
        selectedRows={selection.selectedRows}
        disabledSelectRows={disabledIds}
        disabledSelectRowsTooltip={getDisabledTooltip}
        onSelectionChange={selection.setSelection}
        rowActions={<TicketTableBulkActions selection={selection} />}
      />
    );
  }

  // The labelled section stays in place while its content changes between skeleton, table and the
  // other states.
  return (
    <section className={styles["tickets-list"]} aria-label="Tickets">
      {renderContent()}
    </section>
  );
}
