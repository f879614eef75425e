/*
 * Renders the overlay and the dialog box, and joins focus handling, dismissal and naming.
 * `ModalBase` supplies a `FloatingTree` unless it sits inside another floating node, and
 * `ModalNode` registers itself in the tree, so that Escape can tell which layers are open inside
 * which dialog. Content reaches back through context: `useDialogTitle` in a child sets the title
 * id that can name the box. There is no open state here; closing means calling `onClose`, and the
 * parent then unmounts the dialog.
 */
import {
  FloatingFocusManager,
  FloatingNode,
  FloatingTree,
  useFloating,
  useFloatingNodeId,
  useFloatingParentNodeId,
} from "@floating-ui/react";
import { type CSSProperties, type PointerEvent, type ReactNode, type RefObject, useRef, useState } from "react";
import { InDialogContext } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { classNames } from "../class-names";
import { FloatingRefProvider } from "../floating/FloatingRef";
import { useFocusReturn } from "../focus/focus-return";
import styles from "./Modal.module.css";
import { DialogTitleContext } from "./use-dialog-title";
import { useEscapeToDismiss } from "./use-escape-to-dismiss";

export interface ModalBaseProps {
  /** Without it the user can't close the dialog; the parent does so by unmounting it. */
  onClose?: () => void;
  closeOnEscPress?: boolean;
  closeOnOverlayPress?: boolean;
  size?: "small" | "medium" | "large" | "xlarge";
  variant?: "introduction" | "fullSpaceContent";
  returnFocusTo?: RefObject<HTMLElement | null>;
  className?: string;
  style?: CSSProperties;
  "aria-label"?: string;
  "aria-labelledby"?: string;
  "data-testid"?: string;
  children?: ReactNode;
}

/**
 * The focus manager counts these as inside the dialog, so toasts stay reachable while the rest of
 * the page is blocked.
 */
const getToasts = () => [...document.querySelectorAll("[data-toasts]")];

/** A dialog's overlay and box, for callers that compose the content themselves. */
export function ModalBase(props: ModalBaseProps) {
  // `ModalNode` is a separate component because its `useFloatingNodeId` needs the tree above it. A
  // nested dialog joins the outer tree, where it counts as an open layer of the outer dialog.
  const isNested = useFloatingParentNodeId() !== null;
  if (isNested) return <ModalNode {...props} />;
  return (
    <FloatingTree>
      <ModalNode {...props} />
    </FloatingTree>
  );
}

function ModalNode({
  onClose,
  closeOnEscPress = true,
  closeOnOverlayPress = false,
  size,
  variant,
  returnFocusTo,
  className,
  children,
  ...others
}: ModalBaseProps) {
  const nodeId = useFloatingNodeId();
  const { refs, context } = useFloating({ nodeId, open: true });
  const boxRef = useRef<HTMLDivElement>(null);
  // A press in the box that is released on the overlay fires a click whose target is the overlay,
  // so the click alone can't tell where the press began.
  const isPressOnOverlay = useRef(false);
  // Set from a heading's layout effect, so the name is in place before the browser paints, and
  // cleared when that heading unmounts.
  const [titleId, setTitleId] = useState<string>();
  // Puts `returnFocusTo` ahead of the earlier focused elements; the focus manager's own return is
  // turned off below.
  useFocusReturn((focusedBefore) => [returnFocusTo?.current, ...focusedBefore]);
  // With `closeOnEscPress` off the dialog still takes its place in the Escape stack, so the key
  // doesn't close a dialog beneath it.
  useEscapeToDismiss(nodeId, closeOnEscPress ? onClose : undefined);

  const isOverlay = (event: PointerEvent | React.MouseEvent) => event.target === event.currentTarget;
  return (
    <FloatingNode id={nodeId}>
      <FloatingFocusManager
        context={context}
        modal
        initialFocus={boxRef}
        returnFocus={false}
        getInsideElements={getToasts}
      >
        {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same. */}
        <div
          ref={refs.setFloating}
          // Or an open list in the dialog would count as what has to keep the focus, and lose it to the dialog.
          data-floating-ui-focusable
          className={styles["modal-base__overlay"]}
          data-testid="qtro-modal-overlay"
          onPointerDown={(event) => {
            isPressOnOverlay.current = isOverlay(event);
          }}
          // A text selection dragged from the box onto the overlay isn't an overlay click.
          onClick={(event) => {
            if (closeOnOverlayPress && isPressOnOverlay.current && isOverlay(event)) onClose?.();
          }}
        >
          <FloatingRefProvider floatingRef={refs.floating}>
            <div
              {...others}
              aria-labelledby={others["aria-labelledby"] ?? (others["aria-label"] ? undefined : titleId)}
              ref={boxRef}
              role="dialog"
              aria-modal="true"
              tabIndex={-1}
              className={classNames(
                styles["modal-base"],
                size && styles[`modal-base--${size}`],
                variant === "fullSpaceContent" && styles["modal-base--full-space"],
                variant === "introduction" && styles["modal-base--introduction"],
                className,
              )}
            >
              <InDialogContext value={true}>
                <DialogTitleContext value={setTitleId}>{children}</DialogTitleContext>
              </InDialogContext>
            </div>
          </FloatingRefProvider>
        </div>
      </FloatingFocusManager>
    </FloatingNode>
  );
}
