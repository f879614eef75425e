/*
 * Shows the message composer of a chat, or an error footer in its place when the chat's channel
 * has a problem. The footer reports its visibility through a callback, and that state decides
 * whether the composer is rendered. A placeholder stands in until the composer is due and its code
 * has loaded.
 */
import { Suspense, startTransition, useEffect, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useFirstScreenHold } from "@/routing/first-screen/use-first-screen-hold";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import styles from "./ChatComposerArea.module.css";

// Lazy-loaded, so that the messages are on screen before the editor's code is fetched.
const ChatComposer = lazyWithRetry(async () => (await import("@/composer/chat/ChatComposer")).ChatComposer);
const ChannelErrorFooter = lazyWithRetry(
  async () => (await import("../channel-issues/ChannelErrorFooter")).ChannelErrorFooter,
);

interface ChatComposerAreaProps {
  chat: ChatSummary;
  threadId: string;
  onFocus: () => void;
}

/**
 * Used both before the composer is due and while its code loads, so the hold applies in both
 * phases.
 */
function ComposerPlaceholder() {
  useFirstScreenHold();
  return <div className={styles.placeholder} />;
}

export function ChatComposerArea({ chat, ...props }: ChatComposerAreaProps) {
  const channel = getChatChannel(chat);
  const [hasChannelError, setHasChannelError] = useState(false);
  const [isDue, setIsDue] = useState(false);
  // Mount in a transition, so that the messages are painted first.
  useEffect(() => {
    // Returning `cancel` as the cleanup drops a frame still pending at unmount, so no state is set
    // afterwards.
    const frame = createFrameBatch(() => startTransition(() => setIsDue(true)));
    frame.request();
    return frame.cancel;
  }, []);

  // The footer is rendered regardless of `hasChannelError`, because it is also what reports that
  // the error has gone. Its key gives each chat a new boundary and footer.
  return (
    <>
      {channel && (
        <ContentBoundary key={chat.id}>
          <ChannelErrorFooter chat={chat} channel={channel} onVisibilityChange={setHasChannelError} />
        </ContentBoundary>
      )}
      {!hasChannelError && (
        <Suspense fallback={<ComposerPlaceholder />}>
          {isDue ? <ChatComposer chatId={chat.id} {...props} /> : <ComposerPlaceholder />}
        </Suspense>
      )}
    </>
  );
}
