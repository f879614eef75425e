/*
 * Redirects to the onboarding list before anything renders, so the route needs no component.
 */
import { redirect } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";

export const loader = () => redirect(onboardingPaths.list);
