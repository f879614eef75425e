import { type ReactNode, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import { Text } from "@/design-system/text/Text";
import { TypingText } from "@/design-system/typing-text/TypingText";
import styles from "./InboxProductTour.module.css";
import type { StepContent } from "./tour-registry";

export function TourStepCard({ header, text, image, footer }: StepContent & { footer: ReactNode }) {
  const { containerRef } = useFocusTrap({ initialFocus: "firstElement" });
  const { ref, isTopFade, isBottomFade, onScroll } = useScrollFade();
  return (
    <div ref={containerRef} className={styles.card}>
      <div
        ref={ref}
        onScroll={onScroll}
        data-top-fade={isTopFade}
        data-bottom-fade={isBottomFade}
        className={styles.card__content}
      >
        {image}
        <Text as="div" size="lg" bold>
          {header}
        </Text>
        <Text as="div" id="user-guide-step-typed-text" aria-live="polite" aria-atomic="true">
          {text}
        </Text>
      </div>
      <div className={styles.actions}>{footer}</div>
    </div>
  );
}

interface TourTypingBubblesProps {
  headerMessage: string;
  message: string;
  cta?: ReactNode;
}

/** Types the header, then the message, and then shows the buttons. */
export function TourTypingBubbles({ headerMessage, message, cta }: TourTypingBubblesProps) {
  const [stage, setStage] = useState<"header" | "message" | "cta">("header");
  const { containerRef } = useFocusTrap({ initialFocus: "firstElement", focusTrigger: stage === "cta" });
  const typingAnimation = !usePreferReducedMotions();
  return (
    <div ref={containerRef} className={styles.bubbles}>
      <Text as="div" bold className={styles.bubble}>
        <TypingText
          text={headerMessage}
          typingAnimation={typingAnimation}
          typingDelay={200}
          onTypingEnd={() => setStage("message")}
        />
      </Text>
      {stage !== "header" && (
        <Text as="div" className={styles.bubble}>
          <TypingText
            text={message}
            typingAnimation={typingAnimation}
            typingDelay={0}
            onTypingEnd={() => setStage("cta")}
          />
        </Text>
      )}
      {stage === "cta" && cta && <div className={classNames(styles.bubble, styles.actions)}>{cta}</div>}
    </div>
  );
}
