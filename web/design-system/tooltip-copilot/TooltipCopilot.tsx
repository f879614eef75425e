import type { ReactNode } from "react";
import { Tooltip } from "../tooltip/Tooltip";
import { TooltipMedia } from "../tooltip/TooltipMedia";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./TooltipCopilot.module.css";

interface TooltipCopilotProps
  extends Pick<
    TooltipProps,
    | "isVisible"
    | "placement"
    | "triggerRenderer"
    | "referenceElement"
    | "floatingStrategy"
    | "portal"
    | "includeShowDelay"
    | "useDismissHookProps"
    | "hoverOnDelay"
    | "offsetMainAxis"
    | "offsetCrossAxis"
    | "arrowOffsetX"
    | "arrowOffsetY"
  > {
  title: ReactNode;
  text: ReactNode;
  image?: { src: string; alt: string };
  /** Under the text, for example the steps of a tour. */
  footer?: ReactNode;
  onClose: () => void;
}

/** It stays, so what opens above the page must cover it. */
const ON_PAGE = { zIndex: "calc(var(--stacking-context-floating) - 1)" };

/** Highlights a new feature and stays until the user acknowledges it. */
export function TooltipCopilot({ title, text, image, footer, onClose, ...position }: TooltipCopilotProps) {
  return (
    <Tooltip {...position} style={ON_PAGE} triggerOnHover={position.isVisible === undefined} onClose={onClose}>
      <TooltipMedia
        title={title}
        text={
          <>
            {text}
            {footer && <div className={styles.footer}>{footer}</div>}
          </>
        }
        image={image}
        handleCloseAction={onClose}
      />
    </Tooltip>
  );
}
