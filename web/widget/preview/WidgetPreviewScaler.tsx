import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import styles from "./preview-panel.module.css";

const WIDTH = 420;
const HEIGHT = 800;

/** The `size` of a `WidgetPreview` inside the scaler. */
export const PANEL_PREVIEW_SIZE = { width: `${WIDTH}px`, height: `${HEIGHT}px` };
/** The class of a side panel that holds a preview. It needs a height. */
export const previewPanelClassName = styles.panel;

const getScale = (width: number, height: number) =>
  width <= 0 || height <= 0 ? 1 : Math.min(1, width / WIDTH, height / HEIGHT);

/** Shrinks a preview of `PANEL_PREVIEW_SIZE` to fit its parent. */
export function WidgetPreviewScaler({ children }: { children: ReactNode }) {
  const containerRef = useRef<HTMLDivElement>(null);
  const [scale, setScale] = useState(1);

  useLayoutEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    const measure = () => setScale(getScale(container.clientWidth, container.clientHeight));
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(container);
    return () => observer.disconnect();
  }, []);

  return (
    <div ref={containerRef} className={styles.scaler}>
      <div className={styles.scaler__frame} style={{ width: WIDTH * scale, height: HEIGHT * scale }}>
        <div className={styles.scaler__content} style={{ ...PANEL_PREVIEW_SIZE, transform: `scale(${scale})` }}>
          {children}
        </div>
      </div>
    </div>
  );
}
