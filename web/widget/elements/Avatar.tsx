/*
 * Shows a round avatar from the best source at hand: the image, else the first letter of `text`,
 * else a plain placeholder. The letter also takes over when the image fails to load. `Frame` sets
 * the size and the rounding for its children, and a dot is added when `availability` is given.
 */
import styled from "@emotion/styled";
import type { ImgHTMLAttributes } from "react";
import { splitGraphemes } from "@/foundation/format/split-graphemes";
import { kitElement } from "./kit-element";
import { ImagePlaceholder, WidgetImage } from "./WidgetImage";

interface AvatarProps {
  imgUrl?: string | null;
  imgAlt?: string;
  /** A name, whose first letter shows without an image. */
  text?: string | null;
  size?: number | string;
  /**
   * Replaces the font size otherwise derived from a numeric `size`.
   */
  fontSize?: string;
  availability?: "online" | "offline";
  imgProps?: ImgHTMLAttributes<HTMLImageElement>;
  className?: string;
}

/**
 * The direct children take over the rounding, so the image, the letter and the availability dot
 * need none of their own.
 */
const Frame = kitElement("span", { displayName: "Avatar" })({
  position: "relative",
  display: "block",
  flexShrink: 0,
  borderRadius: "50%",
  "& > *": { borderRadius: "inherit" },
  "& > img": { width: "100%", height: "100%", objectFit: "cover" },
});

const Letter = styled(ImagePlaceholder)(({ theme }) => ({
  background: theme.colors.cta,
  color: theme.colors.ctaText,
  fontWeight: 600,
  lineHeight: 1,
  textTransform: "uppercase",
}));

/**
 * Sized in percent to grow with the avatar: at 32px the dot is about 7.7px wide. The shadow draws
 * a ring in the surface colour that sets it off from the image.
 */
const AvailabilityDot = styled.span<{ isOnline: boolean }>(({ theme, isOnline }) => ({
  position: "absolute",
  top: 0,
  insetInlineEnd: 0,
  width: "24%",
  height: "24%",
  background: isOnline ? theme.colors.success : theme.colors.border,
  boxShadow: `0 0 0 2px ${theme.colors.surface}`,
}));

export function Avatar({ imgUrl, imgAlt = "avatar", text, size = 32, availability, imgProps, ...props }: AvatarProps) {
  // The default size of 32 gives 13.44px. A string such as "2em" cannot be multiplied, so the
  // letter then inherits its font size.
  const fontSize = props.fontSize ?? (typeof size === "number" ? size * 0.42 : undefined);
  // Splitting by graphemes keeps an emoji or an accented letter whole where `text[0]` could cut it
  // apart. Trimming comes first, so " anna" yields "a", which the style shows as "A".
  const letter = <Letter aria-hidden="true">{splitGraphemes(text?.trim() ?? "")[0]}</Letter>;
  return (
    <Frame className={props.className} style={{ width: size, height: size, fontSize }}>
      {imgUrl ? (
        <WidgetImage src={imgUrl} alt={imgAlt} draggable={false} {...imgProps}>
          {({ imageStatus, shouldAnimate }) =>
            imageStatus === "failed" ? letter : imageStatus === "pending" && shouldAnimate && <ImagePlaceholder />
          }
        </WidgetImage>
      ) : text ? (
        letter
      ) : (
        <ImagePlaceholder />
      )}
      {availability && <AvailabilityDot isOnline={availability === "online"} />}
    </Frame>
  );
}
