/*
 * Lays out one row for each kind of badge, with the eight sizes from 3XS to 2XL side by side.
 */
import { Flex } from "../flex/Flex";
import { StatusBadge } from "./StatusBadge";

export function KindsAndSizes() {
  return (["offline", "accept", "not-accept"] as const).map((kind) => (
    <Flex key={kind} gap="12px" style={{ marginBottom: 8 }}>
      {(["3XS", "2XS", "XS", "SM", "MD", "LG", "XL", "2XL"] as const).map((size) => (
        <StatusBadge key={size} kind={kind} size={size} />
      ))}
    </Flex>
  ));
}
