/** What the owner wants to reach first. */
export type OnboardingIntent = "sales" | "leads" | "support";

/** The owner's answers in the set-up wizard. */
export interface OnboardingConfiguration {
  /** Absent until answered, which reads as `sales`. */
  intent?: OnboardingIntent;
  /** A missing channel isn't selected. An update replaces the whole map. */
  channels?: Record<string, boolean>;
}

/** How far the workspace has come since its sign-up. An update adds to the maps of the checklist, key by key. */
export interface OnboardingProgress {
  setup_completed: boolean;
  /** The wizard was finished by someone who sees the owner's own steps. */
  setup_owner_completed: boolean;
  checklist_steps: Record<string, "completed" | "skipped">;
  checklist_milestones: Record<string, "completed">;
  checklist_completed: boolean;
  /** The example chat of a new workspace. */
  sample_chat?: { id: string | null; closed_by_agent: boolean };
}

/** Whether the workspace was migrated from the legacy products. */
export interface LegacyProducts {
  legacy_products: unknown[];
  /** When it was moved. */
  created_at?: string;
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
