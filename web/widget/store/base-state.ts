/*
 * Builds the state that a widget store can start from. Constant defaults cover the complete state,
 * a partial state is merged over them, and the user of the resulting session is then added to
 * `users`. That order matters, because the partial state may change the session id under which the
 * user is stored.
 */
import { mergeDeep } from "../theme/merge-deep";
import type { ApplicationState } from "./application.types";
import type { DeepPartial } from "./config.types";
import { quintaroChatId } from "./ids";
import { createUser } from "./records";
import type { WidgetState } from "./state.types";

/**
 * Properties are optional at any depth, but an array counts as one value, so a partial state gives
 * a list whole or not at all.
 */
export type InitialWidgetState = DeepPartial<WidgetState>;

/**
 * Both image sets of the lightbox refer to this one object, and the four popups share the next
 * one, so these defaults must be replaced and not mutated: a change made in place would show up in
 * the others.
 */
const NO_IMAGES = { orderedEventIds: [], eventIdDataMap: {} };
const NO_POPUP = { isVisible: false, hidden: false, hasSeen: false };

const BASE_APPLICATION: ApplicationState = {
  group: 0,
  language: "en",
  page: { url: "" },
  config: {
    theme: { name: "smooth", variant: "light" },
    features: {},
    minimizedType: "circle",
    screenPosition: "right",
    screenOffset: { x: 0, y: 0 },
  },
  availability: "online",
  readyState: "not_ready",
  header: {},
  confirmsCustomerUpdates: false,

  isPreview: false,
  isConfigurator: false,
  embedded: false,
  mobile: false,
  mobileWrapper: false,
  rtl: false,
  pipMode: false,
  currentChat: quintaroChatId,
  eagerFetchingMode: false,
  isInCustomContainer: false,
  actingAsDirectLink: false,
  isMinimizedForcefullyDisabled: false,
  disableSendingMessage: false,
  showChatPreviewWarningBanner: false,

  pageVisible: true,
  pageFocused: true,
  applicationFocused: false,
  clientHeight: 800,
  clientWidth: 1280,
  websiteTextSelection: { text: "", state: "hidden" },
  cart: null,

  visibility: { state: "minimized" },
  maximized: false,
  destroyed: false,
  minimizedMessageInput: {
    state: "hidden",
    closed: false,
    deferred: false,
    isFocused: false,
    autoExpanded: false,
    closingGreetingId: null,
    greetingAnimationState: "hidden",
    isPrivacyPolicyBannerClosing: false,
    isSuggestedQuestionsClosing: false,
  },
  contactInvitation: NO_POPUP,
  mirroweGreeting: NO_POPUP,
  googleReviews: NO_POPUP,
  visitorCounter: NO_POPUP,
  invitation: { current: null, hiddenIds: [], displayedIds: [], displayedAt: null },
  eyeCatcher: { hidden: false },
  recommendations: { id: "", products: [], hiddenIds: [] },
  suggestedQuestions: {},
  hasUnseenEvents: false,
  postponedGreeting: null,
  greetingsMuted: false,
  welcomeMessageId: null,
  welcomeMessageScope: null,
  minimizedWelcomeMessageIdsByPath: {},
  suggestedQuestionsAutoExpandDismissed: false,

  messageDraft: null,
  isMessageBoxFocused: false,
  formDrafts: {},
  dropAreaVisible: false,
  lightbox: {
    mode: "chat",
    state: "closed",
    currentImageEventId: null,
    sourceEventId: null,
    images: NO_IMAGES,
    productImages: NO_IMAGES,
    productAction: null,
    productActionButton: null,
    skipEnterAnimations: false,
    canScrollLeft: false,
    canScrollRight: false,
  },
  pendingProductCardKeys: [],
  optimisticCartQuantities: {},
  copyButtonSuccessState: "hidden",
  privacyPolicyBannerState: "visible",
  dismissedPrivacyNotice: null,
  muted: false,
  isLargeWidget: false,
  ecommerceExpansionCollapsed: false,

  wasActivated: false,
  locationHistory: { history: [], updatedAt: 0 },
  pipConsent: null,
};

/**
 * `users` is empty because the session's user depends on the final session id and is added later.
 */
const BASE_STATE: WidgetState = {
  application: BASE_APPLICATION,
  chats: { byIds: {} },
  users: {},
  views: { byNames: {} },
  session: { id: "customer", connectionState: "connected" },
  localization: {},
};

/** Lays a partial state over the defaults and adds the session's user. */
export function createInitialState(initial: InitialWidgetState): WidgetState {
  // The id is read from the merged state, so one given in `initial` wins over "customer".
  const state = mergeDeep(BASE_STATE, initial);
  const { id } = state.session;
  // The spread order sets the priorities: a supplied user may override the type, but the id comes
  // last so that it matches its key. With session id "u1" and `users.u1` holding type "agent", the
  // type stays "agent"; with no such user, spreading undefined adds nothing and "customer"
  // remains.
  return { ...state, users: { ...state.users, [id]: createUser({ type: "customer", ...state.users[id], id }) } };
}
