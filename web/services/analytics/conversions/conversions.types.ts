/** The ids under which platforms recognise a conversion that they hear of twice. */
export interface SignUpIds {
  eventId: string;
  businessEventId: string;
}

/** What one advertising platform is told, and when. */
export interface MarketingAttributionPlugin {
  category: "MarketingAttribution";
  onInitAnonymously?: () => Promise<void>;
  onInit?: () => Promise<void>;
  onSignUp?: (ids: SignUpIds) => Promise<void>;
  onSignIn?: () => Promise<void>;
}
