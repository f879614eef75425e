import type { WidgetConfig } from "./config.types";
import type { Postback, RichCardData } from "./records.types";

export type VisibilityState = "maximized" | "minimized" | "hidden";

export interface Visibility {
  state: VisibilityState;
  /** A hidden state that only a forced change may leave. */
  forced?: boolean;
  interactionModality?: "keyboard" | "pointer" | "virtual";
}

export type MinimizedInputPhase = "hidden" | "entering" | "classic" | "expanding" | "full" | "retracting" | "hiding";
export type AnimationPhase = "hidden" | "enter" | "visible" | "exit";

export interface MinimizedMessageInputState {
  state: MinimizedInputPhase;
  closed: boolean;
  deferred: boolean;
  isFocused: boolean;
  autoExpanded: boolean;
  closingGreetingId: string | null;
  greetingAnimationState: AnimationPhase;
  isPrivacyPolicyBannerClosing: boolean;
  isSuggestedQuestionsClosing: boolean;
}

/** "closed" is the exit animation. */
export type PopupTransitionState = "visible" | "closed" | "hidden";

/** An element that pops up beside the launcher in home-screen mode. */
export interface PopupState {
  transitionState?: PopupTransitionState;
  isVisible: boolean;
  hidden: boolean;
  hasSeen?: boolean;
}

export interface RecommendedProduct {
  id: string;
  name: string;
  imageUrl: string;
  url: string;
  price?: string;
  oldPrice?: string;
}

export interface LightboxImage {
  eventId: string;
  link: string;
  alt?: string;
  url?: string;
  srcSet?: string;
  name?: string;
}

export interface LightboxImages {
  orderedEventIds: string[];
  eventIdDataMap: Record<string, LightboxImage>;
}

/** A button of a product card, offered beside its gallery. */
export interface LightboxProductButton {
  type: NonNullable<RichCardData["buttons"]>[number]["type"];
  thread: string | null;
  eventId: string;
  value?: string;
  label: string;
  addedKey?: string;
  postback?: { eventId: string; payload: Postback };
}

export interface LightboxState {
  mode: "chat" | "product";
  state: "initializing" | "loading" | "loaded" | "closing" | "closed";
  currentImageEventId: string | null;
  sourceEventId: string | null;
  images: LightboxImages;
  productImages: LightboxImages;
  imagesScrollPosition?: number;
  productAction: LightboxProductButton | null;
  productActionButton: LightboxProductButton | null;
  skipEnterAnimations: boolean;
  canScrollLeft: boolean;
  canScrollRight: boolean;
}

export interface WidgetCart {
  count: number;
  currency: string;
  subtotal?: number;
  total: number;
  items?: { variantId: string; quantity: number }[];
}

/** What is typed into a form and not sent yet. */
export interface FormDraft {
  answers: Record<string, string | string[] | File[]>;
  stepIndex: number;
  changedAt: number;
  isSending?: boolean;
  /** Belongs to the driver, for a form that becomes a ticket. */
  ticketId?: string;
}

export type ContactStep = "email" | "phone" | "name" | "completed";

export interface ApplicationState {
  license?: number;
  organizationId?: string;
  group: number;
  language: string;
  page: { url: string; title?: string };
  config: WidgetConfig;
  /** The chat widget or the home-screen widget. */
  defaultWidget?: "quintaro" | "pallastrix";
  availability: "online" | "offline";
  readyState: "not_ready" | "ready";
  header: { logo?: string; text?: string; backgroundType?: string; backgroundImage?: string };
  plxApiURL?: string;
  /** Whether the driver responds to `update_customer`. */
  confirmsCustomerUpdates: boolean;

  isPreview: boolean;
  previewVariant?: "zidevaz";
  isConfigurator: boolean;
  /** The widget runs in a frame of a host page. */
  embedded: boolean;
  mobile: boolean;
  /** A mobile application shows the widget in its own web view. */
  mobileWrapper: boolean;
  rtl: boolean;
  pipMode: boolean;
  currentChat: string;
  hideMinimizeButton?: boolean;
  hideMeatballsMenu?: boolean;
  hideTextComposer?: boolean;
  textInputMaxLength?: number;
  eagerFetchingMode: boolean;
  isInCustomContainer: boolean;
  actingAsDirectLink: boolean;
  isMinimizedForcefullyDisabled: boolean;
  disableSendingMessage: boolean;
  showChatPreviewWarningBanner: boolean;
  initialMessageDraft?: string;
  /** Previews only: whether the e-mail prompt's contact form is open, and the step that it shows. */
  offlineFormExpanded?: boolean;
  previewFocusedField?: ContactStep;
  /** Previews only: the name of a field whose step a chat form shows, until its own buttons move on. */
  previewFormField?: string;

  pageVisible: boolean;
  pageFocused: boolean;
  applicationFocused: boolean;
  /** The size of the host page's viewport. */
  clientHeight: number;
  clientWidth: number;
  websiteTextSelection: { text: string; state: AnimationPhase };
  cart: WidgetCart | null;

  visibility: Visibility;
  maximized: boolean;
  destroyed: boolean;
  minimizedMessageInput: MinimizedMessageInputState;
  contactInvitation: PopupState;
  mirroweGreeting: PopupState & { text?: string | null; currentMessage?: string | null };
  googleReviews: PopupState;
  visitorCounter: PopupState & { session?: { sessions: number } };
  /** `current` is the event id of the greeting on offer; the lists hold `uniqueId`s. */
  invitation: { current: string | null; hiddenIds: string[]; displayedIds: string[]; displayedAt: number | null };
  eyeCatcher: { hidden: boolean };
  recommendations: {
    id: string;
    products: RecommendedProduct[];
    hiddenIds: string[];
    isVisible?: boolean;
    animation?: "hide";
  };
  suggestedQuestions: { animation?: { questionIndex: number; phase: string } };
  hasUnseenEvents: boolean;
  postponedGreeting: string | null;
  greetingsMuted: boolean;
  welcomeMessageId: string | null;
  welcomeMessageScope: string | null;
  minimizedWelcomeMessageIdsByPath: Record<string, string>;
  suggestedQuestionsAutoExpandDismissed: boolean;

  messageDraft: string | null;
  isMessageBoxFocused: boolean;
  formDrafts: Record<string, FormDraft>;
  dropAreaVisible: boolean;
  lightbox: LightboxState;
  pendingProductCardKeys: string[];
  optimisticCartQuantities: Record<string, number>;
  copyButtonSuccessState: "hidden" | "visible" | "exiting";
  privacyPolicyBannerState: "visible" | "hidden";
  /** The text of the notice that the customer is done with, also on later pages. */
  dismissedPrivacyNotice: string | null;
  muted: boolean;
  isLargeWidget: boolean;
  ecommerceExpansionCollapsed: boolean;

  wasActivated: boolean;
  locationHistory: { history: string[]; updatedAt: number };
  pipConsent: boolean | null;
}
