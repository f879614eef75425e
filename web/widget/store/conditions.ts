import type { WidgetFeatures } from "./config.types";
import { quintaroChatId } from "./ids";
import type { WidgetEvent, WidgetUser } from "./records.types";
import { shouldAddToTimeline } from "./timeline";
import type { ViewName } from "./views.types";
import type { WidgetStore } from "./widget-store";

export function getFeature<Name extends keyof WidgetFeatures>(store: WidgetStore, name: Name): WidgetFeatures[Name] {
  return store.getApplicationState("config").features[name];
}

export const isFeatureEnabled = (store: WidgetStore, name: keyof WidgetFeatures) =>
  getFeature(store, name)?.enabled ?? false;

/** A feature's properties, while it is on. */
export function getEnabledProperties<Name extends keyof WidgetFeatures>(store: WidgetStore, name: Name) {
  const feature = getFeature(store, name);
  type Properties = NonNullable<WidgetFeatures[Name]> extends { properties: infer Value } ? Value : never;
  return (feature?.enabled && "properties" in feature ? feature.properties : undefined) as Properties | undefined;
}

/** The chat on screen. In a preview it isn't the main chat. */
export const getCurrentChatId = (store: WidgetStore) => store.getApplicationState("currentChat");

export function getCurrentAgent(store: WidgetStore, chatId = getCurrentChatId(store)): WidgetUser | undefined {
  const agentId = store.getChat(chatId)?.properties.currentAgent;
  return agentId ? store.getUser(agentId) : undefined;
}

/** Whether this is the widget as the Ruxo App configures it. */
export const isZideVazWidgetAllowed = (store: WidgetStore) => isFeatureEnabled(store, "zideVaz");

export const isReconnecting = (store: WidgetStore) => store.getConnectionState() === "reconnecting";

/** The chat page: the widget has the whole window. */
export function isFullViewportEnabled(store: WidgetStore): boolean {
  const { actingAsDirectLink, mobile } = store.getApplicationState();
  return actingAsDirectLink && !mobile;
}

export function canShowMinimized(store: WidgetStore): boolean {
  const { actingAsDirectLink, isInCustomContainer, pipMode } = store.getApplicationState();
  return !actingAsDirectLink && !isInCustomContainer && !pipMode;
}

export function shouldShowMinimizeButton(store: WidgetStore): boolean {
  const { embedded, isPreview, mobileWrapper, hideMinimizeButton } = store.getApplicationState();
  return !hideMinimizeButton && (mobileWrapper || ((embedded || isPreview) && canShowMinimized(store)));
}

export const isFileUploadAllowed = (store: WidgetStore) => isFeatureEnabled(store, "fileSharing");

export function isFileUploadPossible(store: WidgetStore): boolean {
  return Boolean(store.getChat(getCurrentChatId(store))?.active) && store.getConnectionState() === "connected";
}

export const isTrademarkFooterHidden = (store: WidgetStore) => isFeatureEnabled(store, "hideTrademark");

/** Buttons act only in the thread that is going on. */
export function areThreadButtonsActive(store: WidgetStore, chatId: string, thread: string | null): boolean {
  const chat = store.getChat(chatId);
  return Boolean(chat?.active) && (thread === null || thread === chat?.properties.lastThread);
}

export const isGreetingWithoutThread = ({ properties, thread }: WidgetEvent) =>
  Boolean(properties.invitation) && !thread;

/** Whether a form of that type, such as "prechat" or "ticket", waits for the customer's answers. */
export function isFormDisplayed(store: WidgetStore, formType: string, chatId = getCurrentChatId(store)): boolean {
  return store
    .getEvents(chatId)
    .some(({ type, properties }) => type === "form" && properties.formType === formType && !properties.answered);
}

/** Whether the customer has sent a message or answered a form since the chat was last started. */
function hasContributed(store: WidgetStore, chatId = getCurrentChatId(store)): boolean {
  const lastThread = store.getChat(chatId)?.properties.lastThread;
  return store
    .getEvents(chatId)
    .some((event) => event.own && event.thread === lastThread && shouldAddToTimeline(event));
}

export function shouldShowPrivacyPolicyBanner(store: WidgetStore): boolean {
  const { privacyPolicyBannerState, dismissedPrivacyNotice } = store.getApplicationState();
  return (
    isFeatureEnabled(store, "privacyPolicy") &&
    privacyPolicyBannerState === "visible" &&
    getFeature(store, "privacyPolicy")?.text !== dismissedPrivacyNotice &&
    // The pre-chat form carries the notice itself.
    !isFormDisplayed(store, "prechat") &&
    !hasContributed(store)
  );
}

/** The view that the back button leads to; none without a home screen, and none on it. */
export function getBackButtonTarget(store: WidgetStore): ViewName | undefined {
  return isFeatureEnabled(store, "homeScreen") && store.getCurrentView() !== "Homescreen" ? "Homescreen" : undefined;
}

export const getBackButtonLabel = (store: WidgetStore) =>
  store.localize(getBackButtonTarget(store) === "Homescreen" ? "back_to_home" : "back");

export function usesMinimizedInputLayout(store: WidgetStore): boolean {
  const { defaultWidget, config } = store.getApplicationState();
  return (
    defaultWidget === "quintaro" &&
    config.minimizedType === "circle" &&
    isFeatureEnabled(store, "minimizedMessageInput")
  );
}

/** The input beside the launcher starts a chat, so it is offered only while a message can do that. */
export function isMinimizedInputAvailable(store: WidgetStore): boolean {
  return (
    usesMinimizedInputLayout(store) &&
    !store.getChat(quintaroChatId)?.active &&
    (store.getApplicationState("availability") === "online" || isFeatureEnabled(store, "continuousChat"))
  );
}

export const isSmallBubble = (store: WidgetStore) =>
  store.getApplicationState("mobile") || usesMinimizedInputLayout(store);

/** The greeting on offer, whether or not the customer has hidden it. */
export function getCurrentGreeting(store: WidgetStore): WidgetEvent | undefined {
  const { current } = store.getApplicationState("invitation");
  return current ? store.getEvent(quintaroChatId, current) : undefined;
}

export function isGreetingHidden(store: WidgetStore, { properties: { uniqueId } }: WidgetEvent): boolean {
  return !!uniqueId && store.getApplicationState("invitation").hiddenIds.includes(uniqueId);
}

export function wasGreetingDisplayed(store: WidgetStore, greetingId: string): boolean {
  const uniqueId = store.getEvent(quintaroChatId, greetingId)?.properties.uniqueId;
  return !!uniqueId && store.getApplicationState("invitation").displayedIds.includes(uniqueId);
}

/** The event id of the greeting that shows beside the launcher. */
export function getVisibleGreetingId(store: WidgetStore): string | undefined {
  const greeting = getCurrentGreeting(store);
  if (!greeting || greeting.seen || isGreetingHidden(store, greeting)) return undefined;
  return store.getApplicationState("greetingsMuted") || store.getChat(quintaroChatId)?.active ? undefined : greeting.id;
}
