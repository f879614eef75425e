/*
 * Covers the window with a section that is rendered into the body, traps the focus and has a
 * header with a close button. Escape closes it too, unless something on top should close first.
 * The content comes from the parent, and the overlay recognizes an open question panel in it by a
 * data attribute alone.
 */
import { type ReactNode, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useEscapeToClose } from "@/design-system/discard-overlay/use-escape-to-close";
import { FloatingRefProvider } from "@/design-system/floating/FloatingRef";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { Heading } from "@/design-system/heading/Heading";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { useSkipInitialOverlayAnimation } from "@/design-system/motion/skip-initial-overlay-animation-context";
import { noop } from "@/foundation/async/noop";
import { Close } from "@/icons/lib/Close";
import styles from "./MissingAnswersOverlay.module.css";

interface MissingAnswersOverlayProps {
  /**
   * Without it the overlay can't be closed: the button is disabled and Escape is off.
   */
  onClose?: () => void;
  animated?: boolean;
  children: ReactNode;
}

/** Whatever Escape closes first. */
const BLOCKERS = '[data-missing-answers-question-editor], [role="menu"]';

/** Shows an AI agent's knowledge gaps over the whole window. */
export function MissingAnswersOverlay({ onClose, animated = true, children }: MissingAnswersOverlayProps) {
  const isSkipped = useSkipInitialOverlayAnimation();
  // Settled on the first render. Later changes to the prop or the context don't add or remove the
  // class, which could start the animation on an overlay that is already open.
  const [isAnimated] = useState(animated && !isSkipped);
  const { containerRef } = useFocusTrap<HTMLElement>();
  const floatingRef = useRef<HTMLDivElement>(null);
  const { containerClassName, noDragClassName } = useDraggableHeader();
  // With a question open, the first Escape closes its panel and removes the attribute, and the
  // next one closes the overlay.
  useEscapeToClose({
    isEnabled: onClose !== undefined,
    onClose: onClose ?? noop,
    // Checked anew through the DOM whenever it is called. The question panel and menus are
    // searched for inside the overlay, but modal dialogs in the whole document, because they may
    // be rendered outside it.
    isBlocked: () =>
      Boolean(
        containerRef.current?.querySelector(BLOCKERS) ?? document.querySelector('[role="dialog"][aria-modal="true"]'),
      ),
  });
  // The portal frees the overlay from the clipping and stacking of its parent's elements, while
  // React context still reaches it. The empty div at the end is the element behind floatingRef,
  // and it lies inside the section that traps the focus.
  return createPortal(
    <section
      ref={containerRef}
      aria-label="Knowledge gaps"
      className={classNames(styles.overlay, isAnimated && styles["overlay--animated"])}
    >
      <FloatingRefProvider floatingRef={floatingRef}>
        <header className={classNames(styles.header, containerClassName)}>
          <Button
            kind="plain"
            icon={Close}
            aria-label="Close knowledge gaps"
            className={noDragClassName}
            disabled={!onClose}
            onClick={onClose}
          />
          <Heading as="h1" size="xs" className={styles.title}>
            Knowledge gaps
          </Heading>
        </header>
        <main className={styles.content}>{children}</main>
        <div ref={floatingRef} />
      </FloatingRefProvider>
    </section>,
    document.body,
  );
}
