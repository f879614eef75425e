import { type ReactNode, useEffect, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import styles from "./SkillScene.module.css";

export interface SceneElement {
  content: ReactNode;
  /** Milliseconds until the next element follows. */
  duration: number;
  /** Gives way to the next element, as a typing indicator does to its message. */
  isTransient?: boolean;
  /** What the scene is about. It is all that remains when the scene is over. */
  isOutcome?: boolean;
}

interface SkillSceneProps {
  tone: "purple" | "positive" | "info" | "warning";
  elements: readonly SceneElement[];
}

const LEAVING_TIME = 400;

/** A short chat that acts a skill out: one element after another, until all leave together. */
export function SkillScene({ tone, elements }: SkillSceneProps) {
  const isStill = usePreferReducedMotions();
  const [step, setStep] = useState(0);
  const isOver = isStill || step > elements.length;
  useEffect(() => {
    if (isOver) return;
    const timer = setTimeout(() => setStep(step + 1), elements[step]?.duration ?? LEAVING_TIME);
    return () => clearTimeout(timer);
  }, [isOver, step, elements]);

  return (
    <div aria-hidden="true" className={classNames(styles.stage, styles[`stage--${tone}`])}>
      <div className={classNames(styles.track, step === elements.length && styles["track--leaving"])}>
        {elements.map(({ content, isTransient, isOutcome }, at) => {
          const isShown = isOver ? isOutcome : at <= step && !(isTransient && at < step);
          return (
            isShown && (
              // biome-ignore lint/suspicious/noArrayIndexKey: a scene never changes.
              <div className={styles.element} key={at}>
                {content}
              </div>
            )
          );
        })}
      </div>
    </div>
  );
}
