/*
 * Draws a source as a labelled section with a header and a body. A context decides where it goes:
 * in place within the page, or in a portal on the document's body, where the overlay adds a focus
 * trap and closing by Escape. Both ways end in the same column, which decides once, when it
 * mounts, whether to slide in.
 */
import { type ReactNode, use, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useEscapeToClose } from "@/design-system/discard-overlay/use-escape-to-close";
import { FloatingRefProvider } from "@/design-system/floating/FloatingRef";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { useSkipInitialOverlayAnimation } from "@/design-system/motion/skip-initial-overlay-animation-context";
import { Close } from "@/icons/lib/Close";
import { FirstRenderContext } from "./first-render-context";
import styles from "./SourceModalColumn.module.css";
import { SourceOverlayContext } from "./source-overlay-context";

interface SourceModalColumnProps {
  ariaLabel: string;
  titleNode: ReactNode;
  /** Between title and actions; below them in a narrow window. */
  centerNode?: ReactNode;
  actionsNode?: ReactNode;
  /** Slides in when it opens. */
  animated?: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** The frame of an open knowledge source. It covers the page below it. */
export function SourceModalColumn(props: SourceModalColumnProps) {
  const isOverlay = use(SourceOverlayContext);
  // A portal moves only the DOM nodes. Contexts from above still reach the column, among them the
  // one for the first render.
  return isOverlay ? createPortal(<Overlay {...props} />, document.body) : <Column {...props} />;
}

function Overlay(props: SourceModalColumnProps) {
  const { containerRef } = useFocusTrap();
  // Points to the empty element after the column. It lies inside the focus trap's container, so
  // what is rendered into it stays within the trap.
  const floatingRef = useRef<HTMLDivElement>(null);
  // Only the overlay listens for Escape; a column in the page closes by its button or by what the
  // caller adds.
  useEscapeToClose({ isEnabled: true, onClose: props.onClose });
  return (
    <div ref={containerRef} className={styles.overlay}>
      <FloatingRefProvider floatingRef={floatingRef}>
        <Column {...props} />
        <div ref={floatingRef} />
      </FloatingRefProvider>
    </div>
  );
}

function Column({
  ariaLabel,
  titleNode,
  centerNode,
  actionsNode,
  animated = true,
  onClose,
  children,
}: SourceModalColumnProps) {
  const firstRender = use(FirstRenderContext);
  const isSkipped = useSkipInitialOverlayAnimation();
  // Kept in state so that the answer of the first render holds: a later change of the ref or the
  // props neither starts nor removes the animation on an open source. With `animated` true, a ref
  // still at false and no skipping, it slides in; with the ref at true it appears at once. Without
  // a ref, only the other two conditions count.
  const [isAnimated] = useState(() => animated && !firstRender?.current && !isSkipped);
  // The header takes the container class, and each part inside it the class against dragging. A
  // new part of the header needs that class too.
  const { containerClassName, noDragClassName } = useDraggableHeader();
  return (
    <section aria-label={ariaLabel} className={classNames(styles.column, isAnimated && styles["column--animated"])}>
      <header className={classNames(styles.header, containerClassName)}>
        <Button
          kind="plain"
          size="sm"
          icon={Close}
          aria-label="Close source"
          className={noDragClassName}
          onClick={onClose}
        />
        <div className={classNames(styles.title, noDragClassName)}>{titleNode}</div>
        {centerNode && <div className={classNames(styles.center, noDragClassName)}>{centerNode}</div>}
        <div className={classNames(styles.actions, noDragClassName)}>{actionsNode}</div>
      </header>
      {children}
    </section>
  );
}

interface SourceModalBodyProps extends React.ComponentProps<"div"> {
  /** The content is as high as the body and scrolls itself. */
  fill?: boolean;
}

/**
 * Other props go to the outer element, except `className`, which is replaced by the classes set
 * here.
 */
export const SourceModalBody = ({ fill = false, children, ...others }: SourceModalBodyProps) => (
  <div {...others} className={classNames(styles.body, fill && styles["body--fill"])}>
    <div className={styles.content}>{children}</div>
  </div>
);
