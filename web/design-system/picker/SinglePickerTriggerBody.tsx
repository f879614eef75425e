/*
 * Shows the first selected option from the selection context, as its own body if it has one, or
 * else as picture and name. Nothing renders without a choice.
 */
import styles from "./PickerSelectionDisplay.module.css";
import { PickerTriggerItem } from "./PickerTriggerItem";
import type { PickerSize } from "./picker.types";
import { usePickerSelectionContext } from "./picker-selection-context";

/** The one chosen option. While somebody searches, its name is the search field's placeholder. */
export function SinglePickerTriggerBody({ size, isSearching }: { size: PickerSize; isSearching: boolean }) {
  const [option] = usePickerSelectionContext().selected;
  if (!option) return null;
  const ownBody = option.customElement?.selectedItemBody;
  // An own body can't be split into picture and name, so it gives way entirely during a search.
  if (isSearching) return ownBody ? null : <PickerTriggerItem option={option} size={size} hideName />;
  return (
    <span className={styles["single-picker__content"]}>
      {ownBody ?? <PickerTriggerItem option={option} size={size} />}
    </span>
  );
}
