/*
 * Shows the length of a prompt next to its limit, but nothing at all until the length reaches a
 * set share of that limit.
 */
import { Text } from "@/design-system/text/Text";
import { PROMPT_WARNING_SHARE } from "@/foundation/paths/skill-builder-entry";
import styles from "./composer.module.css";

const format = (count: number) => count.toLocaleString("en-US");

export const isCounterShown = (length: number, maxLength: number): boolean =>
  length >= maxLength * PROMPT_WARNING_SHARE;

/** Says how much of the limit a prompt takes, once it comes close. */
export function ComposerCounter({ length, maxLength }: { length: number; maxLength: number }) {
  if (!isCounterShown(length, maxLength)) return null;
  // A prompt of exactly the maximum length is not over, which matches the composer still
  // submitting it.
  const isOver = length > maxLength;
  return (
    <Text size="xs" className={isOver ? styles["composer-counter--over-limit"] : styles["composer-counter"]}>
      {format(length)} / {format(maxLength)}
    </Text>
  );
}
