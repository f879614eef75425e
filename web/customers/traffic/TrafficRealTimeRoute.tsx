/*
 * Puts the live customer list next to a details column and keeps both in step with the URL and the
 * section store. The active segment comes from context, the selected customer from the route, and
 * filters and cohorts from the store, where the URL synchronizers also take part. Changes by the
 * agent go through handlers that write to the store and report them for tracking; the screen then
 * renders again with the new values and passes them to the data provider, which feeds the panel,
 * the bar and the list.
 */
import { type ReactNode, Suspense, useLayoutEffect, useMemo, useState } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { detailsPanelIds, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ListDetailsLayout } from "@/design-system/list/ListDetailsLayout";
import { PageLayout } from "@/design-system/page/Page";
import { SkeletonOverlay } from "@/design-system/skeleton/SkeletonOverlay";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import { Product } from "@/services/accounts/products/products";
import { useCustomersSectionStore } from "../customers-section-store";
import { LoadingDetailsColumn } from "../details/LoadingDetailsColumn";
import { CustomersHeader } from "../header/CustomersHeader";
import { OpportunityCaptureSwitch } from "../opportunities/capture/OpportunityCaptureSwitch";
import { OpportunitiesPanel } from "../opportunities/OpportunitiesPanel";
import { useOpportunityFigures } from "../opportunities/opportunity-figures-context";
import { useTrafficPageTracking } from "../opportunities/use-traffic-page-tracking";
import { useActiveSegmentContext } from "../segments/ActiveSegmentProvider";
import {
  CustomerSegmentKind,
  getSegmentPath,
  type RealTimeSegment,
  type RealTimeSegmentId,
} from "../segments/customer-segment";
import { TrafficFiltersBar } from "./filters/TrafficFiltersBar";
import { FiltersOperator, type TrafficFilterTile } from "./filters/traffic-filter";
import { useOpportunityCohortsUrlSync, useTrafficFiltersUrlSync } from "./filters/use-traffic-url-sync";
import { TrafficDataProvider, useTrafficDataContext } from "./TrafficDataProvider";
import { TrafficList } from "./TrafficList";
import styles from "./TrafficList.module.css";
import { hasOpportunities, useSelectedCohorts } from "./use-traffic-opportunities";

/**
 * Loaded on first use, which keeps the details out of the list's own bundle. The ContentBoundary
 * around it shows a fallback meanwhile.
 */
const TrafficDetailsColumn = lazyWithRetry(
  async () => (await import("./details/TrafficDetailsColumn")).TrafficDetailsColumn,
);

/**
 * Reads the state at the moment of the call without subscribing, so handlers and effects see
 * current values and cause no render by reading.
 */
const getStore = useCustomersSectionStore.getState;

/**
 * Resets the operator and the cohorts too, as they narrow the list along with the filters. It uses
 * nothing from a component, so the same function serves the watcher and the list's button.
 */
function clearFilters(): void {
  getStore().setFilters([]);
  getStore().setOperator(FiltersOperator.And);
  getStore().setOpportunityCohorts([]);
}

/** The agent's filters belong to the segment that they were set in: another segment starts without them. */
function useActiveSegmentWatcher(segmentId: RealTimeSegmentId): void {
  // A layout effect runs before the browser paints, so the old segment's filters aren't seen on
  // the new one.
  useLayoutEffect(() => {
    const { selectedSegmentId, setSelectedSegmentId } = getStore();
    // With no segment stored yet, nothing is cleared, and filters already in the store survive the
    // first visit. The same segment again keeps them too.
    if (selectedSegmentId && selectedSegmentId !== segmentId) clearFilters();
    setSelectedSegmentId(segmentId);
  }, [segmentId]);
}

/** For what stands above the list. It is there while the visitors load, so that the list doesn't move when they arrive. */
function UnlessEmpty({ children }: { children: ReactNode }) {
  const { hasCustomers, isLoading } = useTrafficDataContext();
  // Gives false when there is nothing to show, which React renders as nothing.
  return (hasCustomers || isLoading) && children;
}

/** The bar can be used once the panel above it has its height. */
function FiltersOnceLoaded({ children }: { children: ReactNode }) {
  // The figures come from a context that TrafficDataProvider fills, so this has to be rendered
  // inside it.
  return (
    <SkeletonOverlay animated loading={useOpportunityFigures().isLoading}>
      {children}
    </SkeletonOverlay>
  );
}

