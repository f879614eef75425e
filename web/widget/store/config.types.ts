import type { StoredTheme } from "../theme/theme.types";

export type DeepPartial<T> = T extends readonly unknown[] | ((...args: never[]) => unknown)
  ? T
  : T extends object
    ? { [Key in keyof T]?: DeepPartial<T[Key]> }
    : T;

interface Feature {
  enabled: boolean;
}

interface FeatureWith<Properties> extends Feature {
  properties: Properties;
}

export interface HomescreenProduct {
  title: string;
  description?: string;
  imageUrl: string;
  productUrl: string;
  currentPrice?: string;
  oldPrice?: string;
  tag?: "bestseller" | "new" | "sale" | "best_price" | "hot_drop";
}

export interface BoosterItem {
  id: string;
  template: string;
  title: string;
  description: string;
  icon: string;
  action: { type: string; label: string; url: string };
}

/** A feature that is absent is off. */
export interface WidgetFeatures {
  addToWebsiteButton?: Feature;
  agentAvatar?: Feature;
  boosters?: Feature & { items: BoosterItem[] };
  chatHistory?: Feature;
  /** The offer to go on in the mobile app. `url` is the Moment that hands the chat over. */
  chatTransfer?: FeatureWith<{ url: string }>;
  continuousChat?: Feature;
  customTrademark?: FeatureWith<{ title: string; icon: string; trademarkLink: string }>;
  disableSounds?: Feature;
  emailTranscript?: Feature;
  emojiPicker?: Feature;
  faq?: FeatureWith<{ questions: { summary: string; details: string }[] }>;
  fileSharing?: Feature;
  forms?: FeatureWith<{ message: string; agent: { name: string; avatarUrl?: string }; responseTime?: string }>;
  googleReviews?: FeatureWith<{ name: string; rating: number; url: string; userRatingsTotal: number }>;
  hideTrademark?: Feature;
  homeScreen?: Feature;
  links?: FeatureWith<{ links: { label: string; url: string }[] }>;
  logo?: Feature & { path?: string };
  messenger?: FeatureWith<{ pageName: string }>;
  minimizedMessageInput?: Feature;
  mirroweIntegration?: FeatureWith<{
    avatarUrl?: string;
    botName?: string;
    botDescription?: string;
    showTextField?: boolean;
  }>;
  nonProfit?: Feature;
  preChatAfterGreeting?: Feature;
  preChatForm?: Feature;
  privacyPolicy?: Feature & { text?: string };
  productCards?: FeatureWith<{ cards: HomescreenProduct[] }>;
  quintaroIntegration?: Feature;
  rating?: Feature;
  reactions?: Feature;
  suggestedQuestions?: FeatureWith<{ questions: string[] }>;
  ticketForm?: Feature;
  utmParams?: Feature;
  visitorCounter?: Feature;
  whatsapp?: FeatureWith<{ phoneNumber: string; countryCode: string }>;
  /** The widget as the Ruxo App configures it. */
  zideVaz?: Feature;
  /** The e-mail prompt goes on to ask for a phone number and a name, as it always does with `zideVaz`. */
  contactSteps?: Feature;
}

export type ScreenPosition = "left" | "right";
export type MinimizedType = "circle" | "bar";

export interface WidgetConfig {
  theme: StoredTheme;
  features: WidgetFeatures;
  minimizedType: MinimizedType;
  screenPosition: ScreenPosition;
  /** The distance from the corner of the page, in pixels. */
  screenOffset: { x: number; y: number };
}
