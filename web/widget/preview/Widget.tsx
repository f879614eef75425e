import { useEffect, useEffectEvent, useRef } from "react";
import { logError } from "@/foundation/observability/log-error";
import { type CustomRenderer, renderInNewRoot, renderWidget } from "../host-page/render-widget";
import { buildPreviewWidgetOptions, mountWidgetPreview, seedWidgetPreview } from "./mount-widget-preview";
import type { WidgetProps } from "./preview.types";
import type { PreviewWidgetStore } from "./preview-store";
import styles from "./WidgetPreview.module.css";
import { useWidgetPreviewContext } from "./WidgetPreviewContext";

function useCustomerActions(
  store: PreviewWidgetStore | undefined,
  { onCustomerMessage, onRichMessagePostback }: WidgetProps,
) {
  useEffect(() => {
    if (!store || !(onCustomerMessage || onRichMessagePostback)) return;
    return store.on("send_event", ({ event }) => {
      const { eventId, postback, text } = event.properties;
      if (event.type !== "rich_message_postback") {
        if (text) onCustomerMessage?.(event.id, text);
      } else if (eventId && postback) {
        onRichMessagePostback?.(eventId, postback);
      }
    });
  }, [store, onCustomerMessage, onRichMessagePostback]);
}

/** A working chat widget in a React root of its own. Its store belongs to the provider and outlives it. */
export function Widget(props: WidgetProps) {
  const { widgetInstance, setWidgetInstance, widgetRootRef } = useWidgetPreviewContext();
  // Also holds a store whose start failed, which is shown as far as it got and never started again.
  const storeRef = useRef(widgetInstance);

  const start = useEffectEvent((target: HTMLElement, render: CustomRenderer) => {
    const store = mountWidgetPreview(buildPreviewWidgetOptions(target, props, render));
    storeRef.current = store;
    seedWidgetPreview(store, props);
    setWidgetInstance(store);
  });
  useEffect(() => {
    // A target per mount, because the previous root may not have unmounted yet.
    const target = document.createElement("div");
    widgetRootRef.current?.append(target);
    let unmount: (() => void) | undefined;
    const render: CustomRenderer = (root) => {
      unmount = renderInNewRoot(root, target);
    };

    if (storeRef.current) {
      renderWidget(target, { store: storeRef.current }, undefined, undefined, render);
    } else {
      try {
        start(target, render);
      } catch (error) {
        logError("Failed to initialize widget preview:", error);
      }
    }
    return () => {
      target.remove();
      // React can't unmount one root while it commits another.
      queueMicrotask(() => unmount?.());
    };
  }, [widgetRootRef]);

  useCustomerActions(widgetInstance, props);
  return <div ref={widgetRootRef} className={styles.root} />;
}
