import { handoffParamsStorage } from "@/services/onboarding/handoff-params";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";

/** What the owner wanted the AI agent to do when they signed up. */
export interface HandoffSkill {
  title: string;
  description: string;
  primaryLabel: string;
  /** The sample conversation that shows it. */
  conversation: OnboardingIntent;
}

const SKILLS = new Map<string | undefined, HandoffSkill>([
  [
    "recommend-products",
    {
      title: "Where are your products?",
      description: "AI Agent learns them from your website, and recommends what suits each customer.",
      primaryLabel: "Learn my products",
      conversation: "sales",
    },
  ],
  [
    "answer-questions",
    {
      title: "Where are your answers?",
      description: "AI Agent learns them from your website, and replies to customers around the clock.",
      primaryLabel: "Learn my answers",
      conversation: "support",
    },
  ],
  [
    "collect-leads",
    {
      title: "What do you offer?",
      description: "AI Agent learns it from your website, and turns curious visitors into leads.",
      primaryLabel: "Learn my offer",
      conversation: "leads",
    },
  ],
]);

/** Stays the same across reloads in this window. */
export const getHandoffSkill = (): HandoffSkill | undefined =>
  SKILLS.get(handoffParamsStorage().getHandoffParams()?.skill);
