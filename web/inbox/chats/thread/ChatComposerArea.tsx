import { lazy, Suspense, startTransition, useEffect, useState } from "react";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import { useFirstScreenHold } from "@/routing/first-screen/use-first-screen-hold";
import styles from "./ChatComposerArea.module.css";

// Lazy-loaded, so that the messages are on screen before the editor's code is fetched.
const ChatComposer = lazy(async () => ({ default: (await import("@/composer/chat/ChatComposer")).ChatComposer }));

interface ChatComposerAreaProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

function ComposerPlaceholder() {
  useFirstScreenHold();
  return <div className={styles.placeholder} />;
}

export function ChatComposerArea(props: ChatComposerAreaProps) {
  const [isDue, setIsDue] = useState(false);
  // Mount in a transition, so that the messages are painted first.
  useEffect(() => {
    const frame = createFrameBatch(() => startTransition(() => setIsDue(true)));
    frame.request();
    return frame.cancel;
  }, []);

  const placeholder = <ComposerPlaceholder />;
  return <Suspense fallback={placeholder}>{isDue ? <ChatComposer {...props} /> : placeholder}</Suspense>;
}
