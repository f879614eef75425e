/*
 * Supplies the props that make buttons and a panel behave as a tab list. The caller owns the
 * selected index; clicks and keys only pass a new one to onSelect. Tabs and panels refer to each
 * other by ids built from one prefix per hook call.
 */
import { type KeyboardEvent, useId, useRef } from "react";

interface TabsKeyboardOptions {
  count: number;
  selectedIndex: number;
  onSelect: (index: number) => void;
}

function getNextIndex(key: string, index: number, count: number): number | undefined {
  switch (key) {
    case "ArrowRight":
      return (index + 1) % count;
    case "ArrowLeft":
      // Adding the count avoids a negative remainder: from index 0 of 3, (0 - 1 + 3) % 3 = 2.
      return (index - 1 + count) % count;
    case "Home":
      return 0;
    case "End":
      return count - 1;
  }
}

/** Makes a row of buttons a tab list: arrow keys select, and only the selected tab is in the tab order. */
export function useWalkthroughTabsKeyboard({ count, selectedIndex, onSelect }: TabsKeyboardOptions) {
  const uid = useId();
  const tabs = useRef<(HTMLButtonElement | null)[]>([]);
  const getTabId = (tabId: string) => `${uid}-tab-${tabId}`;
  const getPanelId = (tabId: string) => `${uid}-panel-${tabId}`;

  return {
    getTabProps: (tabId: string, index: number) => ({
      ref(element: HTMLButtonElement | null) {
        tabs.current[index] = element;
      },
      type: "button" as const,
      role: "tab",
      id: getTabId(tabId),
      "aria-selected": index === selectedIndex,
      // The panels of other tabs don't exist.
      "aria-controls": index === selectedIndex ? getPanelId(tabId) : undefined,
      tabIndex: index === selectedIndex ? 0 : -1,
      onClick: () => onSelect(index),
      onKeyDown(event: KeyboardEvent) {
        const next = getNextIndex(event.key, index, count);
        // Other keys, such as Tab, keep their normal effect.
        if (next === undefined) return;
        event.preventDefault();
        onSelect(next);
        // Focus follows the selection. It works before the next render too, as a button with
        // tabIndex -1 can still be focused by script.
        tabs.current[next]?.focus();
      },
    }),
    getPanelProps: (tabId: string) => ({ role: "tabpanel", id: getPanelId(tabId), "aria-labelledby": getTabId(tabId) }),
  };
}
