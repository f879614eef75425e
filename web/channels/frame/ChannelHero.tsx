import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./ChannelHero.module.css";

interface ChannelHeroProps {
  illustration: ReactNode;
  /** A smaller illustration, for a banner above the page's real content. */
  compact?: boolean;
  className?: string;
  children: ReactNode;
}

/** A banner with its text at the start and an illustration at the end, which a narrow banner drops. */
export function ChannelHero({ illustration, compact = false, className, children }: ChannelHeroProps) {
  return (
    <section className={classNames(styles.hero, compact && styles["hero--compact"], className)}>
      <div className={styles.text}>{children}</div>
      <div className={styles.illustration}>{illustration}</div>
    </section>
  );
}

export function ChannelHeroRow({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>;
}
