/*
 * Shows emoji in sections and passes the chosen one to the caller. The tab and the query decide
 * the sections, and one index, which counts through all sections in order, marks the current
 * emoji. Arrow keys move only that index: the DOM focus stays in the search field or the content
 * area, which point to the marked button by its id. Enter and clicks both end in the same
 * callback.
 */
import { clamp, sum } from "es-toolkit";
import { type MouseEvent, memo, useEffect, useId, useMemo, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import focusRing from "@/design-system/focus/focus-ring.module.css";
import { keepTabInside } from "@/design-system/focus/use-focus-trap";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { usePickerKeys } from "../picker/picker-keys";
import styles from "./EmojiToolbarPicker.module.css";
import { type EmojiItem, EmojiPickerTab } from "./emoji.types";
import { EMOJI_CATEGORIES } from "./emoji-categories";
import { getFrequentlyUsedEmoji, searchEmoji } from "./emoji-data";
import { moveByRow } from "./emoji-grid";

interface Section {
  name: string;
  items: EmojiItem[];
}

/**
 * The search tab doubles as the start page: a blank query shows the frequent emoji and then each
 * category except Search, which has no items of its own.
 */
function getSections(tab: EmojiPickerTab, query: string): Section[] {
  if (tab !== EmojiPickerTab.Search) return EMOJI_CATEGORIES.filter((category) => category.tab === tab);
  if (query.trim()) {
    const items = searchEmoji(query);
    // No section at all, instead of an empty one, is what makes the panel show "No results found".
    return items.length > 0 ? [{ name: "Search Results", items }] : [];
  }
  // Read without a subscription, so an emoji that is counted while the panel is open moves nothing
  // until the tab or the query changes.
  const frequent = { name: "Frequently Used", items: getFrequentlyUsedEmoji(useInboxChatsStore.getState().emojiStats) };
  return [frequent, ...EMOJI_CATEGORIES.filter((category) => category.tab !== EmojiPickerTab.Search)];
}

/** Memoized, so that an arrow key renders one section and not two thousand buttons. */
const EmojiSection = memo(function EmojiSection({
  name,
  items,
  focusedAt,
  focusedId,
}: Section & { focusedAt: number; focusedId?: string }) {
  // The estimated height grows by 4.5px per emoji, so by 36px per row of eight: 80 emoji give 28 +
  // 360 = 388px.
  return (
    <section className={styles.section} style={{ containIntrinsicHeight: `auto ${28 + items.length * 4.5}px` }}>
      <h3 className={styles.title}>{name}</h3>
      <div className={styles.grid}>
        {items.map(({ emoji, name }, at) => (
          <button
            key={name}
            id={at === focusedAt ? focusedId : undefined}
            type="button"
            tabIndex={-1}
            className={styles.emoji}
            aria-label={name}
            title={name}
            value={emoji}
            data-keyboard-focused={at === focusedAt || undefined}
          >
            {emoji}
          </button>
        ))}
      </div>
    </section>
  );
});

interface EmojiToolbarPickerProps {
  /**
   * The name is the underscored one, such as `thumbs_up`, by which uses are counted.
   */
  onSelect: (emoji: string, name: string) => void;
}

/** The emoji panel; its caller places and closes it. It holds all emoji data, so load it lazily. */
export function EmojiToolbarPicker({ onSelect }: EmojiToolbarPickerProps) {
  // One state for both, since a new tab also replaces the query.
  const [{ tab, query }, setView] = useState({ tab: EmojiPickerTab.Search as EmojiPickerTab, query: "" });
  // Counts through all sections: with sizes 19 and 10, index 19 is the first emoji of the second
  // section.
  const [focusedIndex, setFocusedIndex] = useState(0);
  const searchRef = useRef<HTMLInputElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  // Arrow keys must not build new item arrays, or the memoized sections would all render again.
  const sections = useMemo(() => getSections(tab, query), [tab, query]);
  const sizes = sections.map(({ items }) => items.length);
  const count = sum(sizes);
  // Another one for each emoji, so that screen readers notice the change.
  const focusedId = `${useId()}-${focusedIndex}`;

  // The index starts over because it counted through the old sections and could lie past the end
  // of the new ones. Choosing a tab passes no query, which clears the search.
  function show(tab: EmojiPickerTab, query = ""): void {
    setView({ tab, query });
    setFocusedIndex(0);
    contentRef.current?.scrollTo(0, 0);
  }

  useEffect(() => {
    // The field exists only on the search tab. This also runs on mount, so the panel opens ready
    // for typing.
    if (tab === EmojiPickerTab.Search) searchRef.current?.focus({ preventScroll: true });
  }, [tab]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the index decides which button is marked.
  useEffect(() => {
    // At most one button is marked, as the index falls into a single section.
    const focused = contentRef.current?.querySelector("[data-keyboard-focused]");
    focused?.scrollIntoView({ block: "nearest", behavior: "smooth" });
  }, [focusedIndex]);

  function focus(index: number): void {
    // Left at the first emoji and Right at the last one stay put: of 30 emoji, index 30 becomes
    // 29. Without results there is no valid range, so the index is left alone.
    if (count > 0) setFocusedIndex(clamp(index, 0, count - 1));
    // There, Enter would choose the category again.
    if (document.activeElement?.matches("[role=tab]")) contentRef.current?.focus();
  }
  // Left and Right cross from one section into the next because the index is continuous. Up and
  // Down need the sizes, as each section starts a new row, and they wrap around at the ends.
  usePickerKeys({
    ArrowRight: () => focus(focusedIndex + 1),
    ArrowLeft: () => focus(focusedIndex - 1),
    ArrowDown: () => focus(moveByRow(sizes, focusedIndex, 1)),
    ArrowUp: () => focus(moveByRow(sizes, focusedIndex, -1)),
    Enter() {
      // Flattened in the order of display, which the index relies on. Without results there is no
      // item, and Enter chooses nothing.
      const item = sections.flatMap(({ items }) => items)[focusedIndex];
      if (item) onSelect(item.emoji, item.name);
    },
  });

  function handleClick(event: MouseEvent): void {
    event.stopPropagation();
    const { target } = event;
    // The search field and the tabs handle their own clicks.
    if (!(target instanceof Element) || target.closest("[data-emoji-search], [role=tab]")) return;
    // One handler serves all emoji buttons, which carry the emoji as their value and its name as
    // their title. A click between them only takes the focus from the search field.
    if (target instanceof HTMLButtonElement && target.value) onSelect(target.value, target.title);
    else searchRef.current?.blur();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it handles the clicks and keys of its controls.
    <div
      className={styles.panel}
      data-testid="emoji-toolbar-picker"
      data-picker-layer
      tabIndex={-1}
      onMouseDown={(event) => event.target !== searchRef.current && event.preventDefault()}
      onClick={handleClick}
      onKeyDown={({ currentTarget, nativeEvent }) => keepTabInside(currentTarget, nativeEvent)}
    >
      <div role="tablist" aria-label="Emoji categories" className={styles.tabs}>
        {EMOJI_CATEGORIES.map((category) => (
          <Button
            key={category.tab}
            kind="plain"
            size="sm"
            role="tab"
            icon={category.icon}
            aria-label={category.name}
            aria-selected={category.tab === tab}
            className={classNames(category.tab === tab && styles["tab--active"])}
            onClick={() => show(category.tab)}
          />
        ))}
      </div>
      {tab === EmojiPickerTab.Search && (
        <div className={styles.search} data-emoji-search>
          <SearchInput
            ref={searchRef}
            size="sm"
            placeholder="Search emojis"
            ariaLabel="Search emojis"
            aria-activedescendant={count > 0 ? focusedId : undefined}
            value={query}
            onChange={(text) => show(tab, text)}
          />
        </div>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form. */}
      <div
        ref={contentRef}
        role="group"
        aria-label="Emojis"
        aria-activedescendant={count > 0 ? focusedId : undefined}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys and Enter choose an emoji there.
        tabIndex={0}
        className={classNames(focusRing.inside, styles.content)}
      >
        {sections.length === 0 && <p className={styles.empty}>No results found</p>}
        {sections.map(({ name, items }, at) => {
          // With sizes 19 and 10, index 24 gives 24 in the first section, which is out of range,
          // and 24 - 19 = 5 in the second.
          const offset = focusedIndex - sum(sizes.slice(0, at));
          // Sections without the marked emoji keep getting -1 and no id. The id changes with each
          // move, so passing it to them would defeat their memo.
          const focusedAt = offset >= 0 && offset < items.length ? offset : -1;
          return (
            <EmojiSection
              key={name}
              {...{ name, items, focusedAt }}
              focusedId={focusedAt === -1 ? undefined : focusedId}
            />
          );
        })}
      </div>
    </div>
  );
}
