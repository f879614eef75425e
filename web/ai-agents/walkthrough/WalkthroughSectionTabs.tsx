/*
 * Shows a row of tabs and mounts only the panel of the selected one. The selection is an index
 * that starts from the URL, then follows requests from the navigation context and the user's
 * clicks and keys. Choices made by the user are reported back to that context, while requests are
 * applied silently.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { useSearchParams } from "react-router";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { useWalkthroughTabsKeyboard } from "./use-walkthrough-tabs-keyboard";
import styles from "./Walkthrough.module.css";
import { useWalkthroughNavigation, type WalkthroughSectionId } from "./walkthrough-navigation";

export interface WalkthroughTab {
  /** Unique in its section. */
  id: string;
  icon: IconComponent;
  label: string;
  content: ReactNode;
}

interface WalkthroughSectionTabsProps {
  sectionId: WalkthroughSectionId;
  tabs: readonly WalkthroughTab[];
  /** Whether a tab's icon is above or before its label. */
  layout?: "stacked" | "inline";
}

/** Keeps a tab in sight in its row, and leaves the page where it is. */
function scrollIntoRow(tab: Element | null | undefined): void {
  const row = tab?.parentElement;
  if (!row) return;
  const tabRect = tab.getBoundingClientRect();
  const rowRect = row.getBoundingClientRect();
  // Moves the row by just the part that is cut off: a tab that starts at 60 in a row that starts
  // at 100 lowers scrollLeft by 40.
  if (tabRect.left < rowRect.left) row.scrollLeft -= rowRect.left - tabRect.left;
  else if (tabRect.right > rowRect.right) row.scrollLeft += tabRect.right - rowRect.right;
}

export function WalkthroughSectionTabs({ sectionId, tabs, layout = "stacked" }: WalkthroughSectionTabsProps) {
  const { request, reportInteraction } = useWalkthroughNavigation();
  const [searchParams] = useSearchParams();
  const findIndex = (tabId: string | null) => tabs.findIndex(({ id }) => id === tabId);
  // The query is read on mount only. A missing or unknown tab gives -1, which Math.max turns into
  // 0, the first tab.
  const [selectedIndex, setSelectedIndex] = useState(() => Math.max(0, findIndex(searchParams.get(sectionId))));
  // A request that is already there on mount counts as seen, so the URL decides the first tab.
  const [seenRequestId, setSeenRequestId] = useState(request?.requestId);

  // State is set during rendering, so React renders again before it commits. Storing the request's
  // id makes this condition false in the next pass; without that, it would loop.
  if (request?.sectionId === sectionId && request.requestId !== seenRequestId) {
    setSeenRequestId(request.requestId);
    const index = findIndex(request.tabId);
    // A request for an unknown tab is used up, but leaves the selection alone.
    if (index >= 0) setSelectedIndex(index);
  }

  const list = useRef<HTMLDivElement>(null);
  // The index works for the children because each tab is a direct child of the row, in the same
  // order.
  useEffect(() => scrollIntoRow(list.current?.children[selectedIndex]), [selectedIndex]);

  const { getTabProps, getPanelProps } = useWalkthroughTabsKeyboard({
    count: tabs.length,
    selectedIndex,
    onSelect(index) {
      setSelectedIndex(index);
      reportInteraction(sectionId, tabs[index]?.id);
    },
  });
  // Falls back to the first tab if the list has become shorter than the index. Only an empty list
  // leaves this undefined, and then no panel is rendered.
  const selected = tabs[selectedIndex] ?? tabs[0];
  return (
    <>
      <div ref={list} role="tablist" className={classNames(styles.tabs, layout === "inline" && styles["tabs--inline"])}>
        {tabs.map(({ id, icon, label }, index) => (
          <button key={id} {...getTabProps(id, index)} className={styles.tab}>
            <Icon source={icon} />
            <Text as="span" size="sm" semiBold={index === selectedIndex}>
              {label}
            </Text>
          </button>
        ))}
      </div>
      {selected && (
        // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: it only reports that the tab was used.
        <div
          key={selected.id}
          {...getPanelProps(selected.id)}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: a tab panel is the next stop after its tab.
          tabIndex={0}
          className={styles.panel}
          onClick={() => reportInteraction(sectionId, selected.id)}
        >
          {selected.content}
        </div>
      )}
    </>
  );
}
