/*
 * Moves focus through the items of a menu-like list with the arrow keys, Home and End, and hands
 * the sideways arrows to submenu callbacks. Keys arrive at a container or, without one, at the
 * document, where a shared stack lets just the innermost menu answer. Real focus decides where a
 * step starts; the index ref fills in when focus is outside the items. Becoming visible starts the
 * listening, and closing stops it and clears the index.
 */
import { type RefObject, useEffect, useEffectEvent } from "react";
import { lastPress } from "@/foundation/react/use-value-at-rest";

interface MenuKeyboardNavigationOptions {
  currentlyVisible: boolean;
  /** The item that last had focus; -1 for none. */
  indexRef: RefObject<number>;
  listRef: RefObject<HTMLElement | null>;
  /** What listens for keys; the whole document when absent. */
  containerRef?: RefObject<HTMLElement | null>;
  autoFocusOnOpen?: boolean;
  onSubmenuOpen?: (focused: Element | null) => void;
  onSubmenuClose?: () => void;
  onFirstItemArrowUp?: () => void;
  onLastItemArrowDown?: () => void;
  scrollIntoViewOnFocus?: boolean;
}

const ITEMS = '[role="menuitem"], [role="menuitemcheckbox"], [role="menuitemradio"], [role="option"]';
const TEXT_FIELDS = "input, textarea, [contenteditable]:not([contenteditable=false])";

/** The open menus that listen on the document, outermost first: only the innermost one acts. */
const openMenus: object[] = [];

/**
 * Reads the DOM afresh on each call, so items added or filtered out since the last key are
 * accounted for. A null list gives an empty array.
 */
const getItems = (list: HTMLElement | null): HTMLElement[] => [...(list?.querySelectorAll<HTMLElement>(ITEMS) ?? [])];

/** Scrolls the list alone; the page stays where it is. */
function revealInList(item: HTMLElement, list: HTMLElement): void {
  const box = list.getBoundingClientRect();
  const { top, bottom } = item.getBoundingClientRect();
  // With the list's top at 100 and the item's at 80, `scrollTop` drops by 20, just enough to bring
  // the item's upper edge into view.
  if (top < box.top) list.scrollTop -= box.top - top;
  else if (bottom > box.bottom) list.scrollTop += bottom - box.bottom;
}

function focusItem(item: HTMLElement | null | undefined, list: HTMLElement | null, scrollsPage: boolean): void {
  item?.focus({ preventScroll: !scrollsPage });
  if (item && list && !scrollsPage) revealInList(item, list);
}

function getNextIndex(current: number, count: number, step: 1 | -1): number {
  // Handled apart because stepping back from -1 among 5 items would give (-1 - 1 + 5) % 5 = 3 and
  // miss the last item.
  if (current === -1) return step === 1 ? 0 : count - 1;
  // Adding `count` keeps the sum from going negative: among 5 items, a step back from 0 gives 4,
  // and a step on from 4 gives 0.
  return (current + step + count) % count;
}

/** Arrow keys for lists that behave like a menu. */
export function useMenuKeyboardNavigation(options: MenuKeyboardNavigationOptions): void {
  const { currentlyVisible, indexRef, listRef, containerRef, autoFocusOnOpen = false } = options;

  const move = (event: KeyboardEvent, step: 1 | -1) => {
    event.preventDefault();
    const { onFirstItemArrowUp, onLastItemArrowDown, scrollIntoViewOnFocus = false } = options;
    const items = getItems(listRef.current);
    if (items.length === 0) return;
    const focused = (items as (Element | null)[]).indexOf(document.activeElement);
    if (focused === 0 && step === -1 && onFirstItemArrowUp) return onFirstItemArrowUp();
    if (focused === items.length - 1 && step === 1 && onLastItemArrowDown) return onLastItemArrowDown();
    // The list may have shrunk since the index was stored; an index past its end counts as none.
    const remembered = indexRef.current < items.length ? indexRef.current : -1;
    const next = getNextIndex(focused === -1 ? remembered : focused, items.length, step);
    focusItem(items[next], listRef.current, scrollIntoViewOnFocus);
    indexRef.current = next;
  };

  const moveToEnd = (event: KeyboardEvent, end: 0 | -1) => {
    event.preventDefault();
    focusItem(getItems(listRef.current).at(end), listRef.current, options.scrollIntoViewOnFocus ?? false);
  };

  const handleKey = useEffectEvent((event: KeyboardEvent) => {
    const { onSubmenuOpen, onSubmenuClose } = options;
    const focused = document.activeElement;
    // In a text field the sideways arrows, Home and End stay with the caret, while up and down
    // still move through the items.
    if (event.key === "ArrowRight" && onSubmenuOpen && !focused?.matches(TEXT_FIELDS)) {
      event.preventDefault();
      onSubmenuOpen(focused);
    } else if (event.key === "ArrowLeft" && onSubmenuClose && !focused?.matches(TEXT_FIELDS)) {
      event.preventDefault();
      onSubmenuClose();
    } else if (event.key === "ArrowDown") move(event, 1);
    else if (event.key === "ArrowUp") move(event, -1);
    else if (event.key === "Home" && !focused?.matches(TEXT_FIELDS)) moveToEnd(event, 0);
    else if (event.key === "End" && !focused?.matches(TEXT_FIELDS)) moveToEnd(event, -1);
  });

  useEffect(() => {
    if (!currentlyVisible) return;
    // An empty object serves as this menu's identity in the stack; it is compared by reference.
    const menu = {};
    const container = containerRef?.current;
    const onKeyDown = (event: KeyboardEvent) => {
      // A key that another handler has already consumed is left alone, so one press doesn't act
      // twice.
      if (!event.defaultPrevented && (container || openMenus.at(-1) === menu)) handleKey(event);
    };

    if (!container) openMenus.push(menu);
    const target = container ?? document;
    target.addEventListener("keydown", onKeyDown as EventListener);
    return () => {
      // Removed by identity and not popped, since menus need not close in the reverse order of
      // opening.
      if (!container) openMenus.splice(openMenus.indexOf(menu), 1);
      target.removeEventListener("keydown", onKeyDown as EventListener);
      indexRef.current = -1;
    };
  }, [currentlyVisible, indexRef, containerRef]);

  useEffect(() => {
    if (!currentlyVisible || !autoFocusOnOpen) return;
    // Nobody has chosen an item of a menu that a click has opened: what they go on to type is for none.
    const items = lastPress.isOnClicked ? [] : getItems(listRef.current);
    // A checked item comes before the first one, so a list of choices opens at the current choice.
    const item = items.find((item) => item.ariaChecked === "true") ?? items[0];
    // Without an item, focus goes to the container or the list itself, so that keys still reach
    // the menu.
    focusItem(item ?? containerRef?.current ?? listRef.current, item ? listRef.current : null, false);
    indexRef.current = item ? items.indexOf(item) : -1;
  }, [currentlyVisible, autoFocusOnOpen, indexRef, listRef, containerRef]);
}
