/*
 * Shows a link that a message contained, in a bubble that can change from plain text to a card
 * with cover, title and description. The title alone decides between the two, so an image or
 * description without one stays hidden. Because the change makes the row taller, the list is asked
 * to stay at its bottom, which ties this part to the message list's context.
 */
import styled from "@emotion/styled";
import { useLayoutEffect } from "react";
import { WidgetImage } from "../../elements/WidgetImage";
import type { WidgetEvent } from "../../store/records.types";
import { MessageLink } from "../../text/links";
import { Bubble, type RadiusType } from "../../text/WidgetMessageBubble";
import { WidgetMessageText } from "../../text/WidgetMessageText";
import { useMessageList } from "../list/message-list-context";

/**
 * The fixed height reserves the cover's place, so the card doesn't grow when the image loads.
 */
const Cover = styled.div({
  position: "relative",
  height: 126,
  img: { width: "100%", height: "100%", objectFit: "cover" },
});

const Summary = styled.div(({ theme }) => ({
  padding: "10px 14px",
  overflowWrap: "anywhere",
  "& > div": { fontWeight: 600 },
  p: {
    ...theme.typography.caption,
    display: "-webkit-box",
    WebkitBoxOrient: "vertical",
    WebkitLineClamp: 3,
    margin: "2px 0 0",
    overflow: "hidden",
  },
}));

/** A link as its text, and as a card once its page's title is known. */
export function UrlPreview({
  urlPreview: { own, properties },
  radiusType,
}: {
  urlPreview: WidgetEvent;
  radiusType: RadiusType;
}) {
  const { title, description, image, text, url } = properties;
  const { keepOnBottom } = useMessageList();
  const hasPreview = Boolean(title);
  // A layout effect runs before the browser paints, so the taller card and the corrected scroll
  // position appear together. A reader who has scrolled up isn't moved, as `keepOnBottom` then
  // returns early.
  useLayoutEffect(() => {
    if (hasPreview) keepOnBottom();
  }, [hasPreview, keepOnBottom]);

  // The image's own link wins over the page's address. With neither, the title is plain text.
  const href = image?.link ?? url;
  return (
    <Bubble own={own} radiusType={radiusType} style={{ width: hasPreview ? 240 : undefined }}>
      {hasPreview ? (
        <>
          {image?.url && (
            <Cover>
              <WidgetImage src={image.url} />
            </Cover>
          )}
          <Summary>
            <div>{href ? <MessageLink href={href}>{title}</MessageLink> : title}</div>
            {description && <p>{description}</p>}
          </Summary>
        </>
      ) : (
        <WidgetMessageText text={text} />
      )}
    </Bubble>
  );
}
