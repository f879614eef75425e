import type { ReactNode } from "react";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import styles from "./ChatFooterBar.module.css";

interface ChatFooterBarProps {
  text: ReactNode;
  buttons?: ReactNode;
}

/** Stands in the composer's place and says why nobody can write there. */
export function ChatFooterBar({ text, buttons }: ChatFooterBarProps) {
  return (
    <footer className={styles.footer} data-testid="chat-footer">
      <Text as="div" className={styles.text}>
        {text}
      </Text>
      {buttons}
    </footer>
  );
}

/** What can be done about it. The service has to be there for it. */
export function ChatFooterButton({ disabled, ...props }: ButtonProps) {
  const isAvailable = useRtmAvailable();
  return <Button size="sm" disabled={disabled || !isAvailable} {...props} />;
}
