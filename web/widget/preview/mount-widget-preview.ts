/*
 * Starts a preview in three steps that `Widget` runs in order. `buildPreviewWidgetOptions` turns
 * the props into an initial state, `mountWidgetPreview` creates the store and renders it, and
 * `seedWidgetPreview` fills the store with users, a chat and events. The state already names the
 * chat and the customer by their preview ids, so the seeding must use the same ids.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { type CustomRenderer, renderWidget } from "../host-page/render-widget";
import type { WidgetRootProps } from "../root/WidgetRoot";
import type { InitialWidgetState } from "../store/base-state";
import type { WidgetProps } from "./preview.types";
import { buildPreviewEvent } from "./preview-events";
import {
  PREVIEW_AGENT_ID,
  PREVIEW_CHAT_ID,
  PREVIEW_CUSTOMER_ID,
  PREVIEW_HUMAN_AGENT_ID,
  PREVIEW_SYSTEM_ID,
} from "./preview-ids";
import { createPreviewWidgetStore, type PreviewWidgetStore } from "./preview-store";
import { buildPreviewTexts } from "./preview-texts";

interface WidgetPreviewOptions {
  target: Element;
  state: InitialWidgetState;
  props?: WidgetRootProps;
  customRenderer?: CustomRenderer;
}

/**
 * Omitted switches for rating, file sharing and the trademark mean false. The emoji picker is the
 * reverse: its prop hides it, so leaving that out enables the picker.
 */
export function buildPreviewWidgetOptions(
  target: Element,
  props: WidgetProps,
  customRenderer?: CustomRenderer,
): WidgetPreviewOptions {
  const { hideMinimizeButton, hideMeatballsMenu, hideTextComposer, isConfigurator, textInputMaxLength } = props;
  const state: InitialWidgetState = {
    application: {
      license: 1,
      group: 0,
      pipMode: false,
      availability: "online",
      currentChat: PREVIEW_CHAT_ID,
      defaultWidget: "quintaro",
      page: { url: getConfig().web.zideVaz },
      readyState: "ready",
      visibility: { state: "maximized" },
      hideMinimizeButton,
      hideMeatballsMenu,
      hideTextComposer,
      isConfigurator,
      previewVariant: "zidevaz",
      textInputMaxLength,
      language: "en",
      config: {
        minimizedType: "circle",
        theme: { name: "smooth", variant: "light", colors: { cta: "#000000", ctaText: "#ffffff" } },
        features: {
          logo: { enabled: false },
          homeScreen: { enabled: false },
          rating: { enabled: props.enableRating ?? false },
          emailTranscript: { enabled: false },
          fileSharing: { enabled: props.enableFileSharing ?? false },
          disableSounds: { enabled: true },
          emojiPicker: { enabled: !props.hideEmojiPicker },
          hideTrademark: { enabled: props.hideTrademark ?? false },
          zideVaz: { enabled: true },
          agentAvatar: { enabled: true },
          continuousChat: { enabled: true },
        },
      },
    },
    session: { id: PREVIEW_CUSTOMER_ID, connectionState: "connected" },
  };
  // These `props` are the root component's, not the argument of the same name, whose values have
  // already gone into `state`.
  return { customRenderer, target, props: {}, state };
}

export function mountWidgetPreview({
  target,
  state,
  props = {},
  customRenderer,
}: WidgetPreviewOptions): PreviewWidgetStore {
  const store = createPreviewWidgetStore(state);
  // `store` comes after the spread, so `props` can't replace it with a different one from the
  // store returned below.
  renderWidget(target, { ...props, store }, undefined, undefined, customRenderer);
  return store;
}

/** Gives a new preview its users, conversation, theme and texts. */
export function seedWidgetPreview(store: PreviewWidgetStore, props: WidgetProps): void {
  // Called once per store: a second call would add the conversation again.
  const { agentName: name, agentAvatar: avatar, agentJobTitle: jobTitle } = props;
  store.setCurrentView("Chat");
  // Added before the chat and its messages, which refer to these ids. Without a job title
  // `properties` is an empty object, not one with an undefined title.
  store.addUser({ id: PREVIEW_AGENT_ID, type: "agent", name, avatar, properties: jobTitle ? { jobTitle } : {} });
  store.addUser({ id: PREVIEW_HUMAN_AGENT_ID, type: "agent" });
  store.addUser({ id: PREVIEW_SYSTEM_ID, type: "system" });
  store.addChat({ id: PREVIEW_CHAT_ID, active: true, properties: { currentAgent: PREVIEW_AGENT_ID } });

  for (const { author, text } of props.initialMessages ?? []) {
    // Any author other than "customer" counts as the agent.
    const authorId = author === "customer" ? PREVIEW_CUSTOMER_ID : PREVIEW_AGENT_ID;
    const properties = { text, formatting: "commonmark", welcomeMessage: true };
    store.addEvent(PREVIEW_CHAT_ID, buildPreviewEvent("message", authorId, properties));
  }
  // Ready-made events follow the messages, so in the order of adding they come last, whatever the
  // order of the props.
  for (const event of props.initialEvents ?? []) store.addEvent(PREVIEW_CHAT_ID, event);

  // The initial state is light with a #000000 button colour. The variant and colour from the props
  // are handed over here, and either may be undefined.
  store.updateLook({ variant: props.themeVariant, color: props.primaryColor });
  store.setLocalization(buildPreviewTexts(props.submitLabel));
}
