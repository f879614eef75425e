/*
 * Frames its children as a modal dialog with a scrim behind it. Focus moves to the panel on
 * opening and is kept inside by the focus manager. Escape and a press on the scrim both just call
 * onClose; hiding and unmounting are left to the parent.
 */
import { FloatingFocusManager, useFloating } from "@floating-ui/react";
import { type ReactNode, type Ref, useEffect, useEffectEvent, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { FloatingRefProvider } from "@/design-system/floating/FloatingRef";
import { useFocusReturn } from "@/design-system/focus/focus-return";
import styles from "./guide.module.css";

interface GuideDrawerProps {
  titleId: string;
  /**
   * Only sets a data attribute for the stylesheet. The dialog keeps its focus trap and its key
   * listener until it is unmounted.
   */
  isVisible: boolean;
  onClose: () => void;
  className?: string;
  /**
   * Lands on the outermost element, which SkillGuideDrawer hands to its animation hook.
   */
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** A dialog that slides in from the side. */
export function GuideDrawer({ titleId, isVisible, onClose, className, ref, children }: GuideDrawerProps) {
  // Open is constant because the component is rendered only while the drawer is mounted.
  const { refs, context } = useFloating({ open: true });
  // Receives the initial focus, which is why the panel has tabIndex -1. Without a target the focus
  // manager would pick the first control inside.
  const panel = useRef<HTMLDivElement>(null);
  // The focus manager has returnFocus off, so that it does not return the focus as well.
  useFocusReturn();
  // Lets the listener below, registered once, call the onClose of the latest render.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const handleKeyUp = ({ key }: KeyboardEvent) => key === "Escape" && close();
    // Capturing on the document runs the handler before those of elements inside, so a
    // stopPropagation in a child does not hold Escape back. The removal has to pass the same
    // capture flag, or the listener would stay.
    document.addEventListener("keyup", handleKeyUp, true);
    return () => document.removeEventListener("keyup", handleKeyUp, true);
  }, []);

  return (
    <div ref={ref} className={styles.drawer} data-visible={isVisible}>
      <div aria-hidden data-testid="guide-drawer-scrim" className={styles.scrim} onMouseDown={onClose} />
      <FloatingFocusManager context={context} modal initialFocus={panel} returnFocus={false}>
        <div ref={refs.setFloating} data-floating-ui-focusable className={styles.frame}>
          <FloatingRefProvider floatingRef={refs.floating}>
            <div
              ref={panel}
              role="dialog"
              aria-modal="true"
              aria-labelledby={titleId}
              tabIndex={-1}
              className={classNames(styles.panel, className)}
            >
              {children}
            </div>
          </FloatingRefProvider>
        </div>
      </FloatingFocusManager>
    </div>
  );
}
