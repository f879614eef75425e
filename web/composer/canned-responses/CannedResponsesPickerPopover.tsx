/*
 * Provides the floating frame that the canned response views share, anchored to the editor, and
 * closes it on Escape or a press outside. The notice reuses this frame to show a text and the
 * bottom bar in place of a list.
 */
import { type ReactNode, type RefObject, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { PickerLayer } from "../picker/PickerLayer";
import { usePickerKeys } from "../picker/picker-keys";
import { CannedResponsesBottomBar, type CannedResponsesBottomBarProps } from "./CannedResponsesBottomBar";
import styles from "./CannedResponsesPicker.module.css";

interface CannedResponsesPickerPopoverProps {
  editorRef: RefObject<HTMLElement | null>;
  className?: string;
  onClose: () => void;
  children: ReactNode;
}

export function CannedResponsesPickerPopover(props: CannedResponsesPickerPopoverProps) {
  const { editorRef, className, onClose, children } = props;
  const ref = useRef<HTMLDivElement>(null);
  // The editor counts as inside, so a click into the text doesn't close the picker.
  useClickOutside([ref, editorRef], () => onClose());
  // `void` drops whatever `onClose` returns, so the key handler's own result is always undefined.
  usePickerKeys({ Escape: () => void onClose() });
  return (
    <PickerLayer
      ref={ref}
      anchor={editorRef.current}
      role="dialog"
      aria-label="Canned responses picker"
      className={classNames(styles.picker, className)}
    >
      {children}
    </PickerLayer>
  );
}

/** Says why there is nothing to pick. */
export function CannedResponsesPickerNotice({
  text,
  addButton,
  settingsItems,
  ...popover
}: Omit<CannedResponsesPickerPopoverProps, "children"> & CannedResponsesBottomBarProps & { text: string }) {
  // The rest props carry `editorRef`, `className` and `onClose` on to the frame.
  return (
    <CannedResponsesPickerPopover {...popover}>
      <p className={styles.notice}>{text}</p>
      <CannedResponsesBottomBar {...{ addButton, settingsItems }} />
    </CannedResponsesPickerPopover>
  );
}
