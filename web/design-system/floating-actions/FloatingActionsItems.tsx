/*
 * Renders a bar's actions as icon buttons and folds those beyond the limit into a menu behind one
 * more button. The caller owns the menu's open state: changes go out through onOverflowOpenChange
 * and come back as isOverflowOpen. Buttons and menu options run a pick in the same order, first
 * the action's own handler and then onActionPick.
 */
import type { Ref } from "react";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { CloseReason } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";
import type { ButtonSize } from "../button/button.types";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { ListItem } from "../list-item/ListItem";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./FloatingActions.module.css";
import type { FloatingAction } from "./floating-actions.types";

interface FloatingActionsItemsProps {
  actions: FloatingAction[];
  isOverflowOpen: boolean;
  /**
   * The bar registers this element, so that a press or pointer move into the menu counts as inside
   * the bar.
   */
  menuListRef?: Ref<HTMLDivElement>;
  onActionPick?: () => void;
  /**
   * Only a close passes a reason and an event; opening passes true alone.
   */
  onOverflowOpenChange: (isOpen: boolean, reason?: CloseReason, event?: Event) => void;
  overflowLabel?: string;
  portalRoot?: HTMLElement | null;
  size?: ButtonSize;
  /**
   * Spread after the defaults, so a hoverOffDelay given here replaces the 0.
   */
  tooltipProps?: Omit<TooltipProps, "children" | "triggerRenderer">;
}

/** More than these would hide the item that they belong to. */
const MOST = 4;

/**
 * A button shows only an icon, so the label becomes its aria-label, and its tooltip too if there
 * is no tooltipContent. A menu option shows the label as text and gets no such fallback.
 */
export function FloatingActionsItems({
  actions,
  isOverflowOpen,
  menuListRef,
  onActionPick,
  onOverflowOpenChange,
  overflowLabel = "More actions",
  portalRoot,
  size = "sm",
  tooltipProps,
}: FloatingActionsItemsProps) {
  // The menu button takes one of the four places: 4 actions give 4 buttons and no menu, while 5
  // give 3 buttons and a menu of 2.
  const shownCount = actions.length > MOST ? MOST - 1 : actions.length;
  const folded = actions.slice(shownCount);
  return (
    <>
      {actions.slice(0, shownCount).map(({ key, label, icon, onClick, disabled, tooltipContent, kind }) => (
        <Button
          key={key}
          kind="plain"
          size={size}
          icon={icon}
          disabled={disabled}
          aria-label={label}
          className={classNames(
            styles["floating-actions__action"],
            kind === "warning" && styles["floating-actions__action--warning"],
          )}
          tooltipContent={tooltipContent ?? label}
          tooltipProps={{ portal: true, hoverOffDelay: 0, ...tooltipProps }}
          onClick={() => {
            onClick();
            onActionPick?.();
          }}
        />
      ))}
      {folded.length > 0 && (
        <ActionMenu
          portal
          portalProps={{ root: portalRoot }}
          placement="bottom-end"
          visible={isOverflowOpen}
          onOpen={() => onOverflowOpenChange(true)}
          onClose={(reason, event) => onOverflowOpenChange(false, reason, event)}
          listRef={menuListRef}
          triggerRenderer={<Button kind="plain" size={size} icon={MoreHoriz} aria-label={overflowLabel} />}
          options={folded.map(({ key, label, icon, onClick, disabled, tooltipContent, kind }) => ({
            key,
            kind,
            disabled,
            tooltipContent,
            element: <ListItem leftNode={<Icon source={icon} size="small" />}>{label}</ListItem>,
            onClick() {
              onClick();
              onActionPick?.();
            },
          }))}
        />
      )}
    </>
  );
}
