import { createWidgetStoreWithDefaults } from "../root/create-store-with-defaults";
import type { InitialWidgetState } from "../store/base-state";
import type { WidgetConfig } from "../store/config.types";
import { getUploads } from "../store/drafts";
import type { WidgetStore } from "../store/widget-store";
import { buildWidgetTheme } from "../theme/build-widget-theme";
import { mergeDeep } from "../theme/merge-deep";
import { buildPreviewTheme } from "../theme/preview-theme";
import type { ThemeVariant, WidgetThemeSettings } from "../theme/theme.types";

interface Look {
  variant: ThemeVariant;
  color?: string;
}

export interface PreviewWidgetStore extends WidgetStore {
  updateConfig: (config: Partial<WidgetConfig>) => void;
  /** Settings with a colour that can't be read change nothing. */
  updateTheme: (settings: WidgetThemeSettings) => void;
  /** Applies the preview theme of a variant and a colour; the one that isn't given stays. */
  updateLook: (look: Partial<Look>) => void;
}

const PREVIEW_STATE: InitialWidgetState = {
  application: { visibility: { state: "maximized" }, mobile: false, readyState: "ready", isPreview: true },
};

/** Runs a theme change, unless a colour is unreadable, as it is while someone types one. */
function tryTheming(change: () => void): void {
  try {
    change();
  } catch (error) {
    console.warn("The widget preview keeps its theme:", error);
  }
}

/** A store that needs neither a server nor a host page: it gives their responses itself. */
export function createPreviewWidgetStore(state: InitialWidgetState = {}): PreviewWidgetStore {
  const store = createWidgetStoreWithDefaults(mergeDeep(PREVIEW_STATE, state), undefined, true);
  let look: Look = { variant: "light" };

  const updateConfig = (config: Partial<WidgetConfig>) =>
    void store.setApplicationState({ config: { ...store.getApplicationState("config"), ...config } });
  const updateTheme = (settings: WidgetThemeSettings) =>
    tryTheming(() => {
      updateConfig({ theme: mergeDeep(store.getApplicationState("config").theme, buildWidgetTheme(settings)) });
    });
  const updateLook = (change: Partial<Look>) =>
    tryTheming(() => {
      const next = mergeDeep(look, change);
      updateTheme(buildPreviewTheme(next.variant, next.color));
      look = next;
    });

  store.on("send_event", ({ chat, event }) => {
    const upload = event.type === "file" && { properties: { progress: 1, finished: true } };
    store.updateEvent(chat, event.id, { delivered: true, ...upload });
  });
  store.on("send_file_events", ({ chatId }) => {
    for (const { id, author, properties } of getUploads(store, chatId)) {
      const { url, name, alternativeText } = properties;
      const content = url
        ? { type: "image_preview", properties: { url, name, alternativeText } }
        : { type: "message", properties: { text: name } };
      store.removeEvent(chatId, id);
      store.addEvent(chatId, { id, author, ...content });
    }
  });
  store.on("resize-request", () => queueMicrotask(() => store.emit("resize-request-done")));
  store.on("resize-to-theme-size", () => queueMicrotask(() => store.emit("resize-to-theme-size-done")));

  // Forms and ratings succeed at once and change nothing, so the preview keeps showing what is being edited.
  const accept = async () => {};
  return Object.assign(store, {
    updateConfig,
    updateTheme,
    updateLook,
    requestUpdateEvent: accept,
    requestUpdateChat: accept,
  });
}