function TrafficScreen({ segment }: { segment: RealTimeSegment }) {
  // Before the synchronizers, so that they restore the filters of the URL after it has cleared the old ones.
  useActiveSegmentWatcher(segment.id);
  useTrafficFiltersUrlSync();
  // The flag tells the hook whether this segment has opportunities at all. The hook itself is
  // called either way, as hooks can't be conditional.
  useOpportunityCohortsUrlSync(hasOpportunities(segment));

  const tiles = useCustomersSectionStore((store) => store.filters);
  const operator = useCustomersSectionStore((store) => store.operator);
  // A tile wraps a filter in `value`; the data provider needs just the filters. Memoized because a
  // new array on each render would defeat the memos that depend on it further down.
  const filters = useMemo(() => tiles.map(({ value }) => value), [tiles]);
  const cohorts = useSelectedCohorts(segment);

  const { trackFilterChange } = useTrafficPageTracking();
  // Tracking gets the types of the new tiles, not `filters`, which still holds the values of the
  // current render.
  function applyFilters(nextTiles: TrafficFilterTile[], nextOperator: FiltersOperator): void {
    getStore().setFilters(nextTiles);
    getStore().setOperator(nextOperator);
    trackFilterChange(
      nextTiles.map(({ value }) => value.filterType),
      cohorts,
    );
  }
  // The mirror image of applyFilters: the filters are unchanged, so those of this render will do,
  // but the cohorts must be the new ones.
  function applyCohorts(nextCohorts: string[]): void {
    getStore().setOpportunityCohorts(nextCohorts);
    trackFilterChange(
      filters.map(({ filterType }) => filterType),
      nextCohorts,
    );
  }

  const { customerId } = useParams();
  const { search } = useLocation();
  const navigate = useNavigate();
  const { setIsExpanded } = useDetailsColumn();
  const listPath = getSegmentPath(segment);
  // The details are opened first, then the URL selects the customer. The id is encoded to remain
  // one path segment: "a/b" becomes "a%2Fb". Keeping `search` preserves the query string, and
  // closing the details does the same.
  function selectCustomer(id: string) {
    setIsExpanded(true);
    void navigate({ pathname: `${listPath}/${encodeURIComponent(id)}`, search });
  }

  // The header is outside TrafficDataProvider and can't read its context, whereas everything below
  // it in the list can. The boundary takes `customerId` as its reset key, so an error with one
  // customer doesn't stick when another is selected.
  return (
    <ListDetailsLayout
      detailsLabel="Customer details"
      list={
        <PageLayout
          header={
            <CustomersHeader
              activeSegment={segment}
              actions={
                hasOpportunities(segment) && (
                  <Suspense>
                    <OpportunityCaptureSwitch />
                  </Suspense>
                )
              }
            />
          }
          width="wide"
          fill
        >
          <TrafficDataProvider filters={filters} filtersOperator={operator} activeSegment={segment}>
            <div className={styles.screen}>
              <UnlessEmpty>
                {hasOpportunities(segment) && <OpportunitiesPanel cohorts={cohorts} onCohortsChange={applyCohorts} />}
                <FiltersOnceLoaded>
                  <TrafficFiltersBar filters={tiles} operator={operator} onChange={applyFilters} />
                </FiltersOnceLoaded>
              </UnlessEmpty>
              <TrafficList
                segmentId={segment.id}
                selectedCustomerId={customerId}
                onSelectCustomer={selectCustomer}
                clearFilters={clearFilters}
              />
            </div>
          </TrafficDataProvider>
        </PageLayout>
      }
      details={
        <ContentBoundary resetKeys={[customerId]} loadingFallback={<LoadingDetailsColumn />}>
          <TrafficDetailsColumn customerId={customerId} onClose={() => void navigate({ pathname: listPath, search })} />
        </ContentBoundary>
      }
    />
  );
}

/** The visitors who are on the website now, with the details of one of them. */
export function TrafficRealTimeRoute() {
  const { activeSegment } = useActiveSegmentContext();
  // The URL counts only for the first render: a link to a customer starts with the details open, a
  // link to the list with them closed. After that, the state changes only through the setter.
  const [isExpanded, setIsExpanded] = useState(useParams().customerId !== undefined);
  const [selectedTab, setSelectedTab] = useState<string>(detailsPanelIds.traffic);
  // Campaign segments render nothing here. The check also narrows the type to the RealTimeSegment
  // that TrafficScreen needs, and it follows the hooks so that their order stays the same.
  if (activeSegment.type !== CustomerSegmentKind.RealTime) return null;
  // The column's provider has to wrap TrafficScreen, which calls useDetailsColumn to open the
  // details.
  return (
    <RestrictAccess product={Product.Quintaro} header="Customers">
      <DetailsColumnProvider
        panelId={detailsPanelIds.traffic}
        {...{ isExpanded, setIsExpanded, selectedTab, setSelectedTab }}
      >
        <TrafficScreen segment={activeSegment} />
      </DetailsColumnProvider>
    </RestrictAccess>
  );
}
