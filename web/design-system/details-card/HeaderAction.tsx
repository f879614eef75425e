/*
 * Renders the action in a card's header: a plain button, or a button that opens a menu, depending
 * on which props it gets. The menu's open state lives here and drives both the menu and the
 * trigger's `aria-expanded`.
 */
import { type ReactElement, type ReactNode, useState } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";

interface MenuAction {
  icon: IconComponent;
  options: ActionMenuOption[];
  actionMenuLabel: string;
  /** Puts a tooltip around the trigger. */
  renderTooltip?: (trigger: ReactElement) => ReactNode;
  onOpen?: () => void;
}

interface ButtonAction {
  icon: IconComponent;
  label: string;
  onClick: () => void;
}

export type DetailsCardHeaderAction = MenuAction | ButtonAction;

export function HeaderAction(action: DetailsCardHeaderAction) {
  // The presence of the key decides, so an empty `options` array still gives a menu.
  if ("options" in action) return <HeaderMenu {...action} />;
  return <Button kind="plain" size="sm" icon={action.icon} aria-label={action.label} onClick={action.onClick} />;
}

/**
 * A component of its own, so that `useState` isn't called behind a condition.
 */
function HeaderMenu({ icon, options, actionMenuLabel, renderTooltip, onOpen }: MenuAction) {
  const [isOpen, setIsOpen] = useState(false);
  // Has no click handler: `ActionMenu` reports through `onOpen` and `onClose`, and the state
  // follows.
  const trigger = <Button kind="plain" size="sm" icon={icon} aria-label={actionMenuLabel} aria-expanded={isOpen} />;

  function open() {
    setIsOpen(true);
    onOpen?.();
  }

  return (
    <ActionMenu
      aria-label={actionMenuLabel}
      placement="bottom-end"
      portal
      options={options}
      visible={isOpen}
      onOpen={open}
      onClose={() => setIsOpen(false)}
      triggerRenderer={renderTooltip ? renderTooltip(trigger) : trigger}
    />
  );
}
