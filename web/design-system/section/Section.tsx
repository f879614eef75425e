/*
 * Lays out a titled block: a small heading, a divider and the content below.
 */
import type { ReactNode } from "react";
import { Divider } from "../divider/Divider";
import { Heading } from "../heading/Heading";
import styles from "./Section.module.css";

interface SectionProps {
  title: ReactNode;
  children?: ReactNode;
}

/**
 * Without children, the content element is still rendered, but empty.
 */
export function Section({ title, children }: SectionProps) {
  return (
    <section className={styles.section}>
      <Heading size="xs">{title}</Heading>
      <Divider />
      <div className={styles.section__content}>{children}</div>
    </section>
  );
}
