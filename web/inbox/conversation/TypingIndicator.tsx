import styles from "./TypingIndicator.module.css";

/** Three dots that move while somebody types. */
export function TypingIndicator({ className = "" }: { className?: string }) {
  return (
    <div className={`${styles["typing-indicator"]} ${className}`} role="img" aria-label="Typing">
      <span />
      <span />
      <span />
    </div>
  );
}
