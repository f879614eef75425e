/*
 * Lays out a text with optional buttons, and supplies the small button that the footers put there.
 * The button watches the realtime connection itself, so a footer passes just its own reasons for
 * being disabled.
 */
import type { ReactNode } from "react";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { Text } from "@/design-system/text/Text";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import styles from "./ChatFooterBar.module.css";

interface ChatFooterBarProps {
  text: ReactNode;
  /**
   * A falsy value drops the wrapper too, so callers can pass `hasPermission && button`.
   */
  buttons?: ReactNode;
  testId?: string;
}

/** Replaces the composer and explains why the agent can't write. */
export function ChatFooterBar({ text, buttons, testId = "chat-footer" }: ChatFooterBarProps) {
  return (
    <footer className={styles.footer} data-testid={testId}>
      <Text as="div" className={styles.text}>
        {text}
      </Text>
      {buttons && <div className={styles.buttons}>{buttons}</div>}
    </footer>
  );
}

/** A footer action; disabled while the service is unavailable. */
export function ChatFooterButton({ disabled, onClick, ...props }: ButtonProps) {
  const isAvailable = useRtmAvailable();
  // Both disabled and onClick are taken out of props, so the spread can't undo the availability
  // check or the wrapped handler.
  return <Button size="sm" disabled={disabled || !isAvailable} onClick={onClick && onFirstClick(onClick)} {...props} />;
}
