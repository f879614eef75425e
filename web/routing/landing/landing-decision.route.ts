import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { isMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { firstInboxSectionPath } from "./first-inbox-section";

/** Redirects the root URL to the welcome checklist while it is due, else to the first section that the agent may open. */
export async function clientLoader({ request }: ClientLoaderFunctionArgs) {
  const { search } = new URL(request.url);
  try {
    const [isChecklistDue, inboxPath] = await Promise.all([isMigratedChecklistDue(), firstInboxSectionPath()]);
    return redirect((isChecklistDue ? onboardingPaths.list : inboxPath) + search);
  } catch (error) {
    console.warn("Landing decision failed, falling back to the inbox", error);
    return redirect(`/inbox${search}`);
  }
}

/** Never rendered; the router warns about a route without a component. */
export default function Landing() {
  return null;
}
