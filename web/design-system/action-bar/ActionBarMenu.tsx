/*
 * Shows the options that the bar has no room for in an action menu. It turns each into a menu
 * entry, keeps the open state itself and passes that to the trigger as well as to the menu. The
 * default trigger stands in for a hidden active option by taking on its icon and label.
 */
import { type MouseEvent, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Badge } from "../badge/Badge";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { ListItem } from "../list-item/ListItem";
import styles from "./ActionBar.module.css";
import type { ActionBarOption, ActionBarProps } from "./action-bar.types";

interface ActionBarMenuProps
  extends Pick<
    ActionBarProps,
    "renderMenuTrigger" | "menuFooter" | "menuPlacement" | "floatingStrategy" | "portal" | "portalProps"
  > {
  barId: string;
  hidden: ActionBarOption[];
  activeKeys: readonly string[];
  vertical: boolean;
  size: "sm" | "md";
}

/** The browser opens such a link itself, in a new tab or window. */
const isForBrowser = ({ button, metaKey, ctrlKey, shiftKey, altKey }: MouseEvent) =>
  button !== 0 || metaKey || ctrlKey || shiftKey || altKey;

/**
 * Puts icon, label and badge into one list item, since a menu entry has a single `element`.
 */
function toMenuOption({
  key,
  label,
  element,
  onClick,
  href,
  withDivider,
  tooltipContent,
  badge,
}: ActionBarOption): ActionMenuOption {
  return {
    key,
    href,
    withDivider,
    tooltipContent,
    element: (
      <ListItem
        leftNode={element}
        rightNode={badge ? <Badge size="sm" variant="alert" data-testid={`${key}-badge`} /> : undefined}
      >
        {label}
      </ListItem>
    ),
    onClick(event) {
      // Ctrl+click on an entry with `href` ends here and is left to the browser. Without `href`
      // the modifier keys don't matter and `onClick` runs.
      if (href && isForBrowser(event)) return;
      // Stops a plain click from following `href`, as `onClick` acts in its place.
      event.preventDefault();
      onClick?.();
    },
  };
}

export function ActionBarMenu({
  barId,
  hidden,
  activeKeys,
  vertical,
  size,
  renderMenuTrigger,
  menuFooter,
  menuPlacement,
  ...floating
}: ActionBarMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Options with `hideInMenu` drop out here, so they are neither in the row nor in the menu.
  const entries = hidden.filter((option) => !option.hideInMenu);
  const isActive = ({ key }: ActionBarOption) => activeKeys.includes(key);
  // If several hidden options are active, the first in the bar's order gives the trigger its icon
  // and label.
  const active = hidden.find(isActive);

  // A custom trigger gets only the state it may want to show; `ActionMenu` receives it as
  // `triggerRenderer`, just like the default button.
  const trigger = renderMenuTrigger ? (
    renderMenuTrigger({
      isOpen,
      hasHiddenBadge: entries.some((option) => option.badge),
      hasHiddenActive: entries.some(isActive),
    })
  ) : (
    <Button
      kind="plain"
      size={size}
      id={`${barId}-menu-button`}
      aria-label={active ? active.label : "More actions"}
      className={classNames(
        styles["action-bar__menu-wrapper__button"],
        active && styles["action-bar__menu-wrapper__button--active"],
      )}
      iconPosition="right"
      iconSlot={
        <Icon
          source={ChevronDown}
          className={classNames(
            styles["action-bar__menu-wrapper__button__icon"],
            isOpen && styles["action-bar__menu-wrapper__button__icon--open"],
          )}
        />
      }
    >
      {active && <span className={styles["action-bar__menu-wrapper__button__with-item"]}>{active.element}</span>}
    </Button>
  );
  return (
    <div className={styles["action-bar__menu-wrapper"]}>
      <ActionMenu
        {...floating}
        options={entries.map(toMenuOption)}
        selectedOptions={activeKeys}
        footer={menuFooter}
        placement={menuPlacement ?? (vertical ? "left-start" : "bottom-end")}
        visible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        triggerRenderer={trigger}
      />
    </div>
  );
}
