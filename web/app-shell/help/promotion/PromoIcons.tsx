/*
 * Draws the news and chat icons on one shared frame, which sets the classes for family, phase and
 * trigger and leaves the movement to the stylesheet. The frame listens for the end of its own
 * outermost animation, and notify turns that single event into "shape shown" or "ended" depending
 * on the phase. Both phases therefore need an animation on the outermost element, or the caller is
 * never told to go on.
 */
import type { CSSProperties, ReactNode, Ref } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./PromoIcons.module.css";
import type { AnimationPhase } from "./use-help-animation";

interface PromoIconProps {
  ref?: Ref<HTMLSpanElement>;
  phase: AnimationPhase;
  trigger: "auto" | "interaction";
}

interface FrameProps extends PromoIconProps {
  /**
   * Prefix of all class names in the frame, so each family needs the same set of them in the
   * stylesheet.
   */
  family: "promote-chat-icon" | "promote-news-icon";
  style?: CSSProperties;
  /** The outermost element's own animation has ended; those of its parts don't count. */
  onAnimationEnd: () => void;
  children: ReactNode;
}

/** The question mark turns into another shape, and back at the end. An automatic start also sends out two rings. */
function PromoIcon({ ref, phase, trigger, family, style, onAnimationEnd, children }: FrameProps) {
  return (
    <span
      ref={ref}
      aria-hidden
      style={style}
      className={classNames(
        styles[family],
        styles[`${family}--${phase}`],
        trigger === "interaction" && styles[`${family}--interaction`],
      )}
      onAnimationEnd={(event) => {
        // animationend bubbles, so the rings, the svg and its parts would otherwise trigger this
        // as well.
        if (event.target === event.currentTarget) onAnimationEnd();
      }}
    >
      {trigger === "auto" && (
        <>
          <span className={styles[`${family}__ripple`]} />
          <span className={classNames(styles[`${family}__ripple`], styles[`${family}__ripple--second`])} />
        </>
      )}
      <svg
        viewBox="0 0 24 24"
        width={24}
        height={24}
        fill="none"
        stroke="currentcolor"
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
        className={styles[`${family}__svg`]}
        aria-hidden
      >
        {children}
      </svg>
    </span>
  );
}

/**
 * The phase is taken at render time, so the handler of a playing icon reports the shape and that
 * of an ending one the end.
 */
const notify = (phase: AnimationPhase, onShown: () => void, onEnded: () => void) => () =>
  phase === "playing" ? onShown() : onEnded();

interface NewsPromoIconProps extends PromoIconProps {
  onBoxShown: () => void;
  onEnded: () => void;
}

/**
 * The box callbacks are taken out of the props, so that the rest can be spread onto the frame.
 */
export const NewsPromoIcon = ({ onBoxShown, onEnded, ...props }: NewsPromoIconProps) => (
  <PromoIcon {...props} family="promote-news-icon" onAnimationEnd={notify(props.phase, onBoxShown, onEnded)}>
    <path d="M4 8h16v12H4zM4 8l2-4h12l2 4" className={styles["promote-news-icon__box"]} />
    <path d="m12 11 .9 1.8 2 .3-1.5 1.4.4 2-1.8-1-1.8 1 .4-2-1.5-1.4 2-.3z" />
  </PromoIcon>
);

interface ChatPromoIconProps extends PromoIconProps {
  hopCount: number;
  hopCycleMs: number;
  onBubbleShown: () => void;
  onEnded: () => void;
}

/**
 * The hop count and cycle reach the stylesheet as custom properties, such as 900 as "900ms". The
 * three dots sit at x 8, 12 and 16 and start 0, 120 and 240 ms late, which makes them hop one
 * after the other.
 */
export const ChatPromoIcon = ({ hopCount, hopCycleMs, onBubbleShown, onEnded, ...props }: ChatPromoIconProps) => (
  <PromoIcon
    {...props}
    family="promote-chat-icon"
    style={{ "--hop-count": hopCount, "--hop-cycle": `${hopCycleMs}ms` } as CSSProperties}
    onAnimationEnd={notify(props.phase, onBubbleShown, onEnded)}
  >
    <path d="M21 12a9 9 0 0 1-13 8l-5 1 1-5a9 9 0 1 1 17-4Z" className={styles["promote-chat-icon__shape"]} />
    {["left", "mid", "right"].map((place, index) => (
      <g key={place} className={styles["promote-chat-icon__dot-group"]} style={{ animationDelay: `${index * 120}ms` }}>
        <circle cx={8 + index * 4} cy={12} r={1} fill="currentcolor" stroke="none" />
      </g>
    ))}
  </PromoIcon>
);
