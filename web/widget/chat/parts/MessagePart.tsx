/*
 * Chooses what to draw for one event of the timeline: large emoji, a text bubble, a sticker, a
 * link, an image or a rich card. Emoji are settled before the switch, since a plain message may
 * turn out to hold nothing else. The callbacks are passed down to the parts that need them, and
 * both the bubble and the rich card get `scrollToBottom`.
 */
import styled from "@emotion/styled";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { ActionButtonPress } from "../../cards/carousel/RichCardCarousel";
import type { WidgetEvent } from "../../store/records.types";
import { type RadiusType, WidgetMessageBubble } from "../../text/WidgetMessageBubble";
import { ImageMessage, Sticker } from "./image-parts";
import { RichMessagePart } from "./RichMessagePart";
import { UrlPreview } from "./UrlPreview";

/** Nothing but a few emoji. Some are made of many characters, such as a family or a flag. */
const ONLY_EMOJI = /^(\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|[\u200d\ufe0f ]){1,24}$/u;

const EmojiMessage = styled.div<{ withoutBackground: boolean }>(({ withoutBackground }) => ({
  padding: withoutBackground ? 0 : "2px 4px",
  fontSize: 36,
  lineHeight: "44px",
}));

interface MessagePartProps {
  event: WidgetEvent;
  radiusType: RadiusType;
  onActionButtonClick: (press: ActionButtonPress) => void;
  /**
   * Runs from the mount effect, ahead of any choice of part, so an event that draws nothing still
   * reports itself.
   */
  onShow?: () => void;
  isStreamingPreview?: boolean;
  scrollToBottom?: () => void;
  withoutBackground?: boolean;
  simpleMessageSize?: "default" | "large";
}

/** Renders an event in a bubble's place, by its type. */
export function MessagePart({ event, radiusType, onShow, withoutBackground = false, ...props }: MessagePartProps) {
  const { id, type, own, serverId, properties } = event;
  useMountEffect(() => {
    onShow?.();
  });

  // A stream may begin with one.
  const mayBeEmoji = type === "message" && !props.isStreamingPreview;
  // The pattern counts code points, not visible signs: a family of four is four people and three
  // joiners, so 7 of the 24 allowed. A missing text becomes an empty one, which fails the minimum
  // of one and goes on to the bubble.
  if (type === "emoji" || (mayBeEmoji && ONLY_EMOJI.test(properties.text ?? "")))
    return <EmojiMessage withoutBackground={withoutBackground}>{properties.text}</EmojiMessage>;

  switch (type) {
    case "message":
    // A draft that has a `serverId` is drawn like a finished message. The bubble learns the
    // event's id only when there are quick replies.
    case "message_draft":
      return (
        <WidgetMessageBubble
          {...properties}
          own={own}
          radiusType={radiusType}
          draft={type === "message_draft" && !serverId}
          eventId={properties.quickReplies ? id : undefined}
          isStreamingPreview={props.isStreamingPreview}
          scrollToBottom={props.scrollToBottom}
          withoutBackground={withoutBackground}
          size={props.simpleMessageSize}
        />
      );
    case "sticker":
      return <Sticker {...properties} />;
    case "url_preview":
      return <UrlPreview urlPreview={event} radiusType={radiusType} />;
    case "image_preview":
      return <ImageMessage event={event} />;
    case "rich_message":
    case "carousel":
    case "product_cards":
      return (
        <RichMessagePart
          event={event}
          onActionButtonClick={props.onActionButtonClick}
          onImageLoad={props.scrollToBottom}
        />
      );
    // An unlisted type takes no room of its own here, instead of breaking the list.
    default:
      return null;
  }
}
