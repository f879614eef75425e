import { CopyButton } from "../copy-button/CopyButton";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import styles from "./EndpointCell.module.css";

/** A table cell with a URL and a button that copies it. */
export function EndpointCell({ endpoint }: { endpoint: string }) {
  return (
    <div className={styles["endpoint-cell"]}>
      <OverflowTooltipText text={endpoint} />
      <CopyButton value={endpoint} />
    </div>
  );
}
