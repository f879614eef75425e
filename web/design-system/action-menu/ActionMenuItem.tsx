/*
 * Renders one option as a link or a button that looks and behaves the same in the menu. The item
 * reads the selection and the reachable key from the menu's context and reports focus and clicks
 * back to it, so the menu decides what Tab reaches and whether a click closes it. A tooltip is
 * wrapped around the item only when the option has content for one.
 */
import { type ElementType, type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef, useState } from "react";
import { Check } from "@/icons/lib/Check";
import { Pressable } from "../button/Pressable";
import { PressContent } from "../button/PressContent";
import { defaultPressMotion } from "../button/press-motion";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { useDecoratedHref } from "../link/link-decoration";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./ActionMenu.module.css";
import type { ActionMenuOption } from "./action-menu.types";
import { useActionMenu } from "./action-menu-context";

const pressMotion = defaultPressMotion();
const CONTROLS = "input, button, [role=switch]";

export function getItemClassName({ disabled, kind }: ActionMenuOption, isSelected = false): string {
  return classNames(
    styles["action-menu__item"],
    kind === "warning" && styles["action-menu__item--warning"],
    isSelected && styles["action-menu__item--selected"],
    disabled && styles["action-menu__item--disabled"],
  );
}

/**
 * Browsers follow a focused link on Enter, but on Space they scroll the page. The click makes
 * links answer to Space as the buttons beside them do.
 */
function activateLink(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== " ") return;
  event.preventDefault();
  event.currentTarget.click();
}

export function ActionMenuItem({ option }: { option: ActionMenuOption }) {
  const { selectedOptions, reachableKey, onItemFocus, onItemClick } = useActionMenu();
  const { key, element, disabled = false, tooltipContent, href } = option;
  // With selectedOptions ["a"], item "a" is a checked menuitemcheckbox and "b" an unchecked one;
  // without the array both are plain menuitems.
  const isCheckable = selectedOptions !== undefined && !option.isCommand;
  const isSelected = selectedOptions?.includes(key) ?? false;
  const decoratedHref = useDecoratedHref(href);
  const contentRef = useRef<HTMLDivElement>(null);
  // The element can be any content, so a control inside it is looked for in the DOM after
  // rendering. Where there is one, the item as a whole doesn't animate when pressed.
  const [holdsControl, setHoldsControl] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new content may contain a different control.
  useLayoutEffect(() => setHoldsControl(Boolean(contentRef.current?.querySelector(CONTROLS))), [element]);

  // An aria-disabled element still receives clicks, unlike one with the disabled attribute.
  // Stopping the event here also keeps it from the handlers of the elements around the item.
  const onClick = (event: MouseEvent<HTMLElement>) => {
    if (!disabled) return onItemClick(option, event);
    event.preventDefault();
    event.stopPropagation();
  };
  const item = (
    <Pressable<ElementType>
      as={href ? "a" : "button"}
      {...(href ? { href: disabled ? undefined : decoratedHref, onKeyDown: activateLink } : { type: "button" })}
      role={isCheckable ? "menuitemcheckbox" : "menuitem"}
      aria-checked={isCheckable ? isSelected : undefined}
      aria-disabled={disabled || undefined}
      data-testid={key}
      tabIndex={key === reachableKey ? 0 : -1}
      className={getItemClassName(option, isSelected)}
      onFocus={() => onItemFocus(key)}
      onClick={onClick}
    >
      <PressContent
        whilePress={holdsControl ? undefined : pressMotion}
        ref={contentRef}
        className={styles["action-menu__content"]}
      >
        <div className={styles["action-menu__label"]}>{element}</div>
        {isSelected && (
          <Icon
            source={Check}
            size="small"
            className={styles["action-menu__check"]}
            data-testid={`${key}-selected-icon`}
          />
        )}
      </PressContent>
    </Pressable>
  );
  // The option's tooltipProps come after the defaults and can replace the placement and the delay,
  // but not the trigger or the click handling that follow them.
  if (!tooltipContent) return item;
  return (
    <Tooltip
      kind="invert"
      placement="left"
      floatingStrategy="fixed"
      portal
      hoverOnDelay={800}
      hoverOffDelay={0}
      {...option.tooltipProps}
      useClickHookProps={{ ignoreMouse: true }}
      triggerRenderer={item}
    >
      {tooltipContent}
    </Tooltip>
  );
}
