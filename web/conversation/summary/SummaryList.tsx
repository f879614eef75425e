import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import styles from "./SummaryList.module.css";
import { splitSummaryText } from "./summary-bullets";

interface SummaryListProps {
  bullets?: string[];
  /** Split into bullets when `bullets` isn't given. */
  text?: string | string[];
  className?: string;
}

export function SummaryList({ bullets, text = "", className }: SummaryListProps) {
  const items = bullets ?? (Array.isArray(text) ? text : splitSummaryText(text));
  return (
    <ul className={classNames(styles.list, className)} aria-label="Summary list">
      {items.map((item, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bullets can repeat and are never reordered.
        <Text as="li" key={at} textWrap="wrap">
          {item}
        </Text>
      ))}
    </ul>
  );
}
