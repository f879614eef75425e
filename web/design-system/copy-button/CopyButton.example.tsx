/*
 * Shows the copy buttons side by side, with an icon alone, with a label and with a tooltip, and
 * then the one that belongs to a text.
 */
import { Flex } from "../flex/Flex";
import { CopyableText } from "./CopyableText";
import { CopyButton } from "./CopyButton";
import { InlineCopyButton } from "./InlineCopyButton";

export function Buttons() {
  return (
    <Flex gap="16px">
      <CopyButton value="ORD-1042" />
      <CopyButton value="ORD-1042" kind="secondary" label="Copy the order number" />
      <InlineCopyButton textToCopy="ORD-1042" />
    </Flex>
  );
}

export function InText() {
  return <CopyableText name="ada@winter.example" />;
}
