import { lazy, Suspense } from "react";
import styles from "./ChatComposerArea.module.css";

// The editor is a program of its own; the messages are on screen before it is fetched.
const ChatComposer = lazy(async () => ({ default: (await import("@/composer/chat/ChatComposer")).ChatComposer }));

interface ChatComposerAreaProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

export function ChatComposerArea(props: ChatComposerAreaProps) {
  return (
    <Suspense fallback={<div className={styles.placeholder} />}>
      <ChatComposer key={props.threadId} {...props} />
    </Suspense>
  );
}
