/*
 * Measures its own element, splits the options at the count that fits, and renders the first part
 * as buttons and the rest in a menu. The count comes from a resize observer, so the split follows
 * the size of the bar. Props that aren't taken out here go on to the menu.
 */
import { Fragment, useRef } from "react";
import { classNames } from "../class-names";
import styles from "./ActionBar.module.css";
import { ActionBarItem } from "./ActionBarItem";
import { ActionBarMenu } from "./ActionBarMenu";
import type { ActionBarProps } from "./action-bar.types";
import { useVisibleItemsCount } from "./use-visible-items-count";

const ITEM_SIZES = { sm: 40, md: 44 };
const MENU_SIZE = 60;
/**
 * One shared array, so the default keeps its identity from render to render.
 */
const NONE: readonly string[] = [];

/** A row of icon buttons; those that don't fit move to an overflow menu. */
export function ActionBar({
  options,
  activeOptionKeys = NONE,
  mode = "menu",
  variant = "horizontal",
  size = "md",
  itemSize,
  initialCount,
  renderItem,
  id = "action-bar-area",
  className,
  style,
  "data-testid": testId,
  ...menu
}: ActionBarProps) {
  const elementRef = useRef<HTMLDivElement>(null);
  const vertical = variant === "vertical";
  // Runs in scroll mode too, because a hook can't be skipped; its result is then ignored. A given
  // `itemSize` is also the space reserved for the menu button.
  const count = useVisibleItemsCount({
    elementRef,
    singleElementSize: itemSize ?? ITEM_SIZES[size],
    extraSpacing: itemSize ?? MENU_SIZE,
    vertical,
    itemsCount: options.length,
    initialCount,
  });
  const isScrolling = mode === "scroll";
  const shown = isScrolling ? options : options.slice(0, count);
  const hidden = isScrolling ? [] : options.slice(count);
  return (
    <div
      ref={elementRef}
      id={id}
      style={style}
      data-testid={testId}
      className={classNames(styles["action-bar"], vertical && styles["action-bar--vertical"], className)}
    >
      <div className={classNames(styles["action-bar__items"], isScrolling && styles["action-bar__items--scroll"])}>
        {shown.map((option) => {
          const isActive = activeOptionKeys.includes(option.key);
          // The fragment carries the key, so `renderItem` needn't set one.
          if (renderItem) return <Fragment key={option.key}>{renderItem(option, { isActive, vertical })}</Fragment>;
          return <ActionBarItem key={option.key} {...{ option, isActive, vertical, size }} />;
        })}
      </div>
      {hidden.length > 0 && (
        <ActionBarMenu {...menu} {...{ hidden, vertical, size }} barId={id} activeKeys={activeOptionKeys} />
      )}
    </div>
  );
}
