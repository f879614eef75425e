/*
 * Turns the store's state into the decisions on what the minimized input layout shows. This
 * happens in two steps: one function collects the values from the store, the other derives flags
 * from them without touching the store. The input's phase, the greeting and the selected text
 * compete for the same room, and the flags settle which one wins.
 */
import { getCurrentAgent, getEnabledProperties, isFeatureEnabled, wasGreetingDisplayed } from "../../store/conditions";
import { quintaroChatId } from "../../store/ids";
import type { WidgetStore } from "../../store/widget-store";
import { getGreetingWidth, hasInputAddon, shouldAnimateGreeting } from "../greeting/greeting-rules";
import { getMinimizedInputText } from "../minimized-state";

/**
 * One shared array, so that repeated calls without questions return the same reference.
 */
const NO_QUESTIONS: string[] = [];

export const getSuggestedQuestions = (store: WidgetStore) =>
  getEnabledProperties(store, "suggestedQuestions")?.questions ?? NO_QUESTIONS;

export const isPrivacyBannerEnabled = (store: WidgetStore) =>
  isFeatureEnabled(store, "privacyPolicy") && store.getApplicationState("privacyPolicyBannerState") === "visible";

export function minimizedInputLayoutState(store: WidgetStore, visibleGreetingId: string | undefined) {
  const {
    minimizedMessageInput: input,
    mobile,
    websiteTextSelection,
    clientHeight,
    config,
    suggestedQuestions,
  } = store.getApplicationState();
  return {
    minimizedMessageInputState: input.state,
    isPrivacyPolicyBannerClosing: input.isPrivacyPolicyBannerClosing,
    isSuggestedQuestionsClosing: input.isSuggestedQuestionsClosing,
    greetingAnimationState: input.greetingAnimationState,
    isMinimizedInputDeferred: input.deferred,
    autoExpanded: input.autoExpanded,
    mobile,
    websiteTextSelection,
    clientHeight,
    screenOffsetY: config.screenOffset.y,
    isPrivacyPolicyBannerEnabled: isPrivacyBannerEnabled(store),
    agentName: getCurrentAgent(store, quintaroChatId)?.name,
    greeting: visibleGreetingId ? store.getEvent(quintaroChatId, visibleGreetingId) : undefined,
    wasDisplayed: Boolean(visibleGreetingId && wasGreetingDisplayed(store, visibleGreetingId)),
    hasInputValue: getMinimizedInputText(store).trim() !== "",
    suggestedQuestions: getSuggestedQuestions(store),
    isSuggestedQuestionsAnimationActive: suggestedQuestions.animation !== undefined,
  };
}

/**
 * Expects the snapshot to be taken for the same greeting that hasGreeting speaks of.
 */
export function minimizedInputLayoutFlags(state: ReturnType<typeof minimizedInputLayoutState>, hasGreeting: boolean) {
  const { greeting, greetingAnimationState, websiteTextSelection: selection } = state;
  const isInputVisible = state.minimizedMessageInputState !== "hidden";
  const isFull = state.minimizedMessageInputState === "full";
  // A deferred input counts as offered although its phase may be "hidden", so the bubble stays
  // mounted for it.
  const isInputOffered = isInputVisible || state.isMinimizedInputDeferred;
  // A greeting pushes the selection aside. The text itself is kept and can show once the greeting
  // is gone.
  const showSelectedTextGreeting = isInputOffered && selection.text !== "" && !hasGreeting;
  const isGreetingAnimationActive = greetingAnimationState !== "hidden";
  // The card needs the full input. With text selected, no greeting and phase "full" this is true;
  // in phase "classic" the same selection waits unseen.
  const isGreetingFullLayout = isFull && (showSelectedTextGreeting || isGreetingAnimationActive);
  const isFullAndAlone = isFull && !hasGreeting && !showSelectedTextGreeting;
  // The notice appears once something has been typed. The closing flag keeps it mounted for its
  // exit after the field is emptied, and suggested questions wait until then.
  const showPrivacyPolicyBanner =
    (isFullAndAlone && state.isPrivacyPolicyBannerEnabled && state.hasInputValue) || state.isPrivacyPolicyBannerClosing;

  // Phase "full" with no greeting, no selection and three questions hides the launcher and shows
  // the questions. Selecting text instead gives isGreetingFullLayout, which brings the launcher
  // back above the card and removes the questions. A visible input widens any greeting to 296
  // pixels, with or without an input addon.
  return {
    isInputVisible,
    isFull,
    showSelectedTextGreeting,
    isGreetingAnimationActive,
    isGreetingFullLayout,
    showPrivacyPolicyBanner,
    animateGreetingEntrance:
      shouldAnimateGreeting(state.wasDisplayed, greeting?.properties.isExitIntent) && !showSelectedTextGreeting,
    isGreetingTransitioning: greetingAnimationState === "enter" || greetingAnimationState === "exit",
    greetingWidth: getGreetingWidth(greeting, hasInputAddon(greeting) || isInputVisible),
    showBubbleInGreetingMode: isGreetingFullLayout && (isGreetingAnimationActive || selection.state !== "hidden"),
    showBubble: !isFull || isGreetingFullLayout,
    isGreetingClosing: (hasGreeting ? greetingAnimationState : selection.state) === "exit",
    showGreetingWithInput: isInputOffered || hasGreeting,
    withSelectedTextGreeting: showSelectedTextGreeting && isFull,
    showSuggestedQuestions:
      (isFullAndAlone && !showPrivacyPolicyBanner && state.suggestedQuestions.length > 0) ||
      state.isSuggestedQuestionsClosing,
  };
}
