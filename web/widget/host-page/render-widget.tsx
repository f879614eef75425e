/*
 * Mounts the widget's React tree and, given a channel and a markup renderer, shows the launcher
 * and the lightbox in the host page. Store events drive this: they ask for a layer to be rendered
 * or for a method of a host page element to be called, and the answers to property queries return
 * as store events. The layers are connected before the tree is mounted, so an event emitted during
 * mounting already finds its listener.
 */
import type { ReactElement } from "react";
import { createRoot } from "react-dom/client";
import { newRequestId } from "@/foundation/async/request-id";
import type { FrameConnection } from "@/foundation/frame-channel/frame-channel";
import { WidgetRoot, type WidgetRootProps } from "../root/WidgetRoot";
import type { ElementProperties } from "../store/store-events.types";
import type { WidgetStore } from "../store/widget-store";
import type { LayerLabel } from "./host-protocol.types";

type HostChannel = Pick<FrameConnection, "call">;

export interface MarkupRenderer {
  /** Calls `onMarkup` with the layer's markup, and again whenever that changes. */
  render: (label: LayerLabel, onMarkup: (markup: string) => Promise<unknown>) => void;
  remove: (label: LayerLabel) => void;
}

/**
 * An unmount function, such as renderInNewRoot returns, fits this type, but renderWidget drops it.
 * A caller that has to unmount must keep it in a renderer of its own.
 */
export type CustomRenderer = (root: ReactElement, target: Element) => void;

/** Returns a function that unmounts the root. Generated ids are unique across all roots of the page. */
export function renderInNewRoot(element: ReactElement, target: Element): () => void {
  // React makes ids unique within one root only, so two roots on a page could repeat each other's
  // without different prefixes.
  const root = createRoot(target, { identifierPrefix: `qtro${newRequestId().slice(0, 6)}` });
  root.render(element);
  return () => root.unmount();
}

/**
 * The listeners are not removed again, so connect a store once: a second time would send each
 * element call twice.
 */
function connectLayers(store: WidgetStore, channel: HostChannel, markup: MarkupRenderer): void {
  const warn = (error: unknown) => console.warn("The host page refused a call:", error);
  // A refused call ends as a warning and a promise resolved with undefined. Callers can therefore
  // leave it unawaited, and the markup renderer doesn't learn of the refusal.
  const call = (method: string, ...args: unknown[]) => channel.call(method, ...args).catch(warn);
  const renderMinimized = () => markup.render("minimized", (html) => call("renderCrossFrameMarkup", html));

  // The launcher is rendered right away, whereas the lightbox waits for its event.
  renderMinimized();
  store.on("render-minimized", renderMinimized);
  store.on("render-image-lightbox", () => markup.render("lightbox", (html) => call("renderLightboxMarkup", html)));
  store.on("remove-image-lightbox", () => {
    markup.remove("lightbox");
    void call("removeLightboxMarkup");
  });
  store.on("call-element-method", (elementCall) => call("callElementMethod", elementCall));
  store.on("call-lightbox-element-method", (elementCall) => call("callLightboxElementMethod", elementCall));
  store.on("set-live-announcer-message", (message) => call("setLiveAnnouncerMessage", message));
  // This uses the channel directly, because the wrapper above would turn a refusal into an
  // undefined answer. When the call is refused no response is emitted, so whoever asks must cope
  // with silence.
  store.on("get-element-properties-request", (query) => {
    channel
      .call<ElementProperties>("getElementProperties", query)
      .then((properties) => store.emit("get-element-properties-response", properties), warn);
  });
  store.on("get-lightbox-element-properties", (query) => {
    // Without both leading parts of the query nothing is asked, and no response follows.
    if (!query[0] || !query[1]) return;
    channel
      .call<ElementProperties>("getLightboxElementProperties", query)
      .then((properties) => store.emit("get-lightbox-element-properties-response", properties), warn);
  });
}

/** Mounts the widget. With a channel and a markup renderer, the launcher and the lightbox show in the host page. */
export function renderWidget(
  target: Element,
  props: WidgetRootProps & { store: WidgetStore },
  channel?: HostChannel,
  markupRenderer?: MarkupRenderer,
  customRenderer: CustomRenderer = renderInNewRoot,
): void {
  // With just one of the two, the widget still mounts but nothing is connected to the host page.
  if (channel && markupRenderer) connectLayers(props.store, channel, markupRenderer);
  customRenderer(<WidgetRoot {...props} />, target);
}
