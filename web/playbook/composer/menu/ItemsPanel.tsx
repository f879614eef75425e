/*
 * Shows the items of the active application in a portal beside the card of applications. Its
 * position joins two measurements: left and width come from the card, top and height from the
 * card's active row. The highlight and the selection belong to the parent, which gets both back
 * through callbacks.
 */
import { autoUpdate, flip, offset, shift, size, useFloating } from "@floating-ui/react";
import { type Ref, type RefObject, useLayoutEffect } from "react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import type { CommandMenuGroup, CommandMenuItem } from "./command-items";
import styles from "./command-menu.module.css";
import { ItemRow } from "./ItemRow";

const MARGIN = 8;
/**
 * The largest part of the window's height that the panel may take.
 */
const MAX_HEIGHT_SHARE = 0.5;

interface ItemsPanelProps {
  ref: Ref<HTMLDivElement>;
  card: RefObject<HTMLElement | null>;
  group: CommandMenuGroup;
  /** It follows another application's items. */
  isChange: boolean;
  activeKey: string | undefined;
  onHover: (itemKey: string) => void;
  onSelect: (item: CommandMenuItem) => void;
}

/** The items of one application, beside its row. */
export function ItemsPanel({ ref, card, group, isChange, activeKey, onHover, onSelect }: ItemsPanelProps) {
  // Opens to the right with the tops aligned, and tries the other alignment before it goes to the
  // left side.
  const { refs, floatingStyles } = useFloating({
    placement: "right-start",
    strategy: "fixed",
    middleware: [
      offset(4),
      flip({ padding: MARGIN, fallbackPlacements: ["right-end", "left-start", "left-end"] }),
      shift({ padding: MARGIN }),
      size({
        padding: MARGIN,
        apply({ availableHeight, elements }) {
          // In a window 800 pixels high with 600 available, the panel gets 400. With 250 available
          // it gets 250.
          const height = Math.min(availableHeight, window.innerHeight * MAX_HEIGHT_SHARE);
          elements.floating.style.maxHeight = `${height}px`;
        },
      }),
    ],
    whileElementsMounted: autoUpdate,
  });

  useLayoutEffect(() => {
    // The context element lets autoUpdate follow scrolling and resizing around the card, which a
    // bare rectangle couldn't tell it about.
    refs.setPositionReference({
      contextElement: card.current ?? undefined,
      getBoundingClientRect() {
        // Looks the row up anew for each measurement, as the card's active row can change or
        // scroll. This relies on the data-active attribute that the card's rows carry.
        const row = card.current?.querySelector("[data-active=true]")?.getBoundingClientRect();
        const { left = 0, width = 0 } = card.current?.getBoundingClientRect() ?? {};
        // A card at left 100 with width 240 and a row at top 300 with height 32 give the rectangle
        // 100, 300, 240, 32. Without an active row, top and height fall back to 0.
        return new DOMRect(left, row?.top, width, row?.height);
      },
    });
  }, [refs, card]);

  return (
    <FloatingPortal>
      <div ref={refs.setFloating} className={styles.items} style={floatingStyles}>
        <div ref={ref} role="menu" aria-label={group.displayName} data-animated={isChange} className={styles.list}>
          {group.items.map((item) => (
            <ItemRow
              key={item.itemKey}
              item={item}
              isActive={item.itemKey === activeKey}
              onHover={() => onHover(item.itemKey)}
              onSelect={() => onSelect(item)}
            />
          ))}
        </div>
      </div>
    </FloatingPortal>
  );
}
