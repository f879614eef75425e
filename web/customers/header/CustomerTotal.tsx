/*
 * Shows how many customers a list has, or a placeholder while the list is being fetched.
 */
import { useState } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import styles from "./header.module.css";

/** Keeps its last total while `total` is missing, so that a reloading list doesn't flash 0. */
export function CustomerTotal({ total, isFetching = false }: { total?: number; isFetching?: boolean }) {
  const [shown, setShown] = useState(total ?? 0);
  // Setting state during the render makes React render again before it paints, and the comparison
  // ends the loop. After 12, an undefined total keeps 12, while a total of 0 replaces it.
  if (total !== undefined && total !== shown) setShown(total);
  if (isFetching) {
    return (
      <div role="status" aria-label="Loading customer total" className={styles.total}>
        <SkeletonText width={100} height={16} animated />
      </div>
    );
  }
  return (
    <Text as="span" className={styles.total}>
      {countOf(shown, "customer")}
    </Text>
  );
}
