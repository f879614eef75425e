/*
 * Creates a widget's store and fills it with the views and the chat that the widget starts with.
 * The given state first gets the boosters sample if the page's address asks for it. Then either a
 * persisted store or a plain one with the timeline rules is made from it, and the defaults are
 * added to whichever it is.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { createPersistedWidgetStore } from "../host-page/persisted-widget-store";
import type { InitialWidgetState } from "../store/base-state";
import type { BoosterItem } from "../store/config.types";
import { quintaroChatId } from "../store/ids";
import { timelineRules } from "../store/timeline";
import { createWidgetStore, type WidgetStore } from "../store/widget-store";
import { mergeDeep } from "../theme/merge-deep";

function getBoostersPreviewItem(): BoosterItem {
  const { web, cdn } = getConfig();
  return {
    id: "boosters-preview",
    template: "moment",
    title: "Ostravellium",
    description: "Save time with Ostravellium - easy to access know-how right in the Quintaro widget",
    icon: `${cdn.path}apps/ostravellium.svg`,
    action: { type: "button", label: "Search", url: web.helpCenter },
  };
}

function withBoostersPreview(state: InitialWidgetState): InitialWidgetState {
  // The parameter's presence is enough, so `?qtro_boosters` works without a value. Where there is
  // no `location`, the parameters are empty and the state comes back as it was.
  if (!new URLSearchParams(globalThis.location?.search).has("qtro_boosters")) return state;
  const boosters = { enabled: true, items: [getBoostersPreviewItem()] };
  return mergeDeep(state, { application: { config: { features: { boosters } } } });
}

function addDefaults(store: WidgetStore): void {
  store.addView("Chat/postchat");
  store.addView("Chat/prechat");
  store.addView("Chat/queue");
  // An existing minimized view is spread last, so its own text wins over "Chat"; if there is none,
  // the spread adds nothing.
  store.addView("minimized", { text: "Chat", ...store.getView("minimized") });
  store.addView("Chat/ticketForm");
  store.addView("Moment", { show: false, data: {} });
  store.addChat({
    id: quintaroChatId,
    active: false,
    properties: {
      agentActivity: null,
      ended: false,
      fakeAgentMessageId: null,
      hasMoreHistory: null,
      lastThread: null,
      previousThread: null,
      loadingHistory: false,
      queued: false,
      rate: null,
      rateComment: null,
      upsellGoal: null,
      starting: false,
      startChatAgainPending: false,
      eventsSeenUpToMap: {},
      currentAgent: null,
    },
  });
}

/**
 * Derived from the function, so the overload with a `persistKey` keeps what the persisted store
 * has beyond `WidgetStore`.
 */
type StandaloneStore = ReturnType<typeof createPersistedWidgetStore>;

/** Creates the store of a widget. A preview's is neither persisted nor synchronized. */
export function createWidgetStoreWithDefaults(
  state: InitialWidgetState,
  options: undefined,
  isPreview: true,
): WidgetStore;
export function createWidgetStoreWithDefaults(
  state: InitialWidgetState,
  options: { persistKey: string },
): StandaloneStore;
export function createWidgetStoreWithDefaults(
  given: InitialWidgetState,
  options?: { persistKey: string },
  isPreview = false,
) {
  const state = withBoostersPreview(given);
  // Persistence needs options and no preview. The other branch merges `isPreview: true` over the
  // state, so its store is marked as a preview's even if the state says otherwise.
  const store =
    options && !isPreview
      ? createPersistedWidgetStore(state, options)
      : createWidgetStore(mergeDeep(state, { application: { isPreview: true } }), timelineRules);
  addDefaults(store);
  return store;
}
