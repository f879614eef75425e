/*
 * Provides the common layout of the walkthrough's tabs: an illustration on one side, and a body
 * with an optional footer on the other. ShowcaseBody usually fills the body and FooterNote the
 * footer, but both slots take any node.
 */
import type { ReactNode } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import styles from "./Walkthrough.module.css";

interface ShowcaseProps {
  illustration: ReactNode;
  /**
   * Any falsy value, such as the false of a failed condition, also leaves out the footer's
   * wrapper, so no empty box remains.
   */
  footer?: ReactNode;
  children: ReactNode;
}

/** An illustration beside what it shows. */
export const Showcase = ({ illustration, footer, children }: ShowcaseProps) => (
  <div className={styles.showcase}>
    <div>{illustration}</div>
    <div className={styles.showcase__side}>
      <div className={styles.showcase__body}>{children}</div>
      {footer && <div className={styles.showcase__footer}>{footer}</div>}
    </div>
  </div>
);

interface ShowcaseBodyProps {
  /** A small heading in capitals. */
  caption?: string;
  description: string;
  /**
   * Placed right after the description, without a wrapper of its own.
   */
  action?: ReactNode;
}

export const ShowcaseBody = ({ caption, description, action }: ShowcaseBodyProps) => (
  <>
    {caption && (
      <Heading as="h3" size="2xs" className={styles.caption}>
        {caption}
      </Heading>
    )}
    <Text as="p" semiBold className={styles.secondary}>
      {description}
    </Text>
    {action}
  </>
);

export const FooterNote = ({ children }: { children: ReactNode }) => (
  <Text as="p" size="sm" semiBold className={styles.secondary}>
    {children}
  </Text>
);
