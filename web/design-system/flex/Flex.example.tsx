/*
 * Three samples of `Flex`: a row with gaps, a row spread over the full width, and a column.
 */
import { Text } from "../text/Text";
import { Flex } from "./Flex";

export function RowWithGap() {
  return (
    <Flex gap="var(--spacing-4)">
      <Text>Open</Text>
      <Text>Pending</Text>
      <Text>Solved</Text>
    </Flex>
  );
}

export function SpreadOut() {
  return (
    <Flex justifyContent="space-between" fullWidth>
      <Text bold>Order 1042</Text>
      <Text>€48.00</Text>
    </Flex>
  );
}

/**
 * Overrides the default centring, so that both lines start at the left edge.
 */
export function Column() {
  return (
    <Flex direction="column" alignItems="flex-start" rowGap="var(--spacing-1)">
      <Text bold>Ada Winter</Text>
      <Text size="sm">ada@winter.example</Text>
    </Flex>
  );
}
