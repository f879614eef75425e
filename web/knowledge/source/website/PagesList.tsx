/*
 * Flattens the documents of the given categories into one array and shows them in a grouped
 * virtual list, which asks for headers by group index and for rows by an index over all pages.
 * Group sizes and flat array come from the same `categories` in the same order, which is what puts
 * a page under its own header. With a selection, checkboxes appear on the rows, on the headers and
 * above the list, and they all change the same set of ids.
 */
import type { Ref } from "react";
import { Link, useLocation } from "react-router";
import { GroupedVirtuoso, type GroupedVirtuosoHandle } from "react-virtuoso";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { countOf } from "@/foundation/format/numbers";
import type { SourceCategory } from "@/services/knowledge/knowledge.types";
import styles from "./CategoryView.module.css";
import { getDisplayName } from "./get-display-name";
import { getGroupCheckbox, type usePageSelection } from "./use-page-selection";

interface PagesListProps {
  ref: Ref<GroupedVirtuosoHandle>;
  /**
   * May be narrowed by a search. "Select all" and the header checkboxes then act on just the pages
   * listed here.
   */
  categories: SourceCategory[];
  /** Absent for a reader. */
  selection?: ReturnType<typeof usePageSelection>;
  buildDocumentPath: (documentId: string) => string;
}

/** The pages of a website below the headers of their categories. */
export function PagesList({ ref, categories, selection, buildDocumentPath }: PagesListProps) {
  // Passed on with each page link, so that what the location carries isn't lost when a page opens.
  const { state } = useLocation();
  // The list numbers rows across groups and doesn't count headers: with groups of 2 and 3 pages,
  // index 2 is the first page of the second group.
  const pages = categories.flatMap(({ documents }) => documents);

  // The checkbox covers this one category: checked when all of its listed pages are selected,
  // indeterminate when some are.
  function renderCategory(index: number) {
    const category = categories[index];
    if (!category) return null;
    const name = getDisplayName(category.name);
    return (
      <div className={styles.category}>
        {selection && (
          <Checkbox
            id={`${category.name}-${index}`}
            aria-label={`${category.name} checkbox`}
            {...getGroupCheckbox([category], selection)}
          />
        )}
        <Text as="div" bold className={styles.name}>
          <OverflowTooltipText text={name} />
        </Text>
        <Text size="sm" className={styles.count}>
          {countOf(category.document_count, "page")}
        </Text>
      </div>
    );
  }

  function renderPage(index: number) {
    const page = pages[index];
    if (!page) return null;
    // Selection and path go by the id; the name is for display.
    const { document_id: id } = page;
    const name = getDisplayName(page.name);
    return (
      <div className={styles.page}>
        {selection && (
          <Checkbox
            aria-label={`${id} checkbox`}
            checked={selection.selectedIds.has(id)}
            onChange={({ target }) => selection.select([id], target.checked)}
          />
        )}
        <Link
          to={buildDocumentPath(id)}
          state={{ ...state, skipSourceModalAnimation: true }}
          title={name}
          className={styles.page__link}
        >
          <Text className={styles.name}>{name}</Text>
          <Text bold>Preview</Text>
        </Link>
      </div>
    );
  }

  // "Select all" sits outside the virtual list, so it stays in place while the pages scroll.
  return (
    <div className={styles.pages}>
      {selection && (
        <div className={styles["select-all"]}>
          <Checkbox id="select-all" {...getGroupCheckbox(categories, selection)}>
            Select all
          </Checkbox>
        </div>
      )}
      <GroupedVirtuoso
        ref={ref}
        className={styles.pages__list}
        tabIndex={-1}
        groupCounts={categories.map(({ documents }) => documents.length)}
        groupContent={renderCategory}
        itemContent={renderPage}
      />
    </div>
  );
}
