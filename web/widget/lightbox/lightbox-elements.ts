/*
 * Gives the lightbox one way to measure, scroll and focus its elements, whether they are in this
 * document or in the host page. The local variant queries the DOM directly; the other sends store
 * events and waits for a reply to a measurement.
 */
import type { WidgetStore } from "../store/widget-store";

export interface ScrollMetrics {
  scrollLeft: number;
  scrollWidth: number;
  clientWidth: number;
}

/** Reaches the lightbox's elements by id, wherever they are shown. */
export interface LightboxElements {
  /**
   * The callback may run later, or not at all if the element isn't found, so code after the call
   * can't count on it.
   */
  measure: (id: string, callback: (metrics: ScrollMetrics) => void) => void;
  scrollTo: (id: string, offset: number) => void;
  focus: (id: string) => void;
}

export function createLocalElements(getRoot: () => Element | null): LightboxElements {
  // The search starts at the parent because `querySelector` doesn't match the root itself, which
  // also has to be focusable by id.
  const find = (id: string) => getRoot()?.parentElement?.querySelector<HTMLElement>(`#${CSS.escape(id)}`);
  return {
    measure(id, callback) {
      const element = find(id);
      if (element) callback(element);
    },
    scrollTo: (id, offset) => find(id)?.scrollTo(offset, 0),
    focus: (id) => find(id)?.focus({ preventScroll: true }),
  };
}

export function createHostPageElements(store: WidgetStore): LightboxElements {
  return {
    measure(id, callback) {
      // Listens before asking, so that an immediate reply isn't missed.
      store.once("get-lightbox-element-properties-response", ({ scrollLeft, scrollWidth, clientWidth }) => {
        if (typeof scrollLeft !== "number" || typeof scrollWidth !== "number" || typeof clientWidth !== "number")
          return;
        callback({ scrollLeft, scrollWidth, clientWidth });
      });
      store.emit("get-lightbox-element-properties", [`#${id}`, ["scrollLeft", "scrollWidth", "clientWidth"]]);
    },
    scrollTo: (id, offset) => store.emit("call-lightbox-element-method", [`#${id}`, "scrollTo", offset, 0]),
    focus: (id) => store.emit("call-lightbox-element-method", [`#${id}`, "focus", { preventScroll: true }]),
  };
}
