import styled from "@emotion/styled";
import { createContext, type ReactNode, use, useId, useMemo, useState } from "react";
import { INNER_LAYER_ID, PORTAL_LAYER_ID } from "../store/ids";

type LayerElement = HTMLElement | null;

/** Dialogs go into `inner`, pop-ups into `portal`, tooltips above both. Each covers the whole view. */
const LayersContext = createContext<Record<"inner" | "portal" | "tooltips", LayerElement>>({
  inner: null,
  portal: null,
  tooltips: null,
});

export const useLayers = () => use(LayersContext);

const Layer = styled.div({
  position: "absolute",
  inset: 0,
  zIndex: 102,
  overflow: "clip",
  borderRadius: "inherit",
  pointerEvents: "none",
  "& > *": { pointerEvents: "auto" },
});

export function LayerRoots({ children }: { children: ReactNode }) {
  // A page may show several previews.
  const prefix = useId();
  const [inner, setInner] = useState<LayerElement>(null);
  const [portal, setPortal] = useState<LayerElement>(null);
  const [tooltips, setTooltips] = useState<LayerElement>(null);
  const layers = useMemo(() => ({ inner, portal, tooltips }), [inner, portal, tooltips]);
  return (
    <LayersContext value={layers}>
      <Layer id={prefix + INNER_LAYER_ID} ref={setInner} />
      <Layer id={prefix + PORTAL_LAYER_ID} ref={setPortal} />
      <Layer id={`${prefix}tooltip_portal_container`} ref={setTooltips} />
      {children}
    </LayersContext>
  );
}

/** An element's box in the pixels of `layer`, which differ from the window's in a scaled preview. */
export function measureIn(layer: HTMLElement, element: Element): DOMRect {
  const frame = layer.getBoundingClientRect();
  const scale = frame.width / layer.offsetWidth || 1;
  const { left, top, width, height } = element.getBoundingClientRect();
  return new DOMRect((left - frame.left) / scale, (top - frame.top) / scale, width / scale, height / scale);
}
