import type { ReactNode } from "react";
import { WidgetPreviewProvider } from "./WidgetPreviewContext";
import { previewPanelClassName, WidgetPreviewScaler } from "./WidgetPreviewScaler";

/** The side panel of a settings screen, around a preview of `PANEL_PREVIEW_SIZE`. Its widget lives as long as it does. */
export function WidgetPreviewPanel({ children }: { children?: ReactNode }) {
  return (
    <aside aria-label="Widget preview" className={previewPanelClassName}>
      <WidgetPreviewProvider>
        <WidgetPreviewScaler>{children}</WidgetPreviewScaler>
      </WidgetPreviewProvider>
    </aside>
  );
}
