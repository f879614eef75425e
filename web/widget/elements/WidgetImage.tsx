import styled from "@emotion/styled";
import { type ImgHTMLAttributes, type ReactNode, useCallback, useState } from "react";
import { useTimeout } from "./behavior/effects";
import { BrokenPictureIcon, PictureIcon } from "./icons/widget-icons";
import { isStaticRender } from "./static-interaction-props";

/** An image that loads sooner than this appears without a placeholder and a fade. */
const ANIMATION_DELAY_MS = 150;

export interface ImageState {
  imageStatus: "pending" | "loaded" | "failed";
  shouldAnimate: boolean;
}

interface WidgetImageProps extends Omit<ImgHTMLAttributes<HTMLImageElement>, "children"> {
  /** Renders what shows in the image's place, instead of the default placeholders. */
  children?: (state: ImageState) => ReactNode;
}

const Img = styled.img<{ isLoaded: boolean; shouldAnimate: boolean }>(({ isLoaded, shouldAnimate }) => ({
  display: "block",
  opacity: isLoaded ? 1 : 0,
  transition: shouldAnimate ? "opacity 200ms ease-out" : undefined,
}));

export const ImagePlaceholder = styled.span(({ theme }) => ({
  position: "absolute",
  inset: 0,
  display: "grid",
  placeItems: "center",
  background: theme.colors.surfaceInteractive,
  color: theme.colors.tertiaryTextColor,
}));

function renderPlaceholder({ imageStatus, shouldAnimate }: ImageState): ReactNode {
  if (imageStatus === "loaded" || (imageStatus === "pending" && !shouldAnimate)) return null;
  return <ImagePlaceholder>{imageStatus === "failed" ? <BrokenPictureIcon /> : <PictureIcon />}</ImagePlaceholder>;
}

function LoadingImage({ alt = "", children = renderPlaceholder, onLoad, onError, ...props }: WidgetImageProps) {
  // Markup in the host page never learns that its image has loaded.
  const [imageStatus, setStatus] = useState<ImageState["imageStatus"]>(isStaticRender() ? "loaded" : "pending");
  const [shouldAnimate, setShouldAnimate] = useState(false);
  useTimeout(
    useCallback(() => setShouldAnimate(true), []),
    imageStatus === "pending" ? ANIMATION_DELAY_MS : null,
  );
  return (
    <>
      <Img
        {...props}
        alt={alt}
        isLoaded={imageStatus === "loaded"}
        shouldAnimate={shouldAnimate}
        onLoad={(event) => {
          setStatus("loaded");
          onLoad?.(event);
        }}
        onError={(event) => {
          setStatus("failed");
          onError?.(event);
        }}
      />
      {children({ imageStatus, shouldAnimate })}
    </>
  );
}

/** An image with placeholders while it loads and when it fails. They fill the nearest positioned ancestor. */
export function WidgetImage(props: WidgetImageProps) {
  return <LoadingImage key={`${props.src} ${props.srcSet}`} {...props} />;
}
