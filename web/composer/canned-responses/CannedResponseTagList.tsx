/*
 * Lists the tags under their headings in a virtualized list, with one highlighted tag that the
 * keys or the pointer move. The tags are flattened into rows of headings and tags, and every index
 * here counts rows, so headings have to be skipped when a tag is wanted. The highlight is stored
 * as a tag's key along with the search phrase it was set for, and the index is worked out anew on
 * each render. The focus stays in the editor.
 */
import { sumBy } from "es-toolkit";
import { useEffect, useId, useRef, useState } from "react";
import { Virtuoso, type VirtuosoHandle } from "react-virtuoso";
import { Icon } from "@/design-system/icon/Icon";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { stepIndex, usePickerKeys } from "../picker/picker-keys";
import { useActiveDescendant } from "../picker/use-active-descendant";
import styles from "./CannedResponsesPicker.module.css";
import { type CannedResponseTagGroup, getTagKey, type TagListRow, toTagListRows } from "./canned-response-tags";

/**
 * Both heights are set on the rows and also summed for the list's own height, so they have to
 * agree with what is drawn.
 */
const HEADER_HEIGHT = 45;
const TAG_HEIGHT = 48;
/**
 * Counts tags, not headings. Up to this many, the list is as tall as its rows: three tags under
 * one heading take 3 × 48 + 45 = 189 pixels.
 */
const MOST_TAGS_WITHOUT_SCROLLING = 7;
const SCROLLING_HEIGHT = 360;

interface CannedResponseTagListProps {
  tags: readonly CannedResponseTagGroup[];
  /** Another phrase moves the highlight back to the first tag. */
  searchPhrase: string;
  /** The tag to highlight at first. */
  initialKey?: string;
  /** The editor, which keeps the focus. */
  editorRoot: HTMLElement | null;
  onOpen: (tag: CannedResponseTagGroup) => void;
}

const isTagRow = (row: TagListRow) => row.tag !== undefined;
const getRowHeight = (row: TagListRow) => (row.tag ? TAG_HEIGHT : HEADER_HEIGHT);

export function CannedResponseTagList({
  tags,
  searchPhrase,
  initialKey,
  editorRoot,
  onOpen,
}: CannedResponseTagListProps) {
  // Keeps the row ids unique on the page; the rest of each id is the row's index.
  const idPrefix = useId();
  const rows = toTagListRows(tags);
  const listRef = useRef<VirtuosoHandle>(null);
  const [highlight, setHighlight] = useState({ searchPhrase, key: initialKey });
  // A key set for another phrase is ignored rather than erased, so no extra render is needed to
  // reset it.
  const highlightedKey = highlight.searchPhrase === searchPhrase ? highlight.key : undefined;
  // Heading rows have no tag and never match, not even when the highlighted key is undefined.
  const foundIndex = rows.findIndex(({ tag }) => tag && getTagKey(tag) === highlightedKey);
  // Falls back to the first tag. If the list starts with a heading, that is row 1, not 0. Without
  // any tags it is -1.
  const index = foundIndex === -1 ? rows.findIndex(isTagRow) : foundIndex;
  // Held in state because it describes the position at mount; later moves of the highlight must
  // not change it. A key that isn't found (-1) starts the list at the top.
  const [initialIndex] = useState(Math.max(0, foundIndex));
  useActiveDescendant(editorRoot, `${idPrefix}-${index}`);

  // The phrases are equal at mount, so the initial scroll position survives. A new phrase sends
  // the list to the top, where the highlight falls back to.
  useEffect(() => {
    if (highlight.searchPhrase !== searchPhrase) listRef.current?.scrollTo({ top: 0 });
  }, [highlight.searchPhrase, searchPhrase]);

  function highlightRow(at: number): void {
    const tag = rows[at]?.tag;
    // Ignores headings and the row that is highlighted already, so repeated mouse moves over one
    // row set no state.
    if (tag && at !== index) setHighlight({ searchPhrase, key: getTagKey(tag) });
  }

  function move(step: 1 | -1): void {
    const next = stepIndex(rows, index, step, isTagRow);
    highlightRow(next);
    // Scrolls through the list's handle, as a virtualized row may have no element yet.
    listRef.current?.scrollToIndex({ index: next, align: "center", behavior: "smooth" });
  }

  function openHighlighted(): void {
    const tag = rows[index]?.tag;
    if (tag) onOpen(tag);
  }

  usePickerKeys({
    ArrowDown: () => move(1),
    ArrowUp: () => move(-1),
    ArrowRight: openHighlighted,
    Enter: openHighlighted,
  });

  return (
    <Virtuoso
      ref={listRef}
      role="listbox"
      aria-label="Tags"
      tabIndex={-1}
      className={styles.tags}
      style={{ height: tags.length > MOST_TAGS_WITHOUT_SCROLLING ? SCROLLING_HEIGHT : sumBy(rows, getRowHeight) }}
      data={rows}
      defaultItemHeight={TAG_HEIGHT}
      initialTopMostItemIndex={initialIndex > 0 ? { index: initialIndex, align: "center" } : 0}
      itemContent={(at, row) =>
        row.tag ? (
          // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/useFocusableInteractive: the editor keeps the focus and forwards the keys.
          <div
            id={`${idPrefix}-${at}`}
            role="option"
            aria-selected={at === index}
            data-index={at}
            className={styles.tag}
            style={{ height: TAG_HEIGHT }}
            // Rows that the keys scroll past a resting pointer get no move event.
            onMouseMove={() => highlightRow(at)}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onOpen(row.tag)}
          >
            <span className={styles.tag__name}>#{row.tag.name}</span>
            <span className={styles.tag__preview}>{row.tag.values[0]?.text}</span>
            <span className={styles.tag__count}>{row.tag.values.length}</span>
            <Icon source={ChevronRight} size="small" />
          </div>
        ) : (
          <div role="presentation" className={styles.header} style={{ height: HEADER_HEIGHT }}>
            {row.header}
          </div>
        )
      }
    />
  );
}
