/*
 * Provides the body text and the age of a feed card. The age is passed to `useNow` as a function,
 * so it can be computed again as time passes, while the `dateTime` attribute keeps the exact value
 * it was given.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import styles from "./FeedCard.module.css";

/** A card's body text. */
export function FeedCardText({ children, className }: { children: ReactNode; className?: string }) {
  return (
    <Text as="div" textWrap="wrap" className={classNames(styles.text, className)}>
      {children}
    </Text>
  );
}

/** A card's age, kept current. */
export function FeedCardTime({ time }: { time: string }) {
  return <time dateTime={time}>{useNow(() => formatRelativeTime(time, { short: true }))}</time>;
}
