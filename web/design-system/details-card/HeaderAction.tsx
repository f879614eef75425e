import { type ReactElement, type ReactNode, useState } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";

export interface DetailsCardHeaderAction {
  icon: IconComponent;
  options: ActionMenuOption[];
  actionMenuLabel: string;
  /** Puts a tooltip around the trigger. */
  renderTooltip?: (trigger: ReactElement) => ReactNode;
  onOpen?: () => void;
}

export function HeaderAction({ icon, options, actionMenuLabel, renderTooltip, onOpen }: DetailsCardHeaderAction) {
  const [isOpen, setIsOpen] = useState(false);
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
