import { useEffect } from "react";
import { createPortal } from "react-dom";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { useLayers } from "../elements/LayerRoots";
import { isFullViewportEnabled } from "../store/conditions";
import { useIsPreview, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { Lightbox } from "./Lightbox";
import { updateLightboxState } from "./lightbox-state";

function OpenLightbox() {
  const { containerRef } = useFocusTrap({ keepsTab: !useIsPreview() });
  return (
    <div ref={containerRef} style={{ display: "contents" }}>
      <Lightbox />
    </div>
  );
}

/** Shows the open lightbox over the widget, or over the host page where the widget's frame is too small for it. */
export function LightboxLayer() {
  const store = useWidgetStore();
  const { inner } = useLayers();
  const place = useWidgetSelector((store) => {
    const { lightbox, embedded, mobile } = store.getApplicationState();
    if (lightbox.state === "closed") return null;
    return !embedded || mobile || isFullViewportEnabled(store) ? "widget" : "host-page";
  });

  useEffect(() => {
    if (place !== "host-page") return;
    const opener = document.activeElement;
    store.emit("render-image-lightbox");
    return () => {
      store.emit("remove-image-lightbox");
      // The host page gives the focus back to the frame, but not to the element that had it.
      if (opener instanceof HTMLElement) window.addEventListener("focus", () => opener.focus(), { once: true });
    };
  }, [store, place]);
  useEffect(() => () => updateLightboxState(store, { state: "closed" }), [store]);

  if (place !== "widget" || !inner) return null;
  return createPortal(<OpenLightbox />, inner);
}
