import type { CSSProperties } from "react";
import { classNames } from "@/design-system/class-names";
import { onOwnAnimationEnd, PromoIconFrame, type PromoIconProps } from "./PromoIconFrame";
import styles from "./PromoIcons.module.css";

interface ChatPromoIconProps extends PromoIconProps {
  hopCount: number;
  hopCycleMs: number;
  /** The bubble takes over from another shape, so that there is no question mark to begin with. */
  isHandoff?: boolean;
  onBubbleShown: () => void;
}

/** Where the dots start from: the outer two hide behind the question mark, and the middle one is its dot. */
const DOTS = [
  { place: "left", y: 12 },
  { place: "mid", y: 17 },
  { place: "right", y: 12 },
] as const;

/** The question mark turns into a speech bubble with hopping dots, and back at the end. */
export function ChatPromoIcon(props: ChatPromoIconProps) {
  const { hopCount, hopCycleMs, isHandoff = false, onBubbleShown, phase, ...frame } = props;
  const isEnding = phase === "ending";
  const hops = { "--hop-count": hopCount, "--hop-cycle": `${hopCycleMs}ms` } as CSSProperties;
  return (
    <PromoIconFrame
      {...frame}
      family="promote-chat-icon"
      isEnding={isEnding}
      className={isHandoff ? styles["promote-chat-icon--handoff"] : undefined}
      style={frame.trigger === "auto" ? hops : undefined}
    >
      <path
        d="M21 12a9 9 0 0 1-13 8l-5 1 1-5a9 9 0 1 1 17-4Z"
        className={styles["promote-chat-icon__shape"]}
        onAnimationEnd={isEnding ? undefined : onBubbleShown}
      />
      <path
        d="M9 9.5a3 2.5 0 0 1 6 0c0 2-2 2-3 3.5"
        pathLength={1}
        className={styles["promote-chat-icon__curve"]}
        onAnimationEnd={isEnding && frame.trigger === "interaction" ? onOwnAnimationEnd(frame.onEnded) : undefined}
      />
      {DOTS.map(({ place, y }) => (
        <g
          key={place}
          className={classNames(
            styles["promote-chat-icon__dot-group"],
            styles[`promote-chat-icon__dot-group--${place}`],
          )}
        >
          <circle
            cx={12}
            cy={y}
            r={1}
            fill="currentcolor"
            stroke="none"
            className={classNames(styles["promote-chat-icon__dot"], styles[`promote-chat-icon__dot--${place}`])}
          />
        </g>
      ))}
    </PromoIconFrame>
  );
}
