import type { ReactNode } from "react";
import { Heading } from "../heading/Heading";
import styles from "./ContentHeader.module.css";

export function ContentHeaderTitle({ children }: { children: ReactNode }) {
  return (
    <Heading size="xs" className={styles["content-header__title"]}>
      {children}
    </Heading>
  );
}
