/*
 * Renders the heading of a content header at one fixed size, taking its class from the header's
 * own style sheet. Without `as`, the level is left to `Heading`.
 */
import type { ReactNode } from "react";
import { Heading } from "../heading/Heading";
import styles from "./ContentHeader.module.css";

interface ContentHeaderTitleProps {
  /** The heading level; it doesn't affect the style. */
  as?: "h1" | "h2";
  children: ReactNode;
}

export function ContentHeaderTitle({ as, children }: ContentHeaderTitleProps) {
  return (
    <Heading as={as} size="xs" className={styles["content-header__title"]}>
      {children}
    </Heading>
  );
}
