/** The steps of a new workspace, in their order. */
export const GET_STARTED_STEPS = [
  "create_account",
  "configure_ai_agent",
  "forward_emails",
  "connect_widget",
  "connect_channels",
  "connect_domain",
  "invite_team",
] as const;

/** The steps of a workspace that has moved over from the legacy products, in their order. */
export const MIGRATED_STEPS = [
  "migrated_visit_ai_agent",
  "configure_ai_agent",
  "forward_emails",
  "connect_domain",
] as const;

export type ChecklistStepKey = (typeof GET_STARTED_STEPS | typeof MIGRATED_STEPS)[number];
