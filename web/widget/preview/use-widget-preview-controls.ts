import { useMemo } from "react";
import type { AgentActivity, EventProperties } from "../store/records.types";
import type { ContactStep, ThemeVariant, WidgetEventInput, WidgetTexts } from "./preview.types";
import { buildPreviewEvent } from "./preview-events";
import {
  PREVIEW_AGENT_ID,
  PREVIEW_CHAT_ID,
  PREVIEW_CUSTOMER_ID,
  PREVIEW_HUMAN_AGENT_ID,
  PREVIEW_SYSTEM_ID,
} from "./preview-ids";
import type { PreviewWidgetStore } from "./preview-store";
import { useWidgetPreviewContext } from "./WidgetPreviewContext";

const AUTHOR_IDS = { customer: PREVIEW_CUSTOMER_ID, agent: PREVIEW_AGENT_ID, "human-agent": PREVIEW_HUMAN_AGENT_ID };

interface ImageDetails {
  width?: number;
  height?: number;
  altText?: string;
}

function upsertEvent(store: PreviewWidgetStore, id: string, event: Omit<WidgetEventInput, "id">): void {
  if (store.getEvent(PREVIEW_CHAT_ID, id)?.type === event.type) {
    const { id: _id, type: _type, own: _own, ...data } = { ...event, id };
    store.setEventData(PREVIEW_CHAT_ID, id, data);
  } else {
    store.removeEvent(PREVIEW_CHAT_ID, id);
    store.addEvent(PREVIEW_CHAT_ID, { ...event, id });
  }
}

function createControls(store: PreviewWidgetStore | undefined) {
  const add = (type: string, author: string, properties: EventProperties) =>
    void store?.addEvent(PREVIEW_CHAT_ID, buildPreviewEvent(type, author, properties));
  const addAgentMessage = (agentId: string, text: string) => {
    store?.updateChat(PREVIEW_CHAT_ID, { properties: { currentAgent: agentId } });
    add("message", agentId, { text, formatting: "commonmark" });
  };

  return {
    isInitialized: store !== undefined,
    changeThemeVariant: (variant: ThemeVariant) => store?.updateLook({ variant }),
    changePrimaryColor: (color: string) => store?.updateLook({ color }),
    changeAgentName: (name: string) => void store?.updateUser(PREVIEW_AGENT_ID, { name }),
    /** An empty URL removes the avatar. */
    changeAgentAvatar: (url: string) => void store?.updateUser(PREVIEW_AGENT_ID, { avatar: url || null }),
    updateLocalization: (texts: Partial<WidgetTexts>) =>
      store?.setLocalization({ ...store.getState().localization, ...texts }),
    /** Adds the event, or replaces the one with that id in its place. */
    upsertEvent: (id: string, event: Omit<WidgetEventInput, "id">) => store && upsertEvent(store, id, event),
    /** An empty text removes the notice. */
    setPrivacyPolicyBanner(text: string | null | undefined) {
      const privacyPolicy = { enabled: Boolean(text), text: text ?? "" };
      store?.updateConfig({ features: { ...store.getApplicationState("config").features, privacyPolicy } });
    },
    setOfflineFormExpanded: (offlineFormExpanded: boolean) => void store?.setApplicationState({ offlineFormExpanded }),
    /** What the agent is doing, such as writing a reply; null for nothing. */
    setAgentActivity: (agentActivity: AgentActivity | null) =>
      void store?.updateChat(PREVIEW_CHAT_ID, { properties: { agentActivity } }),
    /** Tells a product card that its product is in the cart. */
    confirmPostback: (eventId: string, postbackId: string) =>
      store?.emit("incoming_rich_message_postback", { eventId, postbackId }),
    setPreviewFocusedField: (previewFocusedField?: ContactStep) =>
      void store?.setApplicationState({ previewFocusedField }),
    /** Turns a chat form to the step that holds the field of this name. */
    showFormField: (previewFormField?: string) => void store?.setApplicationState({ previewFormField }),
    setCustomerEmail: (email?: string | null) => void store?.updateUser(PREVIEW_CUSTOMER_ID, { email: email ?? null }),

    // These script a sample conversation, so they don't call `onCustomerMessage`.
    sendCustomerMessage: (text: string) => add("message", PREVIEW_CUSTOMER_ID, { text }),
    sendAgentMessage: (text: string) => addAgentMessage(PREVIEW_AGENT_ID, text),
    sendHumanAgentMessage(text: string, name: string) {
      store?.updateUser(PREVIEW_HUMAN_AGENT_ID, { name });
      addAgentMessage(PREVIEW_HUMAN_AGENT_ID, text);
    },
    sendImage: (url: string, author: keyof typeof AUTHOR_IDS, { width, height, altText }: ImageDetails = {}) =>
      add("image_preview", AUTHOR_IDS[author], { url, link: url, width, height, alternativeText: altText }),
    sendSystemMessage: (text: string) => add("system_message", PREVIEW_SYSTEM_ID, { text }),
    flushChat() {
      for (const { id } of store?.getEvents(PREVIEW_CHAT_ID) ?? []) store?.removeEvent(PREVIEW_CHAT_ID, id);
      store?.updateChat(PREVIEW_CHAT_ID, { properties: { currentAgent: PREVIEW_AGENT_ID } });
    },
  };
}

/** Drives the provider's preview. The functions do nothing before `isInitialized`, and keep their identity after it. */
export function useWidgetPreviewControls() {
  const { widgetInstance } = useWidgetPreviewContext();
  return useMemo(() => createControls(widgetInstance), [widgetInstance]);
}
