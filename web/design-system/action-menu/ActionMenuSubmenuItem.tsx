/*
 * Wraps an item in a menu node of its own, which makes each submenu a complete menu with the item
 * as its trigger. The item reports its focus to the surrounding menu but has no click handler: a
 * click bubbles to the node's wrapper, which opens the submenu.
 */
import { type ReactNode, useState } from "react";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Pressable } from "../button/Pressable";
import { PressContent } from "../button/PressContent";
import { defaultPressMotion } from "../button/press-motion";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { useMinLoadingDuration } from "../motion/use-min-loading-duration";
import styles from "./ActionMenu.module.css";
import { getItemClassName } from "./ActionMenuItem";
import { ActionMenuNode } from "./ActionMenuNode";
import type { ActionMenuOption } from "./action-menu.types";
import { useActionMenu } from "./action-menu-context";

const pressMotion = defaultPressMotion();

interface ActionMenuSubmenuItemProps {
  option: ActionMenuOption;
  /** The submenu's entries. */
  children: ReactNode;
}

/** An item that opens a submenu. */
export function ActionMenuSubmenuItem({ option, children }: ActionMenuSubmenuItemProps) {
  // This is the context of the surrounding menu. The submenu provides a new one to its entries, so
  // the selection has to be handed on as a prop below.
  const { selectedOptions, reachableKey, onItemFocus } = useActionMenu();
  const { key, element, disabled = false, loading = false, options = [], submenu } = option;
  const [isHovered, setIsHovered] = useState(false);
  // Loading alone leaves the arrow in place; the pointer must also be over the item for the loader
  // to be asked for.
  const isLoaderShown = useMinLoadingDuration(loading && isHovered);

  const item = (
    <Pressable
      as="button"
      type="button"
      role="menuitem"
      aria-haspopup="menu"
      aria-busy={loading || undefined}
      aria-disabled={disabled || undefined}
      data-testid={key}
      tabIndex={key === reachableKey ? 0 : -1}
      className={getItemClassName(option)}
      onFocus={() => onItemFocus(key)}
      onMouseEnter={() => setIsHovered(true)}
      onMouseLeave={() => setIsHovered(false)}
    >
      <PressContent whilePress={pressMotion} className={styles["action-menu__content"]}>
        <div className={styles["action-menu__label"]}>{element}</div>
        {isLoaderShown ? (
          <Loader size="md" data-testid={`${key}-loading-icon`} />
        ) : (
          <Icon source={ChevronRight} size="small" className={styles["action-menu__submenu-icon"]} />
        )}
      </PressContent>
    </Pressable>
  );
  // Without a node around it, nothing opens on hover, click or key. The item can still take the
  // focus, since it is only marked with aria-disabled.
  if (disabled) return item;
  return (
    <ActionMenuNode
      isSubmenu
      loading={loading}
      options={options}
      submenu={submenu}
      selectedOptions={selectedOptions}
      triggerRenderer={item}
      triggerClassName={styles["action-menu-trigger--full-width"]}
      portal
    >
      {children}
    </ActionMenuNode>
  );
}
