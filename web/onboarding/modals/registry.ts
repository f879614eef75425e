import { buildAiAgentPaths } from "@/foundation/paths/ai-agent-paths";
import type { OnboardingModal } from "./onboarding-modal";

/** The modals that open by themselves, the most important first. The host shows one at a time. */
export const OnboardingModalRegistry: readonly OnboardingModal[] = [];

/** Whoever connects a website on these pages isn't reminded of such things in the same session. */
export const CLOSING_ROUTES = [buildAiAgentPaths({ inSettings: true }).agent(":agentId", "sales/website/*")];
