import { type AnimationEvent, type CSSProperties, Fragment, type ReactNode, type Ref } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./PromoIcons.module.css";
import type { AnimationPhase, AnimationTrigger } from "./use-help-animation";

export interface PromoIconProps {
  ref?: Ref<HTMLSpanElement>;
  phase: AnimationPhase;
  trigger: AnimationTrigger;
  /** The question mark is back. */
  onEnded: () => void;
}

/** Ignores the animations of the parts inside the element. */
export const onOwnAnimationEnd = (callback: () => void) => (event: AnimationEvent) => {
  if (event.target === event.currentTarget) callback();
};

interface FrameProps extends Omit<PromoIconProps, "phase"> {
  family: "promote-chat-icon" | "promote-news-icon";
  isEnding: boolean;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}

/** An automatic animation also sends out two rings, when it starts and when it ends. */
export function PromoIconFrame(props: FrameProps) {
  const { ref, family, trigger, isEnding, onEnded, className, style, children } = props;
  const ripple = styles[`${family}__ripple`];
  return (
    <span
      ref={ref}
      aria-hidden
      style={style}
      className={classNames(
        styles[family],
        styles[`${family}--${isEnding ? "ending" : "playing"}`],
        trigger === "interaction" && styles[`${family}--interaction`],
        className,
      )}
    >
      {trigger === "auto" && (
        // New elements at the end, since the same animation wouldn't start again.
        <Fragment key={String(isEnding)}>
          <span className={ripple} />
          <span
            className={classNames(ripple, styles[`${family}__ripple--second`])}
            onAnimationEnd={isEnding ? onEnded : undefined}
          />
        </Fragment>
      )}
      <svg
        viewBox="0 0 24 24"
        width={20}
        height={20}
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
