/*
 * Draws an image of a message as a button whose size is worked out from the image's dimensions
 * before anything loads. The caller supplies the limits and the click and key handlers; the tile
 * itself doesn't touch the lightbox state.
 */
import styled from "@emotion/styled";
import type { ComponentProps } from "react";
import { focusRing } from "../elements/buttons";
import { BUTTON_RESET } from "../elements/layout";
import { WidgetImage } from "../elements/WidgetImage";
import type { EventProperties } from "../store/records.types";
import { useLocalize } from "../store/store-context";

/** A sliver of an image must still be large enough to press. */
const MIN_SIDE = 48;

/**
 * The image is positioned absolutely, so it can't change the tile's size. Where the minimum side
 * enlarges the tile, `cover` crops the image instead of distorting it.
 */
const Tile = styled.button(BUTTON_RESET, ({ theme }) => ({
  position: "relative",
  display: "block",
  minWidth: MIN_SIDE,
  minHeight: MIN_SIDE,
  maxWidth: "100%",
  overflow: "hidden",
  borderRadius: theme.borderRadius.lg,
  cursor: "zoom-in",
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}`,
  img: { position: "absolute", inset: 0, width: "100%", height: "100%", objectFit: "cover" },
  ...focusRing(theme),
}));

interface ImagePreviewTileProps
  extends Pick<EventProperties, "url" | "link" | "width" | "height" | "srcSet" | "alternativeText" | "name">,
    Pick<ComponentProps<"button">, "onClick" | "onKeyDown"> {
  maxWidth: number;
  maxHeight: number;
  fillContainer?: boolean;
}

/** An image in a message, which opens the lightbox. Its size is fixed before it loads, so the list doesn't jump. */
export function ImagePreviewTile({
  maxWidth,
  maxHeight,
  width = maxWidth,
  height = maxHeight * 0.75,
  ...props
}: ImagePreviewTileProps) {
  const localize = useLocalize();
  // The cap of 1 keeps small images from being enlarged. With limits of 300 by 200, a 600 by 300
  // image gets a scale of 0.5 and a tile of 300 by 150.
  const scale = Math.min(1, maxWidth / width, maxHeight / height);
  const size = props.fillContainer
    ? { width: "100%", height: "100%" }
    : { width: width * scale, height: height * scale };
  return (
    <Tile
      type="button"
      aria-label={localize("open_image_preview")}
      style={size}
      onClick={props.onClick}
      onKeyDown={props.onKeyDown}
    >
      <WidgetImage src={props.url ?? props.link} srcSet={props.srcSet} alt={props.alternativeText || props.name} />
    </Tile>
  );
}
