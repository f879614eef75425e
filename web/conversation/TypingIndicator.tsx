/*
 * Renders three empty spans for the stylesheet to draw, inside one element that assistive
 * technology announces as an image labelled "Typing".
 */
import { classNames } from "@/design-system/class-names";
import styles from "./TypingIndicator.module.css";

/** Three dots that move while somebody types. */
export function TypingIndicator({ className }: { className?: string }) {
  return (
    <div className={classNames(styles["typing-indicator"], className)} role="img" aria-label="Typing">
      <span />
      <span />
      <span />
    </div>
  );
}
