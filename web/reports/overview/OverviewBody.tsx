/*
 * Turns the dashboard response into the sections of the overview. Tiles are built only once the
 * response and two set-up statuses have arrived; until then a skeleton is shown. The tiles are
 * then grouped into sections, which the user can fold and drag, and a new order is merged with the
 * full one, hidden sections included, before it is saved.
 */
import type { UseQueryResult } from "@tanstack/react-query";
import { range } from "es-toolkit";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { useQualifiedLeadsStatus } from "@/services/customer-data/fields/use-property-qualification";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useSalesStatusQuery } from "@/services/reports/organization-status.get";
import type { DashboardResult } from "@/services/reports/reports.types";
import { ReportGeneratedAt } from "../cards/ReportGeneratedAt";
import { mergeVisibleSectionsOrder } from "../navigation/merge-visible-sections-order";
import { AiAgentNotAcceptingChatsBanner } from "./AiAgentNotAcceptingChatsBanner";
import { arrangeSection } from "./arrange-overview-tiles";
import { buildOverviewTiles } from "./catalogue/overview-tile-factories";
import type { OverviewTile } from "./catalogue/tile.types";
import styles from "./Overview.module.css";
import { OverviewCells } from "./OverviewCells";
import { OverviewSection } from "./OverviewSection";
import { SECTION_TITLES, useOverviewSections } from "./overview-sections";

function OverviewSkeleton() {
  return (
    <div role="status" aria-label="Loading report" className={styles.skeleton}>
      <SkeletonText animated width={96} height={20} />
      <SkeletonText animated width="100%" height={400} />
      <SkeletonText animated width={96} height={20} />
      <div className={styles.row}>
        {range(3).map((index) => (
          <div key={index} className={styles.cell}>
            <SkeletonText animated width="100%" height={112} />
          </div>
        ))}
      </div>
    </div>
  );
}

function Sections({ tiles }: { tiles: OverviewTile[] }) {
  const { sectionsOrder, collapsedSections, toggleSectionCollapsed, reorderSections } = useOverviewSections();
  // Sections without a tile are left out, such as leads when no metric of the response gives one.
  // sectionsOrder still holds them, so their place returns with their tiles.
  const shown = sectionsOrder.filter((id) => tiles.some(({ group }) => group === id));
  const items = shown.map((id): [string, SortableItemContent] => {
    // Created once, so that dragging doesn't render the tiles again.
    const cells = <OverviewCells key={id} cells={arrangeSection(id, tiles)} />;
    // The drag component calls this function with the handle and the drag state, which
    // OverviewSection turns into its moving look. The state is spread first, so the props after it
    // win over an equal name.
    return [
      id,
      ({ draggableButton, ...dragState }) => (
        <OverviewSection
          {...dragState}
          id={id}
          title={SECTION_TITLES[id]}
          leftNode={draggableButton}
          isCollapsed={collapsedSections.has(id)}
          onToggleCollapse={toggleSectionCollapsed}
        >
          {id === "ai-agent" && <AiAgentNotAcceptingChatsBanner />}
          {cells}
        </OverviewSection>
      ),
    ];
  });
  return (
    <div className={styles.sections}>
      <SortableDragAndDrop
        items={Object.fromEntries(items)}
        itemsIdOrder={shown}
        restrictToParentElement
        dragOverlayClassName={styles.overlay}
        onItemsChange={(order) => reorderSections(mergeVisibleSectionsOrder(order, sectionsOrder))}
      />
    </div>
  );
}

export function OverviewBody({ query, timezone }: { query: UseQueryResult<DashboardResult>; timezone: string }) {
  const { resolver: has } = usePermissionResolver();
  const qualification = useQualifiedLeadsStatus();
  const salesStatus = useSalesStatusQuery();
  // The error is thrown while rendering, for an error boundary further up to catch. This comes
  // before the check for data, so a failed refetch also throws while older data is still there.
  if (query.error) throw query.error;
  // Without the two statuses, tiles would flash an offer to set up what is already there.
  if (!query.data || qualification.isPending || !salesStatus.isFetched) return <OverviewSkeleton />;

  // The context lets a tile choose between its figures and an offer to set something up. A sales
  // status without data counts as not configured, through === true.
  const tiles = buildOverviewTiles(query.data.metrics, {
    canConfigureAiAgent: has(Permission.ManageAiAgents),
    canConfigureEcommerceIntegration: has(Permission.WidgetConfiguration),
    accessToLegacyProducts: has(Permission.AccessToLegacyProducts),
    ecommerceConfigured: salesStatus.data?.configured === true,
    qualifiedLeadsConfigured: qualification.isConfigured,
  });
  // dataUpdatedAt is when the query last received data, so a cached response keeps its older time.
  return (
    <>
      <Sections tiles={tiles} />
      <ReportGeneratedAt copy="overview" dateTime={query.dataUpdatedAt} timezone={timezone} />
    </>
  );
}
