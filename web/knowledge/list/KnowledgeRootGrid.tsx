import type { ReactNode } from "react";
import styles from "./KnowledgeRootGrid.module.css";

/** Lays a knowledge page out below the header of its AI agent. */
export const KnowledgeRootGrid = ({ children }: { children: ReactNode }) => (
  <div className={styles.grid}>{children}</div>
);
