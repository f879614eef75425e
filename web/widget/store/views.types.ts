import type { WidgetEvent, WidgetFormField } from "./records.types";

export interface MinimizedView {
  text?: string;
  /** "out" lasts as long as the icon takes to animate back. */
  bubbleHoverState?: "in" | "out" | false;
  animated?: boolean;
  resizeBubbleAnimation?: "grow" | null;
  showPulseAnimation?: boolean;
  showAvatarFallback?: boolean;
  messageInput?: string;
  greetingEventId?: string;
  greetingDisplayed?: boolean;
  showIndicator?: boolean;
  greetingImageLoading?: boolean;
  greetingImageRendered?: boolean;
  greetingImageError?: boolean;
  /** The pop-ups that are about to appear. */
  eventsQueue?: string[];
  [carousel: `carousel-${string}`]: { showButtons?: boolean; scrollPosition?: number } | undefined;
}

export interface MomentData {
  url?: string;
  title?: string;
  source?: string;
  displayMode?: string;
  event?: WidgetEvent;
  wasTriggeredByGreeting?: boolean;
  externalLink?: string | null;
  boosterId?: string;
  /** The box of the button that opened it, in the widget's window. */
  triggeredTarget?: { x: number; y: number; width: number; height: number };
  /** Only its title bar shows, while its page stays loaded. */
  isCollapsed?: boolean;
}

export interface BoosterApp {
  id: string;
  icon: string;
  name: string;
  text: string;
  action: { label: string; value: string };
  properties?: Record<string, unknown>;
}

export interface FernholtFormConfiguration {
  header: string;
  caption: string;
  nameLabel: string;
  nameRequiredError: string;
  emailLabel: string;
  emailRequiredError: string;
  emailInvalidError: string;
  subjectLabel: string;
  subjectRequiredError: string;
  messageLabel: string;
  messageRequiredError: string;
  consentMode?: string;
  consentMessage?: string;
  consentRequiredError?: string;
  sendLabel: string;
  sendLoadingLabel: string;
  sendSuccessLabel: string;
  confirmation: string;
  sendErrorLabel: string;
  sendErrorMessage: string;
  licenseID: number;
  teamID: string;
}

export interface FormViewData {
  name: string;
  /** In the store, so that a customer who leaves and returns meanwhile isn't shown an empty form. */
  isSending?: boolean;
  isSubmitted?: boolean;
  customerEmail?: string | null;
  submitError?: "unknown" | "save" | null;
  values?: Record<string, unknown>;
}

interface ChatFormView {
  fields?: WidgetFormField[];
}

/** The data of each view, by its full name. */
export interface WidgetViews {
  Chat: object;
  "Chat/prechat": ChatFormView;
  "Chat/postchat": ChatFormView;
  "Chat/ticketForm": ChatFormView;
  "Chat/queue": object;
  minimized: MinimizedView;
  Moment: { show: boolean; data: MomentData };
  Homescreen: { apps?: BoosterApp[]; channels?: { name: string; url: string }[] };
  Contact: object;
  FAQ: object;
  FernholtTicketForm: {
    fernholtFormConfiguration?: FernholtFormConfiguration;
    isLoading?: boolean;
    hasFetchingError?: boolean;
  };
  [form: `Form-${string}`]: FormViewData;
}

export type ViewName = keyof WidgetViews;
