import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { SendArrow } from "@/icons/lib/SendArrow";
import styles from "./SendButton.module.css";

interface SendButtonProps {
  label?: string;
  disabled?: boolean;
  onClick: () => void;
}

/** Shows an arrow instead of its label when the toolbar is narrow. */
export function SendButton({ label = "Send", disabled, onClick }: SendButtonProps) {
  return (
    <Button kind="primary" size="sm" aria-label={label} disabled={disabled} onClick={onClick}>
      <span className={styles.label}>{label}</span>
      <Icon source={SendArrow} className={styles.arrow} />
    </Button>
  );
}
