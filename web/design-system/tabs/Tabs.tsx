/*
 * Renders a row of tabs and moves those that don't fit into a "More" menu. `useTabOverflow`
 * measures the row through `listRef` and returns indices into `items`, from which the tabs and the
 * menu are rendered. The keys of the visible tabs form `layoutKey`, which tells both the focus
 * recovery and the indicator that the row has changed. The selection belongs to the caller and is
 * read from the items.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type ComponentPropsWithRef, type CSSProperties, type KeyboardEvent, type ReactNode, useRef } from "react";
import { classNames } from "../class-names";
import { useFocusRecovery } from "../focus/focus-recovery";
import { Tooltip } from "../tooltip/Tooltip";
import { Tab } from "./Tab";
import { TabIndicator } from "./TabIndicator";
import styles from "./Tabs.module.css";
import { TabsMoreMenu } from "./TabsMoreMenu";
import type { TabItem, TabSize } from "./tabs.types";
import { useTabOverflow } from "./use-tab-overflow";

interface TabsProps extends ComponentPropsWithRef<"div"> {
  items: TabItem[];
  size?: TabSize;
  /** A line that slides to the selected tab. */
  animatedIndicator?: boolean;
}

/**
 * Any other key gives undefined, which `moveFocus` takes as nothing to do.
 */
const STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

/** The arrow keys lead from tab to tab, as screen readers say. */
function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const { key, altKey, ctrlKey, metaKey, currentTarget, target } = event;
  const step = STEPS[key];
  // Only tabs in the row count, and disabled buttons are left out, so a step passes over them.
  const tabs = [...currentTarget.querySelectorAll<HTMLElement>('[role="tab"]:not(:disabled)')];
  // The event must come from a tab itself. From the menu button or anything else inside the list
  // the index is -1, and the key keeps its usual effect.
  const index = (tabs as EventTarget[]).indexOf(target);
  if (!step || altKey || ctrlKey || metaKey || index === -1) return;
  event.preventDefault();
  // Both ends wrap. With four tabs, a step right from 3 gives 4 % 4 = 0, and a step left from 0
  // gives -1, which `at` reads as the last.
  tabs.at((index + step) % tabs.length)?.focus();
}

/** Tabs that link to the parts of a section. Those that don't fit move to a menu. */
export function Tabs({
  items,
  size = "md",
  animatedIndicator = false,
  className,
  ref,
  onFocus,
  onKeyDown,
  ...others
}: TabsProps) {
  const listRef = useRef<HTMLDivElement | null>(null);
  const { visible, hidden, solo, isSoloClipped, widths } = useTabOverflow(listRef, items, size);
  const isFolded = hidden.length > 0;
  const layoutKey = visible.map((at) => items[at]?.key).join(",");
  const focusKeeper = useFocusRecovery({
    trigger: layoutKey,
    scopeRef: listRef,
    // While the tabs are measured, as after a choice from the menu, there is no menu.
    getFallback: () =>
      listRef.current?.querySelector<HTMLElement>(`.${styles.tabs__more} button`) ??
      listRef.current?.querySelector<HTMLElement>('[role="tab"][aria-selected="true"]'),
  });

  const attach = useMergeRefs([listRef, ref]);

  // Builds one tab, wrapped in a tooltip if it has something to tell. `at` is the index in
  // `items`, not the place in the row, because `widths` and `solo` use the same numbering.
  const renderTab = (item: TabItem, at: number): ReactNode => {
    const { key, label, selected, tooltip, ...tab } = item;
    // In a folded row the tabs share the free room in proportion to their measured widths: 100 and
    // 50 grow 2 to 1. An unfolded row gets no such style, so that measuring finds the natural
    // widths.
    const growth: CSSProperties | undefined = isFolded ? { flex: `${widths[at] ?? 1} 1 0` } : undefined;
    const rowClass = classNames(isFolded && styles["tabs__row-tab"]);
    // An explicit tooltip wins. Otherwise a lone tab that is cut off shows its label, if that is
    // plain text.
    const content = tooltip ?? (at === solo && isSoloClipped && typeof label === "string" ? label : undefined);
    const element = (
      <Tab
        {...tab}
        key={key}
        size={size}
        selected={selected}
        className={rowClass}
        style={content ? undefined : growth}
        data-animated-indicator={animatedIndicator || undefined}
      >
        {label}
      </Tab>
    );
    if (!content) return element;
    // The wrapper is now the flex item, so it takes the growth style and the key. `minWidth: 0`
    // lets it shrink below its content, so a long label can be cut off.
    return (
      <div key={key} className={styles.tabs__tooltip} style={growth && { ...growth, minWidth: 0 }}>
        <Tooltip
          kind="invert"
          placement="bottom"
          portal
          triggerClassName={styles["tabs__tooltip-trigger"]}
          triggerRenderer={element}
        >
          {content}
        </Tooltip>
      </div>
    );
  };

  // The menu must stay the last child, because `useTabOverflow` measures the last element of a
  // folded list as the menu. A caller can override the label, but its ref and handlers are joined
  // with the ones here.
  return (
    <div
      role="tablist"
      aria-label="Tabs"
      aria-orientation="horizontal"
      {...others}
      ref={attach}
      className={classNames(styles.tabs, className)}
      onFocus={(event) => {
        focusKeeper.onFocus(event);
        onFocus?.(event);
      }}
      onKeyDown={(event) => {
        // Runs before the caller's handler, which can therefore see in `defaultPrevented` that the
        // key was used.
        moveFocus(event);
        onKeyDown?.(event);
      }}
    >
      {visible.map((at) => {
        const item = items[at];
        return item && renderTab(item, at);
      })}
      {animatedIndicator && (
        <TabIndicator listRef={listRef} selectedKey={items.find((item) => item.selected)?.key} layoutKey={layoutKey} />
      )}
      {isFolded && <TabsMoreMenu items={items} hidden={hidden} size={size} minWidth={Math.max(...widths)} />}
    </div>
  );
}
