/*
 * Lays out the inside of a feed card: a title row, the body and a small footer. The title text is
 * a link only when `title.link` is given, and the adornment stays outside that link.
 */
import type { ReactNode } from "react";
import { Link } from "react-router";
import { Text } from "@/design-system/text/Text";
import styles from "./FeedCard.module.css";

interface FeedCardContentProps {
  title: { text: ReactNode; link?: { path: string; onClick?: () => void }; adornment?: ReactNode };
  children?: ReactNode;
  assignment?: ReactNode;
  timestamp?: ReactNode;
  footerAction?: ReactNode;
}

/**
 * The footer appears as soon as one of its three parts is given. The dot separates the action from
 * the time, so it needs both; an assignment with a time gets none.
 */
export function FeedCardContent({
  title: { text, link, adornment },
  children,
  assignment,
  timestamp,
  footerAction,
}: FeedCardContentProps) {
  return (
    <div className={styles.layout} data-testid="feed-card-content">
      <div className={styles.header}>
        <Text semiBold className={styles.title}>
          {link ? (
            <Link to={link.path} onClick={link.onClick}>
              {text}
            </Link>
          ) : (
            text
          )}
        </Text>
        {adornment}
      </div>
      {children}
      {(assignment || timestamp || footerAction) && (
        <Text as="div" size="xs" className={styles.footer}>
          <div className={styles.assignment}>{assignment}</div>
          {footerAction}
          {footerAction && timestamp && <span aria-hidden>·</span>}
          {timestamp}
        </Text>
      )}
    </div>
  );
}
