import {
  autoUpdate,
  flip,
  offset,
  shift,
  useFloating,
  useMergeRefs,
  useTransitionStyles,
  type VirtualElement,
} from "@floating-ui/react";
import { type ReactNode, type Ref, useLayoutEffect, useState } from "react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import styles from "./InlineTextActionsBar.module.css";

const GAP = 8;

/** Follows the page's text selection, and stays where it was when the focus moves to a menu. */
export function useSelectionReference(): VirtualElement {
  const [reference] = useState(() => {
    let box = new DOMRect();
    return {
      getBoundingClientRect() {
        const selection = getSelection();
        if (selection && !selection.isCollapsed) box = selection.getRangeAt(0).getBoundingClientRect();
        return box;
      },
    };
  });
  return reference;
}

interface InlineTextActionsBarProps {
  ref?: Ref<HTMLDivElement>;
  isVisible: boolean;
  reference: VirtualElement;
  /** The element that the bar stays within, horizontally. */
  getBoundary: () => Element | null;
  /** The bar moves when this changes. */
  selectionKey: string | null;
  onFocusInsideChange?: (isInside: boolean) => void;
  children: ReactNode;
}

/** A bar of actions that floats above selected text. It works with any editor. */
export function InlineTextActionsBar(props: InlineTextActionsBarProps) {
  const { ref, isVisible, reference, getBoundary, selectionKey, onFocusInsideChange, children } = props;
  const { refs, floatingStyles, context, update } = useFloating({
    open: isVisible,
    placement: "top",
    strategy: "fixed",
    transform: false,
    middleware: [
      offset(GAP),
      flip({ padding: GAP }),
      shift(() => ({ boundary: getBoundary() ?? undefined, padding: GAP })),
    ],
    whileElementsMounted: autoUpdate,
  });
  const attach = useMergeRefs([refs.setFloating, ref]);
  const transition = useTransitionStyles(context, {
    duration: 100,
    initial: ({ side }) => ({ opacity: 0, transform: `translateY(${side === "bottom" ? -4 : 4}px)` }),
  });

  useLayoutEffect(() => refs.setPositionReference(reference), [refs, reference]);
  useLayoutEffect(() => {
    if (isVisible && selectionKey) update();
  }, [isVisible, selectionKey, update]);

  if (!transition.isMounted) return null;
  return (
    <FloatingPortal>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the click is only kept from the composer, which would take the focus. */}
      <div
        ref={attach}
        role="toolbar"
        aria-label="Text actions"
        data-testid="inline-text-actions"
        className={styles.bar}
        style={{ ...floatingStyles, ...transition.styles }}
        inert={!isVisible}
        onClick={(event) => event.stopPropagation()}
        onFocus={() => onFocusInsideChange?.(true)}
        onBlur={({ currentTarget, relatedTarget }) =>
          !currentTarget.contains(relatedTarget) && onFocusInsideChange?.(false)
        }
      >
        {children}
      </div>
    </FloatingPortal>
  );
}
