/*
 * Shows the tabs with their counts, the sort menu, the search and the filter menu above the list.
 * Tabs, search and filters read and change the one set from usePlaybookList, which the list reads
 * as well. The counts come from queries of their own.
 */
import { useQueries } from "@tanstack/react-query";
import { classNames } from "@/design-system/class-names";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { useIntersectionObserver } from "@/design-system/measurement/use-intersection-observer";
import { Tabs } from "@/design-system/tabs/Tabs";
import { getWorkflowsPageOptions } from "@/services/workflows/workflows.list";
import { usePlaybookList } from "../use-playbook-list";
import { PlaybookFilterMenu } from "./PlaybookFilterMenu";
import styles from "./PlaybookFiltersBar.module.css";
import { PlaybookSortMenu } from "./PlaybookSortMenu";
import { KIND_LABELS, KINDS, type PlaybookKindTab } from "./playbook-filters";
import { KIND_FILTERS } from "./server-filter";

/**
 * PlaybookList gives this ID to the panel and the tabs point to it, while getTabId serves the link
 * in the other direction. Assistive technology needs both to connect them.
 */
export const PANEL_ID = "playbook-skills-panel";
export const getTabId = (kind: PlaybookKindTab) => `playbook-skills-tab-${kind}`;

const MAX_COUNT = 99;
/** The search is sent once the user has stopped typing for this long. */
const SEARCH_DELAY = 500;

/**
 * One query per tab, in the order of KINDS, so that counts[index] fits the tab. They filter by
 * kind alone, so a search does not change the counts, and a page of one item is enough because
 * only the total is read.
 */
const COUNT_QUERIES = KINDS.map((kind) => getWorkflowsPageOptions({ filter: KIND_FILTERS[kind], size: 1 }));

export function PlaybookFiltersBar() {
  const { filters, updateFilters, clearFilters } = usePlaybookList();
  const counts = useQueries({ queries: COUNT_QUERIES }).map(({ data }) => data?.pagination.total);
  const marker = useIntersectionObserver({ threshold: 1 });
  // There is no entry before the first observation, and the bar must not look stuck then. Later it
  // does whenever the marker above it is not fully in view.
  const isStuck = marker.entry !== null && !marker.isIntersecting;
  return (
    <>
      <div ref={marker.ref} className={styles.marker} />
      <div className={classNames(styles.bar, isStuck && styles["bar--stuck"])}>
        <div className={styles.row}>
          <Tabs
            size="lg"
            aria-label="Kinds of skills"
            className={styles.tabs}
            items={KINDS.map((kind, index) => ({
              key: kind,
              id: getTabId(kind),
              "aria-controls": PANEL_ID,
              label: KIND_LABELS[kind],
              selected: kind === filters.kind,
              count: counts[index],
              maxCountDisplay: MAX_COUNT,
              asBadge: true,
              onClick: () => updateFilters({ kind }),
            }))}
          />
          <PlaybookSortMenu />
        </div>
        <ListToolbar
          search={{
            label: "Search skills",
            query: filters.search,
            onSearch: (search) => updateFilters({ search }),
            delay: SEARCH_DELAY,
          }}
        >
          <PlaybookFilterMenu filters={filters} onChange={updateFilters} onClear={clearFilters} />
        </ListToolbar>
      </div>
    </>
  );
}
