/*
 * Wraps a button and, while visible, attaches a tooltip to it that has a title, a text and a
 * confirming button. The wrapper element serves as the anchor, and closing the tooltip or pressing
 * its button both call onDismiss. Visibility is up to the parent, which has to clear isVisible
 * then.
 */
import { type ReactNode, useState } from "react";
import { Button } from "@/design-system/button/Button";
import type { TooltipProps } from "@/design-system/tooltip/tooltip.types";
import { TooltipCopilot } from "@/design-system/tooltip-copilot/TooltipCopilot";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import styles from "./ChannelGuide.module.css";

const SHOW_DELAY = 400;
const NO_ROOM_BESIDE = "(width <= 600px)";

interface ChannelGuideProps extends Pick<TooltipProps, "placement" | "offsetMainAxis" | "offsetCrossAxis"> {
  isVisible: boolean;
  title: string;
  text: string;
  onDismiss: () => void;
  /** The button that it points at. */
  children: ReactNode;
}

/** Points a new user at the next step of a channel's set-up. */
export function ChannelGuide({ isVisible, title, text, onDismiss, children, ...position }: ChannelGuideProps) {
  // State instead of a plain ref: setting it renders again once the element exists, and only then
  // can the tooltip be given its reference element.
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  // In a narrow window the caller's placement and offsets are dropped, which leaves "bottom-end".
  // Otherwise they are spread after that default and override it.
  const isNarrow = useMediaQuery(NO_ROOM_BESIDE);
  return (
    <div ref={setAnchor} className={styles.anchor}>
      {children}
      {isVisible && anchor && (
        <TooltipCopilot
          isVisible
          placement="bottom-end"
          {...(!isNarrow && position)}
          floatingStrategy="fixed"
          portal
          includeShowDelay
          hoverOnDelay={SHOW_DELAY}
          useDismissHookProps={{ outsidePress: false }}
          referenceElement={anchor}
          title={title}
          text={text}
          onClose={onDismiss}
          footer={
            <Button kind="primary" size="sm" onClick={onDismiss}>
              Got it
            </Button>
          }
        />
      )}
    </div>
  );
}
