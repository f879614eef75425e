/*
 * Cycles through a few status texts beside the builder's avatar. The row is hidden from screen
 * readers, and each text gets its own key, so the shimmer is mounted afresh with every change.
 */
import { useState } from "react";
import { TextShimmer } from "@/design-system/text-shimmer/TextShimmer";
import { useInterval } from "@/foundation/react/use-interval";
import { AssistantMessage } from "./AssistantText";
import styles from "./messages.module.css";

const STATUSES = ["Thinking", "Choosing the steps", "Checking the details", "Putting it together"] as const;
const INTERVAL = 2500;

/** What the builder is doing while nothing has arrived yet. */
export function AiStatus() {
  const [index, setIndex] = useState(0);
  // After the last text the count wraps: (3 + 1) % 4 is 0.
  useInterval(() => setIndex((index + 1) % STATUSES.length), INTERVAL);
  return (
    <div aria-hidden>
      <AssistantMessage>
        <TextShimmer key={index} className={styles.status}>
          {STATUSES[index]}
        </TextShimmer>
      </AssistantMessage>
    </div>
  );
}
