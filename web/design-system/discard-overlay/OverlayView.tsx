/*
 * Lays out a header with a close button and a title above the content. It holds no state about
 * closing: a click goes straight to `onClose`, so a caller that wants to ask first passes a
 * handler that does so.
 */
import type { ReactNode } from "react";
import { Close } from "@/icons/lib/Close";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { useDraggableHeader } from "../interaction/use-draggable-header";
import { Text } from "../text/Text";
import styles from "./OverlayView.module.css";

interface OverlayViewProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** A form that takes the whole window. */
export function OverlayView({ title, onClose, children }: OverlayViewProps) {
  // The two classes work as a pair: one goes on the header, the other on the button inside it, to
  // set the button apart from the draggable area.
  const { containerClassName, noDragClassName } = useDraggableHeader();
  return (
    <div className={styles["overlay-view"]}>
      <header className={classNames(styles["overlay-view__header"], containerClassName)}>
        <Button kind="plain" icon={Close} aria-label="Close" className={noDragClassName} onClick={onClose} />
        <Text bold className={styles["overlay-view__title"]}>
          {title}
        </Text>
      </header>
      <main className={styles["overlay-view__content"]}>{children}</main>
    </div>
  );
}
