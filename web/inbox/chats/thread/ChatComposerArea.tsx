import { lazy, Suspense, useDeferredValue } from "react";
import styles from "./ChatComposerArea.module.css";

// The editor is a program of its own; the messages are on screen before it is fetched.
const ChatComposer = lazy(async () => ({ default: (await import("@/composer/chat/ChatComposer")).ChatComposer }));

interface ChatComposerAreaProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

export function ChatComposerArea(props: ChatComposerAreaProps) {
  // The messages come first, in a frame of their own.
  const isDue = useDeferredValue(true, false);
  const placeholder = <div className={styles.placeholder} />;
  return (
    <Suspense fallback={placeholder}>{isDue ? <ChatComposer key={props.threadId} {...props} /> : placeholder}</Suspense>
  );
}
