/*
 * Shows a subtitle that may be cut off, and repeats its full text in a tooltip only while it is.
 */
import { useRef, useState } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./OverflowTooltipText.module.css";
import { Tooltip } from "./Tooltip";
import { useIsOverflowing } from "./use-is-overflowing";

interface TruncatedSubtitleProps {
  text: string;
  className?: string;
}

export function TruncatedSubtitle({ text, className }: TruncatedSubtitleProps) {
  const ref = useRef<HTMLDivElement>(null);
  const isTruncated = useIsOverflowing(ref, text);
  // Records the wish to open even if the text fits. Hovering over a short text sets this to true,
  // but isVisible stays false because isTruncated is false.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Tooltip
      kind="invert"
      placement="bottom-end"
      triggerClassName={styles["subtitle-trigger"]}
      isVisible={isTruncated && isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={
        <Text
          as="div"
          size="sm"
          ref={ref}
          className={classNames(styles.subtitle, className)}
          customColor="var(--content-basic-secondary)"
        >
          {text}
        </Text>
      }
    >
      {text}
    </Tooltip>
  );
}
