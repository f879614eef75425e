import { type LoaderFunctionArgs, redirect } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { isChecklistAvailable } from "@/services/onboarding/checklist-landing";
import { isSetupDue } from "@/services/onboarding/setup-due";
import { firstInboxSectionPath } from "./first-inbox-section";

/**
 * Redirects the root URL to the welcome checklist, to the set-up that the owner hasn't finished, or to the first inbox
 * section that the agent may open.
 */
export async function loader({ request }: LoaderFunctionArgs) {
  const { search } = new URL(request.url);
  try {
    const [hasChecklist, hasSetup, inboxPath] = await Promise.all([
      isChecklistAvailable(),
      isSetupDue(),
      firstInboxSectionPath(),
    ]);
    const path = hasChecklist ? onboardingPaths.list : hasSetup ? onboardingPaths.setup : inboxPath;
    return redirect(path + search);
  } catch (error) {
    console.warn("Landing decision failed, falling back to the inbox", error);
    return redirect(`/inbox${search}`);
  }
}
