/*
 * Shows a button that requests attention for the open question through the shared store.
 */
import { Button } from "@/design-system/button/Button";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { requestChoicesAttention } from "./choices-attention";
import styles from "./questions.module.css";

/** Leads back to a question that a message would leave unanswered. */
export function UnansweredChoicesHint({ visible = true }: { visible?: boolean }) {
  // The hint stays in the DOM when invisible, so its button has to leave the tab order.
  return (
    <div className={styles.hint} data-visible={visible}>
      <Button size="xs" kind="float" icon={ArrowUpward} tabIndex={visible ? 0 : -1} onClick={requestChoicesAttention}>
        One question still remains unanswered
      </Button>
    </div>
  );
}
