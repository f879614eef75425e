/*
 * Loads the structure of a source, narrows it by the search text and hands the same filtered
 * categories to a list of names and a list of pages. Because both get them in the same order, an
 * index clicked in the first is the group to scroll to in the second. The selection is built from
 * the unfiltered structure, and its checkboxes and bar appear just for users who can manage
 * agents.
 */
import { useRef, useState } from "react";
import type { GroupedVirtuosoHandle } from "react-virtuoso";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { useDebouncedEffect } from "@/foundation/react/use-debounced-effect";
import { Search } from "@/icons/lib/Search";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { BrowseList } from "./BrowseList";
import styles from "./CategoryView.module.css";
import { countDocuments, filterCategories } from "./filter-categories";
import { PagesList } from "./PagesList";
import { SelectedPagesBar } from "./SelectedPagesBar";
import { usePageSelection } from "./use-page-selection";

const SEARCH_DELAY = 200;

interface CategoryViewProps {
  sourceId: string;
  buildDocumentPath: (documentId: string) => string;
  /**
   * The text as typed, held by the parent because the search field sits outside this component.
   * Clearing goes through `onChange`, so that the field empties as well.
   */
  searchControl: { query: string; onChange: (query: string) => void };
}

/** The pages of a website by category, with a selection that can be deleted. */
export function CategoryView({ sourceId, buildDocumentPath, searchControl }: CategoryViewProps) {
  const { data: structure } = structureQuery.useSuspenseQuery(sourceId);
  const canManage = useCanManageAiAgents();
  // Lags behind `searchControl.query`, so that typing doesn't filter all pages on each keystroke.
  // It starts with the current text, so a search that is there at mount applies at once.
  const [query, setQuery] = useState(searchControl.query);
  useDebouncedEffect(() => setQuery(searchControl.query), SEARCH_DELAY, [searchControl.query]);
  // Takes all categories, not `found`: the selection drops ids that its input doesn't contain, so
  // the filtered list would unselect the pages that a search hides.
  const selection = usePageSelection(structure.categories);
  const list = useRef<GroupedVirtuosoHandle>(null);
  // A blank query matches everything, so without a search this is the whole structure.
  const found = filterCategories(structure.categories, query);

  return (
    <div className={styles.view}>
      {query.trim() && found.length > 0 && (
        <Text as="div" size="sm" role="status" className={styles.summary}>
          {countOf(countDocuments(found), "page")} in {countOf(found.length, "category", "categories")}
        </Text>
      )}
      {found.length === 0 ? (
        <EmptyState
          centered
          icon={<Icon source={Search} />}
          title="We couldn't find matching pages"
          description="Try a different search."
          actions={<ClearSearchButton onClear={() => searchControl.onChange("")} />}
        />
      ) : (
        <div className={styles.lists}>
          <BrowseList
            // The first category is the active one again when a search changes the list.
            key={found.length}
            names={found.map(({ name }) => name)}
            onSelect={(groupIndex) => list.current?.scrollToIndex({ groupIndex, align: "start" })}
          />
          <PagesList
            ref={list}
            categories={found}
            selection={canManage ? selection : undefined}
            buildDocumentPath={buildDocumentPath}
          />
        </div>
      )}
      {canManage && (
        <SelectedPagesBar
          sourceId={sourceId}
          selectedIds={selection.selectedIds}
          pagesCount={structure.document_count}
          onDeleted={selection.clear}
        />
      )}
    </div>
  );
}
