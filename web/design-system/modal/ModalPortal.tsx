import type { ReactNode } from "react";
import { createPortal } from "react-dom";
import styles from "./Modal.module.css";

interface ModalPortalProps {
  zIndex?: number;
  children: ReactNode;
}

/** Renders its children in a portal, outside the screen that opened them. */
export function ModalPortal({ zIndex = 1000, children }: ModalPortalProps) {
  return createPortal(
    <div className={styles["modal-portal"]} style={{ zIndex }}>
      {children}
    </div>,
    document.body,
  );
}
