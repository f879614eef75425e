/*
 * Shows the pill in every kind and size, with a border, and with its icons and tooltips.
 */
import { Check } from "@/icons/lib/Check";
import { Flex } from "../flex/Flex";
import { Pill } from "./Pill";

/**
 * `as const` keeps the literal types; as plain strings, the entries wouldn't fit `kind`.
 */
const KINDS = ["default", "success", "error", "warning", "info", "on-hold"] as const;

export function Kinds() {
  return (["sm", "md", "lg"] as const).map((size) => (
    <Flex key={size} gap="12px" style={{ flexWrap: "wrap", marginBottom: 12 }}>
      {KINDS.map((kind) => (
        <Pill key={kind} kind={kind} size={size} value={kind} />
      ))}
    </Flex>
  ));
}

export function WithBorder() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      {KINDS.map((kind) => (
        <Pill key={kind} kind={kind} value={kind} hasBorder />
      ))}
    </Flex>
  );
}

/**
 * The second pill gets the info icon, having only a tooltip. In the third, the check mark replaces
 * it and the tooltip stays.
 */
export function WithIcons() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      <Pill kind="success" value="Solved" icon={Check} />
      <Pill kind="warning" value="Expires soon" infoTooltip="In three days" />
      <Pill kind="success" value="Verified" icon={Check} infoTooltip="By the domain's owner" />
    </Flex>
  );
}
