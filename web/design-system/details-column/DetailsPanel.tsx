/*
 * Shows a row of tabs with the content of the selected one, or a narrow strip of icons when
 * collapsed. The parent owns both the selection and the expanded state: tabs, toggle button and
 * keyboard shortcut only call back, and the panel changes when new props arrive. As a full page,
 * the same body is returned without the resizable frame and counts as open whatever `isExpanded`
 * says.
 */
import { memo, type ReactElement, type ReactNode, type Ref, useCallback } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { PointFilled } from "@/icons/lib/PointFilled";
import { ViewSidebar } from "@/icons/lib/ViewSidebar";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import styles from "./DetailsPanel.module.css";
import type { ResizeConfig } from "./details-column-context";
import { ShortcutTooltip, useDetailsPanelToggleShortcut } from "./details-shortcuts";
import { ResizablePanel } from "./ResizablePanel";

/**
 * In pixels. Given to `ResizablePanel` as a fixed width, so a collapsed panel has no resize handle
 * either.
 */
export const COLLAPSED_WIDTH = 52;

export interface DetailsPanelItem {
  key: string;
  label: string;
  iconElement: ReactElement;
  /**
   * Called as a plain function while the panel renders, so hooks belong in the components it
   * returns, not in the function itself.
   */
  renderItem: () => ReactNode;
  /** Called when its tab is pressed. */
  onPress?: () => void;
  /** Stays mounted while another tab is selected. */
  keepMounted?: boolean;
  /**
   * Without this, `tooltipContent` is ignored.
   */
  showTooltip?: boolean;
  /** The label by default. */
  tooltipContent?: ReactNode;
}

/** The icon of an installed application's tab. */
export function AppTabIcon({ name, url }: { name: string; url?: string }) {
  if (!url) return <Icon source={PointFilled} />;
  return <img src={url} alt={`${name} icon`} aria-label={`${name} icon image`} className={styles["app-icon"]} />;
}

const getTooltipProps = (isOpen: boolean) =>
  ({ kind: "invert", placement: isOpen ? "bottom" : "left", portal: true }) as const;

interface TabProps extends Pick<DetailsPanelItem, "label" | "iconElement" | "tooltipContent"> {
  name: string;
  isActive: boolean;
  isOpen: boolean;
  onSelect: (name: string) => void;
}

/** Memoized like the toggle, because the panel renders for each conversation, and they stay the same. */
const Tab = memo(function Tab({ name, label, iconElement, tooltipContent, isActive, isOpen, onSelect }: TabProps) {
  // Only the active tab shows its label as text; the others are icons, which `aria-label` names.
  return (
    <Button
      kind="plain"
      size="sm"
      iconSlot={iconElement}
      aria-label={label}
      aria-pressed={isActive}
      className={classNames(isActive && styles["tab--active"])}
      tooltipContent={tooltipContent}
      tooltipProps={getTooltipProps(isOpen)}
      onClick={() => onSelect(name)}
    >
      {isActive ? label : undefined}
    </Button>
  );
});

