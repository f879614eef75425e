/** The query parameters that open an onboarding modal on any page. */
export const ONBOARDING_MODAL_PARAM = "onboardingModal";
/** The store that the migration gate is opened for. */
export const STORE_ACCOUNT_PARAM = "storeAccount";
/** The connection that a store's consent page has just made; opens the step that follows. */
export const EXTERNAL_ACCOUNT_PARAM = "external_account_id";
export const MIGRATION_GATE_MODAL = "legacy-integration-migration-gate";

/** Whether the URL asks for an onboarding modal, which opens a little later than the page. */
export function isOnboardingModalRequested(search: string): boolean {
  const params = new URLSearchParams(search);
  return params.has(ONBOARDING_MODAL_PARAM) || params.has(EXTERNAL_ACCOUNT_PARAM);
}

export const onboardingPaths = {
  base: "/onboarding",
  list: "/onboarding/list",
  setup: "/onboarding/setup",
} as const;

/** The location state of navigations that start on the checklist. */
export const onboardingChecklistReferrer = { referring_location: "onboarding_checklist" };
