import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { SendArrow } from "@/icons/lib/SendArrow";
import styles from "./SendButton.module.css";

interface SendLabelProps {
  label: string;
  /** Shows the arrow at any width, for a long label that needs more room. */
  isNarrowViewport?: boolean;
}

/** Gives way to an arrow when the toolbar is narrow. */
export function SendLabel({ label, isNarrowViewport = false }: SendLabelProps) {
  if (isNarrowViewport) return <Icon source={SendArrow} />;
  return (
    <>
      <span className={styles.label}>{label}</span>
      <Icon source={SendArrow} className={styles.arrow} />
    </>
  );
}

interface SendButtonProps {
  isNarrowViewport?: boolean;
  disabled?: boolean;
  loading?: boolean;
  onClick: () => void;
}

export function SendButton({ isNarrowViewport, onClick, ...state }: SendButtonProps) {
  return (
    <Button kind="primary" size="sm" aria-label="Send" {...state} onClick={() => onClick()}>
      <SendLabel label="Send" isNarrowViewport={isNarrowViewport} />
    </Button>
  );
}
