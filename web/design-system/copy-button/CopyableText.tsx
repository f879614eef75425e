import { InlineActions } from "../inline-actions/InlineActions";
import { Text } from "../text/Text";
import styles from "./CopyButton.module.css";
import { InlineCopyButton } from "./InlineCopyButton";

/** A line of text with a copy button on hover. */
export function CopyableText({ name }: { name: string }) {
  return (
    <InlineActions actions={<InlineCopyButton textToCopy={name} tooltipPlacement="top" />}>
      <Text as="div" size="sm" className={styles["copyable-text"]}>
        {name}
      </Text>
    </InlineActions>
  );
}
