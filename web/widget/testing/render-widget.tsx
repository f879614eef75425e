// Loaded lazily by the widget, and here with the test file, so that no wait includes it.
import "../chat/MainView";
import type { ReactNode } from "react";
import { render } from "vitest-browser-react";
import { WidgetProviders } from "../root/WidgetProviders";
import { getDocumentStyleCache, WidgetRoot } from "../root/WidgetRoot";
import type { WidgetStore } from "../store/widget-store";

/** Renders the whole widget for a store, or only the given view inside the widget's providers. */
export function renderTestWidget(store: WidgetStore, view?: ReactNode) {
  return render(
    <div style={{ width: 380, height: 640, contain: "strict" }}>
      {view ? (
        <WidgetProviders store={store} cache={getDocumentStyleCache()}>
          {view}
        </WidgetProviders>
      ) : (
        <WidgetRoot store={store} />
      )}
    </div>,
  );
}
