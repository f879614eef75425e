/** The owner's answers in the set-up wizard. */
export interface OnboardingConfiguration {
  /** Absent until answered, which reads as `sales`. */
  intent?: "sales" | "leads" | "support";
  /** A missing channel isn't selected. */
  channels?: Record<string, boolean>;
}

export type TourKey = "qualification_details" | "sample_chat" | "migrated_inbox";

export interface TourState {
  completed?: boolean;
  skipped?: boolean;
}

/** The guided tours of the signed-in user. */
export interface ProductTours {
  product_tours: Partial<Record<TourKey, TourState>>;
}
