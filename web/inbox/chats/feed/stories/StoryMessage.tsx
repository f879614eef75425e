import { useState } from "react";
import { MessageBubble } from "@/conversation/MessageBubble";
import { Text } from "@/design-system/text/Text";
import { safeLink } from "@/foundation/links/safe-link";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { useChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import type { EventRendererProps } from "../event-renderer";
import { MessageBubbleEvent } from "../messages/MessageBubbleEvent";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import { useThreadContext } from "../thread-context";
import styles from "./StoryMessage.module.css";
import type { StoryData } from "./story-data";

type StoryMessageProps = EventRendererProps<MessageEvent> & { data: StoryData };

/** A reply to one of the business's stories, or a customer's story that mentions the business. */
export function StoryMessage({ data, ...props }: StoryMessageProps) {
  const { chatId } = useThreadContext();
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const channel = useChatChannelMetadata(chatId);
  const slots = useBubbleSlots(props);
  if (data.kind === "reply") {
    return (
      <>
        <StoryReference data={data} instagramUsername={channel.ig_business_account_username} />
        <MessageBubbleEvent {...props} />
      </>
    );
  }
  const username = (chat && getCustomer(chat)?.omnichannel?.instagram?.[0]?.username) ?? channel.ig_username;
  return (
    <MessageBubble {...slots}>
      <StoryReference data={data} instagramUsername={username} />
    </MessageBubble>
  );
}

function StoryReference({
  data: { kind, storyUrl, mediaType },
  instagramUsername,
}: {
  data: StoryData;
  instagramUsername?: string;
}) {
  const [hasFailed, setHasFailed] = useState(false);
  const src = hasFailed ? null : safeLink(storyUrl);
  const handle = instagramUsername ? ` (@${instagramUsername})` : "";
  const shared = { className: styles.media, onError: () => setHasFailed(true) };
  const media =
    src &&
    ((mediaType === "image" && <img {...shared} src={src} alt="Story" />) ||
      (mediaType === "video" && <video {...shared} src={src} aria-label="Story" muted preload="metadata" />));
  return (
    <div className={styles.reference} data-testid="story-reference" data-story-kind={kind}>
      <Text size="xs">
        {kind === "reply" ? `Replied to your story${handle}` : `Mentioned you in their story${handle}`}
      </Text>
      <div className={styles.citation}>
        {!media && <Text size="sm">This story is no longer available.</Text>}
        {media && instagramUsername ? (
          <a
            href={`https://www.instagram.com/stories/${encodeURIComponent(instagramUsername)}/`}
            target="_blank"
            rel="noopener noreferrer"
          >
            {media}
          </a>
        ) : (
          media
        )}
      </div>
    </div>
  );
}
