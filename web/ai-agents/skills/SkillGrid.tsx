/*
 * Lays out skill cards in a titled section. Its children go straight into a list, so each should
 * render a list item, as SkillCard does.
 */
import { type ReactNode, useId } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import styles from "./SkillGrid.module.css";

interface SkillGridProps {
  title: string;
  /**
   * Adds a placeholder after the children instead of replacing them.
   */
  isLoading?: boolean;
  children: ReactNode;
}

/** A group of skill cards. */
export function SkillGrid({ title, isLoading = false, children }: SkillGridProps) {
  // Unique to each instance, so several grids on a page each point to their own heading.
  const titleId = useId();
  return (
    <section aria-labelledby={titleId} className={styles.group}>
      <Heading as="h2" size="xs" id={titleId}>
        {title}
      </Heading>
      <ul className={styles.grid} aria-busy={isLoading}>
        {children}
        {isLoading && (
          <li>
            <SkeletonText animated width="100%" height={132} />
          </li>
        )}
      </ul>
    </section>
  );
}
