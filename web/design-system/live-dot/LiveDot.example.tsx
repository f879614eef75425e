/*
 * Shows the dot in front of a count it marks.
 */
import { Flex } from "../flex/Flex";
import { LiveDot } from "./LiveDot";

export function BesideACount() {
  return (
    <Flex gap="var(--spacing-2)">
      <LiveDot />
      12 customers now
    </Flex>
  );
}
