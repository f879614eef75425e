import { createContext, type RefObject, use, useId, useLayoutEffect } from "react";
import { createObservable, useSubscription } from "../elements/behavior/observable";

const TYPE_AHEAD_WINDOW_MS = 600;

interface MenuItem {
  id: string;
  element: HTMLElement;
  text: string;
  select: () => void;
  keepsMenuOpen: boolean;
}

/** Which item of a menu is highlighted. The focus stays on the menu itself. */
export function createHighlightModel(onSelect: (value: string) => void) {
  const registered = new Set<MenuItem>();
  const highlightedId = createObservable<string | null>(null);
  let typed = { text: "", at: 0 };

  const listItems = () =>
    [...registered].sort((a, b) =>
      a.element.compareDocumentPosition(b.element) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
    );
  const highlight = (item?: MenuItem) => item && highlightedId.next(item.id);

  return {
    highlightedId,
    onSelect,
    /** Whether the keyboard, not the pointer, moved the highlight last. */
    isKeyboardEventRef: { current: true },
    register(item: MenuItem) {
      registered.add(item);
      return () => void registered.delete(item);
    },
    /** A negative index counts from the end. */
    setHighlightedItem: (index: number) => highlight(listItems().at(index)),
    moveHighlightedItem(step: -1 | 1) {
      const items = listItems();
      const current = items.findIndex(({ id }) => id === highlightedId.get());
      highlight(items.at(current === -1 ? Math.min(step, 0) : (current + step) % items.length));
    },
    highlightItemByString({ key, timeStamp }: { key: string; timeStamp: number }) {
      if (key.length !== 1) return;
      const before = timeStamp - typed.at < TYPE_AHEAD_WINDOW_MS ? typed.text : "";
      typed = { text: before + key.toLowerCase(), at: timeStamp };
      highlight(listItems().find(({ text }) => text.toLowerCase().startsWith(typed.text)));
    },
    getHighlightedItem: () => [...registered].find(({ id }) => id === highlightedId.get()),
    clearHighlightedItem: () => highlightedId.next(null),
  };
}

export const MenuContext = createContext<ReturnType<typeof createHighlightModel> | null>(null);

interface ItemOptions {
  elementRef: RefObject<HTMLElement | null>;
  text: string;
  value: string;
  disabled?: boolean;
  /** For an item with a form of its own: replaces the menu's `onSelect`, and the menu stays open. */
  onSelect?: () => void;
}

/** Registers an element as an item of the surrounding `KeyboardMenu`. */
export function useItem({ elementRef, text, value, disabled, onSelect }: ItemOptions) {
  const menu = use(MenuContext);
  if (!menu) throw new Error("A menu item must be inside a KeyboardMenu.");
  const id = useId();
  const highlighted = useSubscription(menu.highlightedId) === id;

  function select() {
    if (disabled) return;
    if (onSelect) onSelect();
    else menu?.onSelect(value);
  }

  useLayoutEffect(() => {
    const element = elementRef.current;
    return element ? menu.register({ id, element, text, select, keepsMenuOpen: Boolean(onSelect) }) : undefined;
  });

  const itemProps = {
    id,
    role: "menuitem",
    // An item that appears under a resting pointer is none that somebody points at.
    onMouseMove() {
      menu.isKeyboardEventRef.current = false;
      if (!highlighted) menu.highlightedId.next(id);
    },
    onMouseOut: menu.clearHighlightedItem,
  };
  return { highlighted, select, itemProps, isKeyboardEventRef: menu.isKeyboardEventRef };
}
