import { Icon } from "@/design-system/icon/Icon";
import styles from "./refinement.module.css";
import type { RefinementOption } from "./refinement-options";

/** Names the chosen refinement in front of the text that it waits for. */
export function InlineRefinementLabel({ option }: { option: RefinementOption }) {
  return (
    <span className={styles.label} data-testid="inline-refinement-label">
      <Icon source={option.icon} size="small" />
      {option.label}
    </span>
  );
}
