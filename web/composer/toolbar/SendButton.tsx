import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { SplitButton } from "@/design-system/split-button/SplitButton";
import { SendArrow } from "@/icons/lib/SendArrow";
import styles from "./SendButton.module.css";

interface SendButtonProps {
  label?: string;
  disabled?: boolean;
  /** Shows the arrow at any width, for a long label that needs more room. */
  isNarrowViewport?: boolean;
  /** Other ways to send, in a menu beside the button. */
  options?: ActionMenuOption[];
  onClick: () => void;
}

/** Shows an arrow instead of its label when the toolbar is narrow. */
export function SendButton({ label = "Send", disabled, isNarrowViewport, options = [], onClick }: SendButtonProps) {
  const button = { kind: "primary", size: "sm", "aria-label": label, disabled, onClick: () => onClick() } as const;
  const content = isNarrowViewport ? (
    <Icon source={SendArrow} />
  ) : (
    <>
      <span className={styles.label}>{label}</span>
      <Icon source={SendArrow} className={styles.arrow} />
    </>
  );
  return options.length > 0 ? (
    <SplitButton {...button} options={options}>
      {content}
    </SplitButton>
  ) : (
    <Button {...button}>{content}</Button>
  );
}