const Toggle = memo(function Toggle({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) {
  const label = isOpen ? "Collapse panel" : "Expand panel";
  return (
    <Button
      kind="plain"
      size="sm"
      icon={ViewSidebar}
      aria-label={label}
      aria-expanded={isOpen}
      tooltipContent={<ShortcutTooltip label={label} keys={["]"]} />}
      tooltipProps={getTooltipProps(isOpen)}
      onClick={onToggle}
    />
  );
});

interface DetailsPanelProps {
  /** The first item stays mounted while hidden, so that its shortcuts and unsaved edits survive. */
  items: DetailsPanelItem[];
  /**
   * With null or a key that no item has, the first item is shown.
   */
  selectedItem: string | null;
  onItemSelect: (key: string) => void;
  isExpanded: boolean;
  onExpand: () => void;
  onCollapse: () => void;
  resizeConfig: ResizeConfig;
  scrollRef?: Ref<HTMLDivElement>;
  /** Tabs appear without fading in. */
  disableInitialItemsAnimation?: boolean;
  animateDefaultWidthChange?: boolean;
  /** Fills a narrow window, with a back button that calls `onClose`. */
  isFullPage?: boolean;
  onClose?: () => void;
  backLabel?: string;
  inert?: boolean;
}

/** The tabs beside a conversation or list, which collapse to a strip of icons. */
export function DetailsPanel({
  items,
  selectedItem,
  onItemSelect,
  isExpanded,
  onExpand,
  onCollapse,
  resizeConfig,
  scrollRef,
  disableInitialItemsAnimation = false,
  animateDefaultWidthChange = false,
  isFullPage = false,
  onClose,
  backLabel = "Back to the conversation",
  inert = false,
}: DetailsPanelProps) {
  const isOpen = isExpanded || isFullPage;
  // The shortcut collapses a full page through `onClose`, and falls back to `onCollapse` if there
  // is none. It is off while the panel is inert.
  useDetailsPanelToggleShortcut({
    isExpanded: isOpen,
    onExpand,
    onCollapse: (isFullPage && onClose) || onCollapse,
    enabled: !inert,
  });
  const [first] = items;
  const selected = items.find(({ key }) => key === selectedItem) ?? first;

  // Lets the callbacks below read the current props without depending on them. As dependencies,
  // they would give the memoized tabs and toggle new functions whenever the parent passes new
  // ones.
  const latest = useLatest({ items, isOpen, onItemSelect, onExpand, onCollapse });
  const selectTab = useCallback(
    (name: string) => {
      // Runs before the selection is reported, and also when the tab is already selected.
      latest.current.items.find(({ key }) => key === name)?.onPress?.();
      latest.current.onItemSelect(name);
      // A tab pressed in the collapsed strip opens the panel on that tab.
      if (!latest.current.isOpen) latest.current.onExpand();
    },
    [latest],
  );
  const toggle = useCallback(
    () => (latest.current.isOpen ? latest.current.onCollapse() : latest.current.onExpand()),
    [latest],
  );

  // Mounts the first item, the selected one and those with `keepMounted`; the others lose their
  // state when another tab is chosen. With items a, b and c and c selected, a and c are mounted,
  // and a is hidden. Collapsing only hides the mounted items, and then no tab is active.
  // `scrollRef` is on the selected item's element, so it moves with the selection.
  const body = (
    <div data-details-panel className={classNames(styles.panel, !isOpen && styles["panel--collapsed"])} inert={inert}>
      <div className={styles.header}>
        {isFullPage && <Button kind="plain" size="sm" icon={ArrowBack} aria-label={backLabel} onClick={onClose} />}
        <div className={styles.tabs}>
          {items.map((item) => (
            <Tab
              key={item.key}
              name={item.key}
              label={item.label}
              iconElement={item.iconElement}
              tooltipContent={item.showTooltip ? (item.tooltipContent ?? item.label) : undefined}
              isActive={isOpen && item === selected}
              isOpen={isOpen}
              onSelect={selectTab}
            />
          ))}
        </div>
        {!isFullPage && <Toggle isOpen={isOpen} onToggle={toggle} />}
      </div>
      {items
        .filter((item) => item === first || item === selected || item.keepMounted)
        .map((item) => (
          <div
            key={item.key}
            ref={item === selected ? scrollRef : undefined}
            hidden={!isOpen || item !== selected}
            className={classNames(styles.content, !disableInitialItemsAnimation && styles["content--fading"])}
          >
            {item.renderItem()}
          </div>
        ))}
    </div>
  );
  // The two layouts have different roots, so a change of `isFullPage` mounts the items anew.
  if (isFullPage) return body;
  return (
    <ResizablePanel
      config={resizeConfig}
      shouldAnimate={animateDefaultWidthChange}
      overrideWidth={isOpen ? undefined : COLLAPSED_WIDTH}
      contentClassName={styles.frame}
    >
      {body}
    </ResizablePanel>
  );
}
