/*
 * Lays out the list page and turns its filters and order into one request. The same filters feed
 * the analytics, the server's parameters and the tab that labels the panel, so these agree with
 * each other.
 */
import type { WorkflowListParams } from "@/services/workflows/workflow-query-string";
import { getTabId, PANEL_ID, PlaybookFiltersBar } from "./filters/PlaybookFiltersBar";
import { findSortOption } from "./filters/playbook-sort";
import { buildServerFilter } from "./filters/server-filter";
import { HeroBanner } from "./hero/HeroBanner";
import styles from "./Playbook.module.css";
import { PlaybookModals } from "./PlaybookModals";
import { SkillList } from "./rows/SkillList";
import { useListAnalytics } from "./use-list-analytics";
import { usePlaybookList } from "./use-playbook-list";

/** The skills of the workspace and of its AI agents. */
export function PlaybookList() {
  const { filters, sort, clearFilters } = usePlaybookList();
  const reportCount = useListAnalytics({ ...filters, sortKind: findSortOption(sort)?.kind });
  const params: WorkflowListParams = { filter: buildServerFilter(filters), ...sort };
  // SkillList has the parameters as text for its key, so another filter or order mounts a new list
  // and drops the state of the former one. Equal parameters keep it, although the object is new on
  // each render.
  return (
    <>
      <HeroBanner />
      <PlaybookFiltersBar />
      <div id={PANEL_ID} role="tabpanel" aria-labelledby={getTabId(filters.kind)} className={styles.panel}>
        <SkillList
          key={JSON.stringify(params)}
          params={params}
          status={filters.status}
          onClearFilters={clearFilters}
          onCount={reportCount}
        />
      </div>
      <PlaybookModals />
    </>
  );
}
