/** The ids that platforms use to deduplicate a conversion. */
export interface SignUpIds {
  eventId: string;
  businessEventId: string;
}

/** Defines which events one advertising platform receives. */
export interface MarketingAttributionPlugin {
  category: "MarketingAttribution";
  onInitAnonymously?: () => Promise<void>;
  onInit?: () => Promise<void>;
  onSignUp?: (ids: SignUpIds) => Promise<void>;
  onSignIn?: () => Promise<void>;
}
