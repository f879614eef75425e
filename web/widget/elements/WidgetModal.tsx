/*
 * Shows a dialog in the layer for dialogs instead of the place where it is rendered. The outer
 * component only looks up that layer; the inner one, with the focus trap, mounts once the layer
 * exists, so its container is in the DOM when its effects first run. The backdrop, the close
 * button and Escape all end in `onClose`. No open state is kept here: the parent has to stop
 * rendering the dialog.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { createPortal } from "react-dom";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { useIsPreview, useLocalize } from "../store/store-context";
import { IconButton } from "./buttons";
import { CloseIcon } from "./icons/widget-icons";
import { useLayers } from "./LayerRoots";
import { REDUCED_MOTION } from "./layout";

interface WidgetModalProps {
  /** The id of the element that names the dialog. */
  labelledBy: string;
  icon?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

const fadeIn = keyframes({ from: { opacity: 0 } });
const riseIn = keyframes({ from: { translate: "0 16px" } });

/**
 * The dialog's auto margins centre it in this flex box. Unlike `alignItems: "center"`, they keep
 * the top of a dialog that is too tall within reach of scrolling.
 */
const Backdrop = styled.div(({ theme }) => ({
  position: "absolute",
  inset: 0,
  display: "flex",
  padding: theme.spaces.space6,
  overflowY: "auto",
  background: theme.colors.overlay,
  animation: `${fadeIn} 150ms ease-out`,
}));

const Dialog = styled.div(({ theme }) => ({
  ...theme.typography.basic,
  position: "relative",
  display: "flex",
  flexDirection: "column",
  gap: theme.spaces.space5,
  width: "100%",
  maxWidth: 380,
  margin: "auto",
  padding: theme.spaces.space6,
  borderRadius: theme.borderRadius.xl,
  outline: "none",
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: theme.boxShadow.xl,
  animation: `${riseIn} 300ms ${theme.easings.strongEaseOut}`,
  [REDUCED_MOTION]: { animation: "none" },
}));

const IconCircle = styled.div(({ theme }) => ({
  alignSelf: "center",
  display: "grid",
  placeItems: "center",
  width: 52,
  height: 52,
  borderRadius: "50%",
  background: theme.colors.surfaceVariant,
}));

/**
 * Placed against the dialog, which is `position: "relative"`. The inline end is the left corner in
 * right-to-left text.
 */
const CloseButton = styled(IconButton)({ position: "absolute", top: 8, insetInlineEnd: 8 });

export const ModalHeading = styled.h2(({ theme }) => ({
  ...theme.typography.basicContrast,
  margin: 0,
  textAlign: "center",
}));

/** A dialog over the widget's view. Render it only while it is open. */
export function WidgetModal(props: WidgetModalProps) {
  const { inner } = useLayers();
  // The layer is null on the first render of the roots, and its ref then triggers another render
  // that shows the dialog.
  return inner && createPortal(<OpenModal {...props} />, inner);
}

function OpenModal({ labelledBy, icon, onClose, children }: WidgetModalProps) {
  const localize = useLocalize();
  // The application around a preview stays usable.
  const isModal = !useIsPreview();
  // `aria-modal` takes the same flag, so a preview doesn't declare the page around it out of
  // reach.
  const { containerRef } = useFocusTrap({ initialFocus: "firstElement", keepsTab: isModal });
  // Presses inside the dialog bubble up to here too, hence the check of the target. Listening for
  // the press instead of the click keeps the dialog open when a text selection starts inside it
  // and ends over the backdrop.
  return (
    <Backdrop
      onMouseDown={(event) => event.target === event.currentTarget && onClose()}
      onKeyDown={(event) => {
        if (event.key !== "Escape") return;
        // React events bubble through a portal to the component's React ancestors, so an Escape
        // would otherwise reach their handlers too.
        event.stopPropagation();
        onClose();
      }}
    >
      <Dialog ref={containerRef} role="dialog" aria-modal={isModal} aria-labelledby={labelledBy} tabIndex={-1}>
        {icon && <IconCircle>{icon}</IconCircle>}
        {children}
        <CloseButton aria-label={localize("close")} onClick={onClose}>
          <CloseIcon size={18} />
        </CloseButton>
      </Dialog>
    </Backdrop>
  );
}
