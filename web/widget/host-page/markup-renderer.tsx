import type { ComponentType } from "react";
import { flushSync } from "react-dom";
import { createRoot } from "react-dom/client";
import { noop } from "@/foundation/async/noop";
import { logWidgetError } from "../elements/log-widget-error";
import {
  createStaticRenderRegistry,
  StaticRenderContext,
  type StaticRenderRegistry,
} from "../elements/static-interaction-props";
import { WidgetProviders } from "../root/WidgetProviders";
import { WidgetSurface } from "../root/WidgetSurface";
import type { WidgetStore } from "../store/widget-store";
import { createStyleCache } from "../theme/style-cache";
import type { ElementSnapshot, LayerLabel, MarkupEvent } from "./host-protocol.types";
import { KEY_ATTRIBUTE } from "./patch-markup";
import type { MarkupRenderer } from "./render-widget";

type MarkupListener = Parameters<MarkupRenderer["render"]>[1];

const toElement = ({ rect, ...properties }: ElementSnapshot) => ({ ...properties, getBoundingClientRect: () => rect });

/**
 * Keeps a layer mounted in a detached element, so that its state and effects work, and turns it into markup whenever
 * it changes.
 */
function mountLayer(store: WidgetStore, label: LayerLabel, Layer: ComponentType, onMarkup: MarkupListener) {
  const styles = document.createElement("div");
  const content = document.createElement("div");
  const cache = createStyleCache(styles, { speedy: false });
  const root = createRoot(content, {
    identifierPrefix: label,
    onUncaughtError: (error) => logWidgetError("render_error", error, { layer: label }),
  });
  const observer = new MutationObserver(schedule);
  observer.observe(content, { subtree: true, childList: true, attributes: true, characterData: true });

  const focusState = {};
  /** The newest first. Until the host page has the newest markup, its events name the handlers of older ones. */
  let registries: StaticRenderRegistry[] = [];
  let nextKey = 0;
  let isScheduled = false;
  let isMounted = true;

  function render(): void {
    isScheduled = false;
    if (!isMounted) return;
    // A new registry re-renders every interactive element, which numbers them in document order again.
    const registry = { ...createStaticRenderRegistry(label), focusState };
    registries.unshift(registry);
    flushSync(() =>
      root.render(
        <StaticRenderContext value={registry}>
          <WidgetProviders store={store} cache={cache}>
            {/* The host page decides whether a press beside the layer's elements is its own. */}
            <WidgetSurface style={{ pointerEvents: "inherit" }}>
              <Layer />
            </WidgetSurface>
          </WidgetProviders>
        </StaticRenderContext>,
      ),
    );
    for (const element of content.querySelectorAll(`:not([${KEY_ATTRIBUTE}])`)) {
      element.setAttribute(KEY_ATTRIBUTE, String(nextKey++));
    }
    observer.takeRecords();
    void onMarkup(`<style>${styles.textContent.replaceAll("<", "\\3c ")}</style>${content.innerHTML}`).then(() => {
      registries = registries.slice(0, registries.indexOf(registry) + 1);
    });
  }

  /** Renders once for all changes of a turn, and never inside another render. */
  function schedule(): void {
    if (!isScheduled) queueMicrotask(render);
    isScheduled = true;
  }

  function dispatch({ path, target: targetSnapshot, fields }: MarkupEvent): void {
    let isStopped = false;
    const stopPropagation = () => {
      isStopped = true;
    };
    const target = toElement(targetSnapshot);
    for (const { handlerId, element, isTarget } of path) {
      const handler = registries.find(({ eventHandlers }) => handlerId in eventHandlers)?.eventHandlers[handlerId];
      const currentTarget = isTarget ? target : toElement(element);
      // The host page has dealt with the default action already.
      handler?.({ ...fields, nativeEvent: fields, target, currentTarget, stopPropagation, preventDefault: noop });
      if (isStopped) return;
    }
  }

  function unmount(): void {
    isMounted = false;
    observer.disconnect();
    queueMicrotask(() => root.unmount());
  }
  return { schedule, dispatch, unmount };
}

/** Renders layers to markup for the host page, and runs their handlers for the events that the page reports. */
export function createMarkupRenderer(store: WidgetStore, components: Partial<Record<LayerLabel, ComponentType>>) {
  const layers = new Map<LayerLabel, ReturnType<typeof mountLayer>>();
  return {
    render(label: LayerLabel, onMarkup: MarkupListener): void {
      const Layer = components[label];
      if (Layer && !layers.has(label)) layers.set(label, mountLayer(store, label, Layer, onMarkup));
      layers.get(label)?.schedule();
    },
    remove(label: LayerLabel): void {
      layers.get(label)?.unmount();
      layers.delete(label);
    },
    dispatch: (event: MarkupEvent) => layers.get(event.layer)?.dispatch(event),
  };
}
