/*
 * Draws the news variant of the animated help icon inside PromoIconFrame, which supplies the svg
 * and the rings. While playing, the end of the box's animation reports that the shape is there.
 * While ending, the question mark reports the finish if the pointer or focus started it; otherwise
 * the frame's second ring does.
 */
import { onOwnAnimationEnd, PromoIconFrame, type PromoIconProps } from "./PromoIconFrame";
import styles from "./PromoIcons.module.css";

interface NewsPromoIconProps extends PromoIconProps {
  /**
   * Called while playing only, as the box's handler is removed for the ending.
   */
  onBoxShown: () => void;
}

/** The question mark turns into a box with a star, and back at the end. */
export function NewsPromoIcon({ onBoxShown, phase, ...frame }: NewsPromoIconProps) {
  const isEnding = phase === "ending";
  return (
    <PromoIconFrame {...frame} family="promote-news-icon" isEnding={isEnding}>
      <path d="M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0z" className={styles["promote-news-icon__shape"]} />
      <g
        className={styles["promote-news-icon__question"]}
        onAnimationEnd={isEnding && frame.trigger === "interaction" ? onOwnAnimationEnd(frame.onEnded) : undefined}
      >
        <path d="M9 9.5a3 2.5 0 0 1 6 0c0 2-2 2-3 3.5" />
        <circle cx={12} cy={17} r={1} fill="currentcolor" stroke="none" />
      </g>
      <path
        d="M4 9h16v12H4z"
        className={styles["promote-news-icon__box"]}
        onAnimationEnd={isEnding ? undefined : onOwnAnimationEnd(onBoxShown)}
      />
      <path d="M4 9l2-5h12l2 5" className={styles["promote-news-icon__lines"]} />
      <path
        d="m12 11.5 1 2.1 2.3.3-1.7 1.6.4 2.3-2-1.1-2 1.1.4-2.3-1.7-1.6 2.3-.3z"
        fill="currentcolor"
        stroke="none"
        className={styles["promote-news-icon__star"]}
      />
    </PromoIconFrame>
  );
}
