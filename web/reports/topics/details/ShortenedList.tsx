/*
 * Cuts a list to its first items and lets a button switch between the short and the full version.
 */
import { type ReactElement, useState } from "react";
import { Button } from "@/design-system/button/Button";
import styles from "./TopicDetails.module.css";

const LIMIT = 5;

/** The first list items, with a toggle for the rest. */
export function ShortenedList({ children, onFirstExpand }: { children: ReactElement[]; onFirstExpand?: () => void }) {
  // Undefined means never toggled. The first click makes it true and later ones flip between true
  // and false, so `onFirstExpand` runs once per mount.
  const [isExpanded, setIsExpanded] = useState<boolean>();
  function toggle() {
    if (isExpanded === undefined) onFirstExpand?.();
    setIsExpanded(!isExpanded);
  }
  return (
    <>
      <ul className={styles.list}>{isExpanded ? children : children.slice(0, LIMIT)}</ul>
      {children.length > LIMIT && (
        <Button kind="link" size="sm" aria-expanded={isExpanded === true} className={styles.more} onClick={toggle}>
          {isExpanded ? "Show less" : "Show more"}
        </Button>
      )}
    </>
  );
}
