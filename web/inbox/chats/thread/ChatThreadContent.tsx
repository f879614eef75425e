import { Suspense, useState } from "react";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useRemoveLatelyDisplayedOtherAgentChat } from "../displayed-chat-retention";
import { ChatComposerArea } from "./ChatComposerArea";
import { ChatFeed } from "./ChatFeed";
import styles from "./ChatThreadContent.module.css";
import { ChatThreadFooter } from "./footer/ChatThreadFooter";
import { NewMessagesButton } from "./NewMessagesButton";
import { canWriteInChat } from "./unseen-events";
import { useMarkChatAsRead } from "./use-mark-chat-as-read";
import { useReadWhenVisible } from "./use-read-when-visible";

interface ChatThreadContentProps {
  chat: ChatSummary;
  threadId: string;
}

export function ChatThreadContent({ chat, threadId }: ChatThreadContentProps) {
  const [isAtBottom, setIsAtBottom] = useState(true);
  const { markAsRead } = useMarkChatAsRead(chat.id, threadId);
  const readWhenVisible = useReadWhenVisible(isAtBottom, markAsRead);
  useRemoveLatelyDisplayedOtherAgentChat();

  return (
    <div className={styles.content}>
      <div className={styles.feed}>
        <ChatFeed
          chatId={chat.id}
          threadId={threadId}
          isSample={isSampleChat(chat)}
          onIsAtBottomChanged={setIsAtBottom}
        />
        <NewMessagesButton chatId={chat.id} threadId={threadId} isAtBottom={isAtBottom} />
      </div>
      {canWriteInChat(chat, getChatType(chat)) ? (
        <ChatComposerArea chatId={chat.id} threadId={threadId} onFocus={readWhenVisible} />
      ) : (
        <Suspense fallback={null}>
          <ChatThreadFooter chat={chat} />
        </Suspense>
      )}
    </div>
  );
}
