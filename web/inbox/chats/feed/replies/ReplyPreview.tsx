import { useState } from "react";
import { getImageSize } from "@/conversation/image-size";
import { getMessagePlainText } from "@/conversation/text/message-plain-text";
import { Loader } from "@/design-system/loader/Loader";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import type { ChatEvent, FileEvent } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useReplyToEvent } from "@/services/agent-chat/sending/use-reply-to-event";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { useImageSafetyStatus } from "../files/file-safety";
import { getImageSources } from "../files/image-sources";
import { useImageViewer } from "../image-viewer/use-image-viewer";
import { describeAuthor } from "../messages/use-authors";
import { useThreadContext } from "../thread-context";
import styles from "./ReplyPreview.module.css";

/** A quoted image is smaller than the image's own bubble. */
const IMAGE_SCALE = 0.4;

/** Channels name the quoted message by their own id, which is kept as `custom_id`. */
const eventMatcher = (event: ChatEvent, id: string) =>
  event.id === id || (event.type === "message" && event.custom_id === id);

/** The message that a customer replied to, quoted above the reply. */
export function ReplyPreview({ replyToId }: { replyToId: string }) {
  const { chatId, threadId } = useThreadContext();
  const inThread = useThreadEvents(chatId, threadId).findLast((event) => eventMatcher(event, replyToId));
  const earlier = useReplyToEvent({ chatId, threadId, replyToId: inThread ? undefined : replyToId, eventMatcher });
  const event = inThread ?? earlier.event;
  return (
    <Text as="blockquote" size="sm" className={styles.preview}>
      {earlier.isLoading ? <SkeletonText animated width={160} /> : <QuotedEvent event={event} />}
    </Text>
  );
}

function QuotedEvent({ event }: { event?: ChatEvent }) {
  if (event?.type === "message") return <span className={styles.text}>{getMessagePlainText(event)}</span>;
  if (event?.type !== "file") return "(original message unavailable)";
  return event.content_type?.startsWith("image/") ? <ReplyPreviewImage event={event} /> : `[File] ${event.name}`;
}

function ReplyPreviewImage({ event }: { event: FileEvent }) {
  const { data: chat } = chatSummaryQuery.useQuery(useThreadContext().chatId);
  const author = describeAuthor(event.author_id ?? "", chat?.users ?? []);
  const safetyStatus = useImageSafetyStatus(event, author);
  const sources = getImageSources(event, author, "Replied-to image");
  const { open, viewer } = useImageViewer(sources?.image);
  const [status, setStatus] = useState<"loading" | "loaded" | "failed">("loading");

  if (!sources) return "[Image]";
  if (safetyStatus === "unknown") return <SkeletonText animated width={160} />;
  if (safetyStatus !== "none") return "Image hidden for security reasons";
  if (status === "failed") return "Couldn't load the image";
  const { width, height } = getImageSize(event.width, event.height);
  return (
    <>
      <button type="button" className={styles.image} onClick={open}>
        <img
          src={sources.src}
          srcSet={sources.srcSet}
          alt={sources.image.alt}
          width={width * IMAGE_SCALE}
          height={height * IMAGE_SCALE}
          loading="lazy"
          onLoad={() => setStatus("loaded")}
          onError={() => setStatus("failed")}
        />
        {status === "loading" && <Loader size="lg" />}
      </button>
      {viewer}
    </>
  );
}
