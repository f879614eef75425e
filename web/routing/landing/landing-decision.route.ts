import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { isChecklistAvailable } from "@/services/onboarding/checklist-landing";
import { firstInboxSectionPath } from "./first-inbox-section";

/** Redirects the root URL to the welcome checklist, or to the first inbox section that the agent may open. */
export async function clientLoader({ request }: ClientLoaderFunctionArgs) {
  const { search } = new URL(request.url);
  try {
    const [isAvailable, inboxPath] = await Promise.all([isChecklistAvailable(), firstInboxSectionPath()]);
    return redirect((isAvailable ? onboardingPaths.list : inboxPath) + search);
  } catch (error) {
    console.warn("Landing decision failed, falling back to the inbox", error);
    return redirect(`/inbox${search}`);
  }
}

/** Never rendered; the router warns about a route without a component. */
export default function Landing() {
  return null;
}
