/*
 * Shows the shimmer with its defaults, and with a slower, wider light around nested text.
 */
import { Text } from "../text/Text";
import { TextShimmer } from "./TextShimmer";

export function Working() {
  return <TextShimmer>Reading the last conversations…</TextShimmer>;
}

/**
 * The 17 characters inside Text are counted too, so the light is 17 × 4 = 68 pixels wide.
 */
export function SlowAndWide() {
  return (
    <TextShimmer as="span" duration={4} spread={4}>
      <Text size="lg">Writing a summary</Text>
    </TextShimmer>
  );
}
