import type { ElementCall, ElementProperties, ElementQuery, WidgetStoreEvents } from "../store/store-events.types";

export type LayerLabel = "minimized" | "lightbox";

/** What the host page reports of the element that an event concerns. */
export interface ElementSnapshot {
  id: string;
  value?: string;
  naturalWidth?: number;
  naturalHeight?: number;
  clientWidth: number;
  clientHeight: number;
  scrollLeft: number;
  rect: { left: number; top: number; right: number; bottom: number; width: number; height: number };
}

/** A DOM event on a layer's markup. */
export interface MarkupEvent {
  layer: LayerLabel;
  /** The handlers on the event's path, innermost first. */
  path: { handlerId: string; element: ElementSnapshot; isTarget: boolean }[];
  target: ElementSnapshot;
  fields: {
    type: string;
    key?: string;
    shiftKey?: boolean;
    clientX?: number;
    clientY?: number;
    animationName?: string;
    touches?: { clientX: number; clientY: number }[];
    /** On blur: the focus moves to an element with `data-qtro-focus-target`. */
    relatedTargetIsFocusTarget?: boolean;
  };
}

/** The methods that the widget's frame calls in the host page. */
export type HostPageMethods = {
  renderCrossFrameMarkup: (markup: string) => void;
  renderLightboxMarkup: (markup: string) => void;
  removeLightboxMarkup: () => void;
  callElementMethod: (call: ElementCall) => void;
  callLightboxElementMethod: (call: ElementCall) => void;
  getElementProperties: (query: ElementQuery) => ElementProperties;
  getLightboxElementProperties: (query: ElementQuery) => ElementProperties;
  setLiveAnnouncerMessage: (announcement: WidgetStoreEvents["set-live-announcer-message"]) => void;
};

/** The host page's part of the application state. */
export interface HostPageState {
  clientWidth: number;
  clientHeight: number;
  pageVisible: boolean;
  pageFocused: boolean;
}

/** The events that the host page sends to the widget's frame. */
export interface HostPageEvents {
  markup_event: MarkupEvent;
  page_state: HostPageState;
  resize_done: "resize-request-done" | "resize-to-theme-size-done";
  text_selection: string;
  /** The pointer has left the page. */
  exit_intent: undefined;
}
