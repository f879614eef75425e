/*
 * Renders the dialog's close button, which calls `onClick` without the click event and doesn't
 * submit a surrounding form.
 */
import { Close } from "@/icons/lib/Close";
import { Icon } from "../icon/Icon";
import styles from "./Modal.module.css";

export function ModalCloseButton({ onClick }: { onClick?: () => void }) {
  return (
    <button type="button" aria-label="Close" className={styles["modal-base__close"]} onClick={() => onClick?.()}>
      <Icon source={Close} />
    </button>
  );
}
