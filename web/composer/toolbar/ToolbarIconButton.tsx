/*
 * Wraps the design system's button with the look and tooltip timing of a toolbar. The button is
 * disabled by its own prop or by the surrounding `ToolbarContext`, whichever says so first, so a
 * caller can't enable a single button in a toolbar that is switched off.
 */
import type { MouseEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { DelayToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./ToolbarIconButton.module.css";
import { useToolbarDisabled } from "./toolbar-context";

/**
 * Exported so that other toolbar controls can open their tooltips in the same way. `as const`
 * keeps the placement as the literal "top" rather than any string.
 */
export const TOOLBAR_TOOLTIP = {
  placement: "top",
  hoverOnDelay: DelayToken.Slow,
  hoverOffDelay: 0,
} as const;

interface ToolbarIconButtonProps {
  icon: IconComponent;
  ariaLabel: string;
  /** Absent on a menu's trigger. */
  onClick?: (event: MouseEvent) => void;
  className?: string;
  disabled?: boolean;
  isLoading?: boolean;
  /**
   * Without it there is no tooltip, and so `shortcut`, which is only displayed there and not
   * registered here, isn't shown either.
   */
  tooltipText?: string;
  /** The button's keyboard shortcut. */
  shortcut?: string[];
  buttonId?: string;
  testSelector?: string;
}

/** An icon button in a composer's toolbar. */
export function ToolbarIconButton({
  icon,
  ariaLabel,
  onClick,
  className,
  disabled,
  isLoading,
  tooltipText,
  shortcut = [],
  buttonId,
  testSelector,
}: ToolbarIconButtonProps) {
  // Outside a toolbar the context's default applies, which is not disabled.
  const toolbar = useToolbarDisabled();
  return (
    <Button
      kind="plain"
      size="sm"
      id={buttonId}
      className={className}
      data-testid={testSelector}
      icon={icon}
      aria-label={ariaLabel}
      disabled={disabled || toolbar.disabled}
      loading={isLoading}
      tooltipContent={
        tooltipText && (
          <span className={styles.tooltip}>
            {tooltipText}
            {shortcut.length > 0 && <KeyboardShortcut shortcut={shortcut} />}
          </span>
        )
      }
      tooltipProps={TOOLBAR_TOOLTIP}
      onClick={onClick}
    />
  );
}
