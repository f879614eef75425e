/*
 * Chooses how a message event is drawn. The no-response form's messages are picked out first, then
 * those that carry story data, and what remains becomes an ordinary bubble. A story is loaded on
 * demand and has the ordinary bubble as its fallback.
 */
import { MessageBubble } from "@/conversation/MessageBubble";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { readTextProperty } from "../footer/message-marks";
import { getStoryData } from "../stories/story-data";
import { MessageBubbleEvent } from "./MessageBubbleEvent";
import { MessageText } from "./MessageText";

const StoryMessage = lazyWithRetry(async () => (await import("../stories/StoryMessage")).StoryMessage);

export function MessageEventRenderer(props: EventRendererProps<MessageEvent>) {
  // Checked before the story and the bubble, so such a message gets neither reactions nor a
  // translation toggle.
  if (readTextProperty(props.event, "chats", "sent_by") === "no_response_form")
    return <NoResponseFormMessage {...props} />;
  const story = getStoryData(props.event);
  // Creating the element doesn't run the component yet, so a story pays for the bubble's hooks
  // only if the fallback is really rendered.
  const bubble = <MessageBubbleEvent {...props} />;
  if (!story) return bubble;
  return (
    <ContentBoundary fallback={bubble}>
      <StoryMessage {...props} data={story} />
    </ContentBoundary>
  );
}

/** What the widget wrote in the agent's name when they didn't answer in time. */
function NoResponseFormMessage({ event, isLastGroup }: EventRendererProps<MessageEvent>) {
  // A form message of nothing but white space leaves no bubble, not even an empty one with a
  // footer.
  if (!event.text.trim()) return null;
  return (
    <MessageBubble
      kind="agent"
      footer={<MessageGroupFooter event={event} isLastGroup={isLastGroup} label='Sent by "No-response form"' />}
    >
      <MessageText text={event.text} formatting="commonmark" />
    </MessageBubble>
  );
}
