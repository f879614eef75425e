/*
 * Renders the three-dot button of a ticket menu, either as the trigger of an action menu or, when
 * a reason blocks it, as a disabled button that explains why.
 */
import type { ReactNode } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption, ActionMenuProps, OptionsSource } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import type { ButtonSize } from "@/design-system/button/button.types";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";

/**
 * Kept outside the component so that each render passes the same object.
 */
const FLIP_OPTIONS: ActionMenuProps["flipOptions"] = { fallbackPlacements: ["bottom-start", "left-start", "top-end"] };

export interface TicketMenuButtonProps {
  /**
   * Either a ready list or a source that supplies the options through a render function.
   */
  options: ActionMenuOption[] | OptionsSource;
  /** Disables the button, and shows as its tooltip. */
  blockedReason?: ReactNode;
  buttonSize?: ButtonSize;
  ariaLabel?: string;
  /** Controls the menu. */
  isOpen?: boolean;
  /**
   * Gets true when the menu opens and false when it closes.
   */
  onOpenChange?: (isOpen: boolean) => void;
}

export function TicketMenuButton({
  options,
  blockedReason,
  buttonSize = "sm",
  ariaLabel = "More actions",
  isOpen,
  onOpenChange,
}: TicketMenuButtonProps) {
  // Shared by both states, so that blocking the button changes neither its icon nor its size.
  const button = { kind: "plain", size: buttonSize, icon: MoreHoriz, "aria-label": ariaLabel } as const;
  // False, null and an empty text all count as not blocked. While blocked, no menu is mounted, so
  // `isOpen` has no effect.
  if (blockedReason) {
    return <Button {...button} disabled tooltipContent={blockedReason} tooltipProps={{ portal: true }} />;
  }
  return (
    <ActionMenu
      aria-label={ariaLabel}
      options={options}
      placement="bottom-end"
      floatingStrategy="fixed"
      portal
      flipOptions={FLIP_OPTIONS}
      visible={isOpen}
      onOpen={() => onOpenChange?.(true)}
      onClose={() => onOpenChange?.(false)}
      triggerRenderer={<Button {...button} />}
    />
  );
}
