import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import styles from "./draggable.module.css";

interface DraggableHeader {
  isDraggable: boolean;
  containerClassName?: string;
  /** For clickable elements inside the header, whose clicks the drag region would swallow. */
  noDragClassName?: string;
}

/** In the desktop application headers move the window, as a title bar does. */
export function useDraggableHeader(): DraggableHeader {
  if (!desktopBridge().isEnabled()) return { isDraggable: false };
  return { isDraggable: true, containerClassName: styles.draggable, noDragClassName: styles["no-drag"] };
}
