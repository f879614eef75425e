import { CopyButton } from "../copy-button/CopyButton";
import { Flex } from "../flex/Flex";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";

/** A table cell with a URL and a button that copies it. */
export function EndpointCell({ endpoint }: { endpoint: string }) {
  return (
    <Flex alignItems="center" gap="var(--spacing-1)">
      <OverflowTooltipText text={endpoint} />
      <CopyButton value={endpoint} />
    </Flex>
  );
}
