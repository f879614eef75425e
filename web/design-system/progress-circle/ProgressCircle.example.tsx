/*
 * Shows the progress ring in its sizes at 70 percent and in its statuses, side by side.
 */
import { Flex } from "../flex/Flex";
import { ProgressCircle } from "./ProgressCircle";

export function Sizes() {
  return (
    <Flex gap="16px">
      {(["small", "medium", "large"] as const).map((size) => (
        <ProgressCircle key={size} size={size} progressValue={70} aria-label="Training" />
      ))}
    </Flex>
  );
}

export function Statuses() {
  // The error ring needs no progressValue, since that status shows 0.
  return (
    <Flex gap="16px">
      <ProgressCircle progressValue={25} aria-label="Import" />
      <ProgressCircle status="success" progressValue={100} aria-label="Import" />
      <ProgressCircle status="error" aria-label="Import" />
    </Flex>
  );
}
