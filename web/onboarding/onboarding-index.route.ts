import { redirect } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";

export const clientLoader = () => redirect(onboardingPaths.list);

/** Never rendered; the router warns about a route without a component. */
export default function OnboardingIndex() {
  return null;
}
