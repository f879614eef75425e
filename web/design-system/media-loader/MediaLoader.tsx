/*
 * Renders an image or a video in a box that has its final proportions from the start, so the page
 * doesn't jump when the medium arrives. A placeholder lies in the box while loading. Success and
 * failure both end that state through the same helper, which then tells the caller.
 */
import { type CSSProperties, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import styles from "./MediaLoader.module.css";

interface MediaLoaderProps {
  src: string;
  /** The medium's proportions; the width is also the most it takes. */
  width: number;
  height: number;
  alt?: string;
  variant?: "image" | "video";
  /**
   * Reaches only the image.
   */
  loading?: "eager" | "lazy";
  onLoad?: () => void;
  onError?: () => void;
  /**
   * This and the other playback options are gathered by the rest parameter and spread onto the
   * video.
   */
  autoPlay?: boolean;
  controls?: boolean;
  loop?: boolean;
  muted?: boolean;
  playsInline?: boolean;
  title?: string;
  ariaLabel?: string;
  captionsSrc?: string;
  captionsLang?: string;
  captionsLabel?: string;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** Reserves space for an image or video until it has loaded. */
export function MediaLoader({
  src,
  width,
  height,
  alt = "",
  variant = "image",
  loading = "eager",
  onLoad,
  onError,
  muted = false,
  ariaLabel,
  captionsSrc,
  captionsLang,
  captionsLabel,
  id,
  className,
  style,
  ...video
}: MediaLoaderProps) {
  // Starts true, so the placeholder is there from the first render.
  const [isLoading, setIsLoading] = useState(true);
  const videoRef = useRef<HTMLVideoElement>(null);
  const mediumClassName = classNames(styles["media-loader__media"], isLoading && styles["media-loader__media-loading"]);

  // React sets only the `muted` property, but browsers decide on autoplay from the attribute.
  useLayoutEffect(() => {
    // The second argument sets the attribute or removes it, rather than flipping it.
    if (variant === "video") videoRef.current?.toggleAttribute("muted", muted);
  }, [variant, muted]);

  // Builds an event handler around an optional callback. A failure also takes the placeholder
  // away, or it would suggest loading forever.
  const finish = (notify?: () => void) => () => {
    setIsLoading(false);
    notify?.();
  };

  return (
    <div
      id={id}
      className={classNames(styles["media-loader"], className)}
      style={{ aspectRatio: `${width} / ${height}`, maxWidth: width, ...style }}
    >
      {variant === "image" ? (
        <img
          src={src}
          alt={alt}
          loading={loading}
          className={mediumClassName}
          onLoad={finish(onLoad)}
          onError={finish(onError)}
        />
      ) : (
        <video
          {...video}
          ref={videoRef}
          src={src}
          muted={muted}
          aria-label={ariaLabel}
          className={mediumClassName}
          onLoadedData={finish(onLoad)}
          onError={finish(onError)}
        >
          {captionsSrc && <track kind="captions" src={captionsSrc} srcLang={captionsLang} label={captionsLabel} />}
        </video>
      )}
      {isLoading && <div aria-hidden="true" className={styles["media-loader__skeleton"]} />}
    </div>
  );
}
