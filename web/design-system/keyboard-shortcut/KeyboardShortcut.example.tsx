/*
 * Renders a shortcut in each of the three looks, one of them with three keys, in a row that wraps.
 */
import { Flex } from "../flex/Flex";
import { KeyboardShortcut } from "./KeyboardShortcut";

export function Kinds() {
  return (
    <Flex gap={20} style={{ flexWrap: "wrap" }}>
      <KeyboardShortcut shortcut={["Control", "K"]} />
      <KeyboardShortcut shortcut={["Control", "Shift", "K"]} kind="light" />
      <KeyboardShortcut shortcut={["Command", "/"]} kind="subtle" />
    </Flex>
  );
}
