/*
 * Splits a list of tools by the available width: the first ones are drawn in the row, the rest
 * become entries of one menu. The measured count decides the split at each render, and the menu
 * state records whether the menu is open and whether it shows all folded tools or the submenu of
 * one. Shortcuts are registered for all tools, folded or not, so they work at any width.
 */
import { Fragment, useRef, useState } from "react";
import { useVisibleItemsCount } from "@/design-system/action-bar/use-visible-items-count";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./CollapsibleToolbarActions.module.css";
import type { ToolbarAction } from "./toolbar-action.types";
import { listMenuItems, toMenuOption, toSubmenuOptions } from "./toolbar-menu";

/** In pixels, gaps included. */
const TOOL_WIDTH = 36;
const MORE_BUTTON_WIDTH = 42;

interface CollapsibleToolbarActionsProps {
  actions: readonly ToolbarAction[];
  className?: string;
  disabled?: boolean;
}

/**
 * An action whose menuItem is an array stands for several entries and has no submenu of its own.
 * An undefined action gives undefined, too.
 */
const getSubmenu = (action: ToolbarAction | undefined) =>
  Array.isArray(action?.menuItem) ? undefined : action?.menuItem.submenuOptions;

/**
 * A component of its own because hooks can't be called in a loop whose length changes: each action
 * with a shortcut gets its own instance.
 */
function Shortcut({ name, handler, enabled }: { name: string; handler: () => void; enabled: boolean }) {
  useShortcut(name, handler, enabled);
  return null;
}

/** A composer's tool buttons. Those that don't fit fold, from the end, into a "More actions" menu. */
export function CollapsibleToolbarActions({ actions, className, disabled = false }: CollapsibleToolbarActionsProps) {
  const elementRef = useRef<HTMLDivElement>(null);
  const shownCount = useVisibleItemsCount({
    elementRef,
    singleElementSize: TOOL_WIDTH,
    extraSpacing: MORE_BUTTON_WIDTH,
    itemsCount: actions.length,
    initialCount: actions.length,
  });
  const folded = actions.slice(shownCount);
  const [menu, setMenu] = useState<{ submenuKey?: string } | null>(null);
  // Looked up among the folded tools only, so a submenu is lost once its tool is back in the row.
  const submenu = getSubmenu(folded.find(({ key }) => key === menu?.submenuKey));
  // Closes the menu during rendering, so React renders again before showing a menu with nothing in
  // it. Once the state is null the condition is false, which ends the repetition.
  if (menu && (disabled || folded.length === 0 || (menu.submenuKey && !submenu))) setMenu(null);

  function open(submenuKey?: string): void {
    setMenu({ submenuKey });
    // Tells each folded tool that the menu opens, even if only the submenu of one is shown.
    for (const action of folded) action.onOverflowOpen?.();
  }

  function renderShortcut(action: ToolbarAction) {
    const { key, shortcut } = action;
    if (!shortcut) return null;
    // While the tool is in the row, its own button opens the submenu.
    const [handler, enabled] = getSubmenu(action)
      ? [() => open(key), folded.includes(action)]
      : [shortcut.handler, shortcut.enabled ?? true];
    // A shortcut without a handler is registered only if its tool has a submenu. Disabling the
    // toolbar turns off all of them.
    return handler && <Shortcut key={key} name={shortcut.name} handler={handler} enabled={enabled && !disabled} />;
  }

  return (
    <div ref={elementRef} className={classNames(styles.actions, className)}>
      {actions.map(renderShortcut)}
      {actions.slice(0, shownCount).map(({ key, inline }) => (
        <Fragment key={key}>{inline}</Fragment>
      ))}
      {folded.length > 0 && shownCount > 0 && <hr className={styles.separator} aria-orientation="vertical" />}
      {folded.length > 0 && (
        <ActionMenu
          aria-label="More actions"
          placement="top-end"
          portal
          visible={menu !== null}
          onOpen={() => open()}
          onClose={() => setMenu(null)}
          options={submenu ? toSubmenuOptions(submenu) : listMenuItems(folded).map(toMenuOption)}
          triggerRenderer={
            <Button
              kind="plain"
              size="sm"
              aria-label="More actions"
              data-testid="message-box-more-actions-button"
              disabled={disabled}
              icon={ChevronDown}
              iconProps={{ className: classNames(styles.chevron, menu !== null && styles["chevron--open"]) }}
            />
          }
        />
      )}
    </div>
  );
}
