import styles from "./LiveDot.module.css";

/** Marks the text beside it as updating by itself. */
export function LiveDot() {
  return <span aria-hidden className={styles.dot} />;
}
