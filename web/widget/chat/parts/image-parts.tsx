/*
 * Draws the pictures of a chat: single images, grids of images that belong together, and stickers.
 * The grid reuses the single image with `fillContainer`, so an image opens the lightbox at its own
 * event in both places. Stickers have no click action.
 */
import styled from "@emotion/styled";
import { ImagePreviewTile } from "../../lightbox/ImagePreviewTile";
import { openChatLightbox } from "../../lightbox/lightbox-state";
import type { EventProperties, WidgetEvent } from "../../store/records.types";
import { useWidgetStore } from "../../store/store-context";
import type { EventEntry } from "../../store/timeline";

const MAX_IMAGE_SIDE = 240;

export function ImageMessage({ event, fillContainer }: { event: WidgetEvent; fillContainer?: boolean }) {
  const store = useWidgetStore();
  const { url, link, width, height, srcSet, alternativeText, name } = event.properties;
  return (
    <ImagePreviewTile
      {...{ url, link, width, height, srcSet, alternativeText, name, fillContainer }}
      maxWidth={MAX_IMAGE_SIDE}
      maxHeight={MAX_IMAGE_SIDE}
      onClick={() => openChatLightbox(store, event.id)}
    />
  );
}

/**
 * An odd number of images leaves no gap, because the first then spans both columns. Of three, the
 * first is 240 wide and the others (240 - 3) / 2 = 118.5 each; of two, neither spans.
 */
const Grid = styled.div({
  display: "grid",
  gridTemplateColumns: "1fr 1fr",
  gridAutoRows: MAX_IMAGE_SIDE / 2,
  gap: 3,
  width: MAX_IMAGE_SIDE,
  maxWidth: "100%",
  "& > :first-of-type:nth-last-of-type(odd)": { gridColumn: "span 2" },
});

/** Images that arrived together. */
export function MediaGrid({ items }: { items: EventEntry[] }) {
  return (
    <Grid>
      {items.map(({ id, event }) => (
        <ImageMessage key={id} event={event} fillContainer />
      ))}
    </Grid>
  );
}

/**
 * Without a `url` nothing is drawn. An empty alternative text falls back to the name as well.
 */
export function Sticker({ url, name = "", alternativeText }: EventProperties) {
  return (
    url && <img src={url} alt={alternativeText || name} width={120} height={120} style={{ objectFit: "contain" }} />
  );
}
