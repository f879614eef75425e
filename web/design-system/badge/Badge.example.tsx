/*
 * Shows the badge's kinds, sizes and variants.
 */
import { Flex } from "../flex/Flex";
import { Badge } from "./Badge";

const KINDS = ["primary", "secondary", "tertiary"] as const;

/**
 * One row per size: counts of 4, then of 128, which shows as "99+", then alerts, each in all three
 * kinds.
 */
export function Kinds() {
  return (["md", "sm"] as const).map((size) => (
    <Flex key={size} gap="12px" style={{ flexWrap: "wrap", marginBottom: 12 }}>
      {KINDS.map((kind) => (
        <Badge key={kind} kind={kind} size={size} count={4} />
      ))}
      {KINDS.map((kind) => (
        <Badge key={kind} kind={kind} size={size} count={128} />
      ))}
      {KINDS.map((kind) => (
        <Badge key={kind} kind={kind} size={size} variant="alert" />
      ))}
    </Flex>
  ));
}
