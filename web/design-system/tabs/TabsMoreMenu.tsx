/*
 * Offers the folded tabs as entries of a menu behind a "More" button. The parent decides which
 * tabs these are; only the open state lives here. The index of a tab in `items` serves as the key
 * of its entry, and choosing one calls the tab's own `onClick`, after which the caller is expected
 * to change the selection.
 */
import { useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./Tabs.module.css";
import type { TabItem, TabSize } from "./tabs.types";

interface TabsMoreMenuProps {
  items: readonly TabItem[];
  /**
   * Indices into `items`, in the order of the row.
   */
  hidden: readonly number[];
  size: TabSize;
  /**
   * The width of the widest tab, as the parent passes it, in pixels.
   */
  minWidth: number;
}

/** The tabs that don't fit. */
export function TabsMoreMenu({ items, hidden, size, minWidth }: TabsMoreMenuProps) {
  // Controls the menu and also turns the chevron.
  const [isOpen, setIsOpen] = useState(false);
  // Keeps each item with its index: for hidden tabs 1 and 3 the entries get the keys "1" and "3".
  // An index without an item is dropped.
  const folded = hidden.flatMap((at) => {
    const item = items[at];
    return item ? [{ at, item }] : [];
  });
  return (
    <div className={styles.tabs__more}>
      <ActionMenu
        placement="bottom-end"
        portal
        style={{ minWidth }}
        visible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        selectedOptions={folded.filter(({ item }) => item.selected).map(({ at }) => String(at))}
        options={folded.map(({ at, item }) => ({
          key: String(at),
          element: item.label,
          disabled: item.disabled && !item.href,
          // Called without arguments, so that whatever the menu passes doesn't reach the handler
          // as if it were a mouse event.
          onClick: () => item.onClick?.(),
        }))}
        triggerRenderer={
          <Button
            kind="plain"
            size={size}
            iconPosition="right"
            iconSlot={
              <Icon
                source={ChevronDown}
                color={DesignToken.ContentBasicSecondary}
                className={classNames(styles["tabs__more-icon"], isOpen && styles["tabs__more-icon--open"])}
              />
            }
          >
            More
          </Button>
        }
      />
    </div>
  );
}
