import { Button } from "@/design-system/button/Button";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { DelayToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./ToolbarIconButton.module.css";
import { useToolbarDisabled } from "./toolbar-context";

interface ToolbarIconButtonProps {
  icon: IconComponent;
  ariaLabel: string;
  onClick: () => void;
  disabled?: boolean;
  isLoading?: boolean;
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
  disabled,
  isLoading,
  tooltipText,
  shortcut = [],
  buttonId,
  testSelector,
}: ToolbarIconButtonProps) {
  const toolbar = useToolbarDisabled();
  return (
    <Button
      kind="plain"
      size="sm"
      id={buttonId}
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
      tooltipProps={{ placement: "top", hoverOnDelay: DelayToken.Slow }}
      onClick={onClick}
    />
  );
}
