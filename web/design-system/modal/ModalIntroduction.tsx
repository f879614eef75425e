/*
 * Renders the content of an introduction dialog: media or an illustration on top, then a large
 * heading, body text and an optional footer. `Modal` passes in `titleId`, so the heading here
 * carries the id that `Modal` can point the dialog's `aria-labelledby` at when `introductionTitle`
 * is set.
 */
import type { ReactElement, ReactNode } from "react";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./Modal.module.css";

export interface IntroductionProps {
  introductionMedia?: {
    src: string;
    alt?: string;
    width?: number;
    height?: number;
    type?: "video" | "image";
    autoPlay?: boolean;
    loop?: boolean;
    muted?: boolean;
    playsInline?: boolean;
  };
  /** An `Illustration`, in place of media. */
  introductionIllustration?: ReactElement;
  introductionTitle?: ReactNode;
  introductionBody?: ReactNode;
  introductionFooter?: ReactNode;
}

/**
 * Splits `alt` and the playback flags from the rest, so `src`, `width` and `height` go to either
 * element while the flags go to a video alone.
 */
function Media({
  type,
  alt,
  autoPlay,
  loop,
  muted,
  playsInline,
  ...media
}: NonNullable<IntroductionProps["introductionMedia"]>) {
  const className = styles["modal__introduction-media"];
  // Media without a `type` counts as an image, so `{ src, loop: true }` gives an `img` without
  // `loop`. A missing `alt` becomes empty, which marks the image as decorative.
  if (type !== "video") return <img {...media} alt={alt ?? ""} className={className} />;
  // `video` has no `alt` attribute, so the text becomes its label.
  return <video {...media} {...{ autoPlay, loop, muted, playsInline }} aria-label={alt} className={className} />;
}

export function ModalIntroduction({
  introductionMedia,
  introductionIllustration,
  introductionTitle,
  introductionBody,
  introductionFooter,
  titleId,
}: IntroductionProps & { titleId: string }) {
  return (
    <>
      {introductionMedia && <Media {...introductionMedia} />}
      {introductionIllustration && (
        <div className={styles["modal__introduction-media"]}>{introductionIllustration}</div>
      )}
      <div className={styles["modal__introduction-content"]}>
        <Heading as="h2" size="lg" id={titleId} className={styles["modal__introduction-heading"]}>
          {introductionTitle}
        </Heading>
        <Text as="div" size="lg" className={styles["modal__introduction-body"]}>
          {introductionBody}
        </Text>
        {introductionFooter && <div className={styles["modal__introduction-footer"]}>{introductionFooter}</div>}
      </div>
    </>
  );
}
