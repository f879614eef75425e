/*
 * Shares one preview's store and root element between the widget and the controls around it. The
 * store is set once the widget has started, and it outlives the widget because the state belongs
 * to the provider.
 */
import { createContext, type ReactNode, type RefObject, use, useMemo, useRef, useState } from "react";
import type { PreviewWidgetStore } from "./preview-store";

interface WidgetPreviewState {
  /** Absent until the preview has started. */
  widgetInstance: PreviewWidgetStore | undefined;
  setWidgetInstance: (store: PreviewWidgetStore) => void;
  /**
   * `Widget` attaches this to its div and appends a new target to it on each mount.
   */
  widgetRootRef: RefObject<HTMLDivElement | null>;
}

const WidgetPreviewContext = createContext<WidgetPreviewState | null>(null);

/** Holds one preview conversation. To start a fresh one, give the provider a new key. */
export function WidgetPreviewProvider({ children }: { children: ReactNode }) {
  const [widgetInstance, setWidgetInstance] = useState<PreviewWidgetStore>();
  const widgetRootRef = useRef<HTMLDivElement>(null);
  // The setter and the ref keep their identity, so consumers rerender just when the store changes.
  const value = useMemo(() => ({ widgetInstance, setWidgetInstance, widgetRootRef }), [widgetInstance]);
  return <WidgetPreviewContext value={value}>{children}</WidgetPreviewContext>;
}

export function useWidgetPreviewContext(): WidgetPreviewState {
  const context = use(WidgetPreviewContext);
  if (!context) throw new Error("A widget preview must be inside a WidgetPreviewProvider.");
  return context;
}
