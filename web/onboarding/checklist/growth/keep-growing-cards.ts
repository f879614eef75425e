/*
 * Supplies the content of the growth stage: the goals to choose from, the goal chosen at the
 * start, and the cards that belong to each goal. An onboarding intent goes through a lookup table
 * to a goal key, and that key is then found among the options. The same key picks a list from the
 * record of cards, which is built anew on each call because some of its links depend on the AI
 * agent paths. Nothing here holds state or checks permissions.
 */
import type { ComponentType } from "react";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { IconComponent } from "@/icons/icon-component";
import { Money } from "@/icons/lib/Money";
import { Support } from "@/icons/lib/Support";
import { UserCheck } from "@/icons/lib/UserCheck";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import {
  AiAgentSkills,
  CreateCannedResponse,
  CreateWorkflow,
  ManageCustomerFields,
  ProductRecommendation,
  ReplySuggestions,
  SetUpCampaign,
  SetUpChatRouting,
  SetUpPreChatForm,
} from "./card-illustrations";

/**
 * The record of cards must have a list for each member, or it doesn't compile. The array of
 * options has no such check, so a new goal has to be added there by hand.
 */
export type KeepGrowingGoal = "serve-more-customers" | "qualify-more-leads" | "grow-sales";

interface GoalOption {
  key: KeepGrowingGoal;
  label: string;
  icon: IconComponent;
}

/**
 * Has its own name so that the fallback of `getDefaultGoal` is surely a `GoalOption`, where
 * reading the array by index could be typed as possibly undefined. It is the same object as the
 * first option.
 */
const FIRST_GOAL: GoalOption = { key: "serve-more-customers", label: "Serve more customers", icon: Support };

export const GOAL_OPTIONS: readonly GoalOption[] = [
  FIRST_GOAL,
  { key: "qualify-more-leads", label: "Qualify more leads", icon: UserCheck },
  { key: "grow-sales", label: "Grow sales", icon: Money },
];

/**
 * `satisfies` demands a goal for each known intent, while the wider declared type lets any string
 * be looked up and makes the result possibly undefined. An intent such as "other" finds no key, so
 * no option matches and the first goal is used.
 */
const INTENT_GOALS: Partial<Record<string, KeepGrowingGoal>> = {
  support: "serve-more-customers",
  leads: "qualify-more-leads",
  sales: "grow-sales",
} satisfies Record<OnboardingIntent, KeepGrowingGoal>;

/** The goal that fits what the owner wanted to reach first. */
export const getDefaultGoal = (intent: string = "support"): GoalOption =>
  GOAL_OPTIONS.find(({ key }) => key === INTENT_GOALS[intent]) ?? FIRST_GOAL;

export interface KeepGrowingCard {
  /**
   * Unique only within one goal's list: "manage-skills" appears under two goals.
   */
  key: string;
  Picture: ComponentType;
  description: string;
  ctaLabel: string;
  href: string;
}

/** What helps with each goal. Without an AI agent there is no `skillsPath`. */
export function getKeepGrowingCards(skillsPath: string | undefined): Record<KeepGrowingGoal, KeepGrowingCard[]> {
  const { base, copilotKnowledge } = getAiAgentPaths();
  // Shared by two cards, which add their own picture and description. Only a missing path falls
  // back to `base`; an empty string would be kept.
  const skills = { key: "manage-skills", ctaLabel: "Manage skills", href: skillsPath ?? base };
  return {
    "serve-more-customers": [
      {
        ...skills,
        Picture: AiAgentSkills,
        description: "Add skills so your AI Agent can take action and resolve more chats.",
      },
      {
        key: "reply-suggestions",
        Picture: ReplySuggestions,
        description: "Copilot suggests replies in Inbox based on its knowledge sources.",
        ctaLabel: "Manage Copilot knowledge",
        href: copilotKnowledge,
      },
      {
        key: "create-canned-response",
        Picture: CreateCannedResponse,
        description: "Use saved replies to respond faster and stay consistent.",
        ctaLabel: "Create canned response",
        href: SettingsPaths.CANNED_RESPONSES_CHAT,
      },
      {
        key: "set-up-chat-routing",
        Picture: SetUpChatRouting,
        description: "Route customers to the right team based on website activity or channel.",
        ctaLabel: "Set up chat routing",
        href: chatRoutingPaths.base,
      },
    ],
    "qualify-more-leads": [
      {
        key: "manage-customer-fields",
        Picture: ManageCustomerFields,
        description: "Collect customer details during conversations.",
        ctaLabel: "Manage customer fields",
        href: SettingsPaths.CUSTOMER_CUSTOM_FIELDS,
      },
      {
        key: "set-up-pre-chat-form",
        Picture: SetUpPreChatForm,
        description: "Collect customer details before a chat starts.",
        ctaLabel: "Set up pre-chat form",
        href: SettingsPaths.FORMS_PRE_CHAT,
      },
      {
        key: "create-workflow",
        Picture: CreateWorkflow,
        description: "Send every qualified lead straight to your CRM.",
        ctaLabel: "Create workflow",
        href: "/playbook?source=onboarding_checklist",
      },
    ],
    "grow-sales": [
      {
        key: "set-up-campaign",
        Picture: SetUpCampaign,
        description: "Bring shoppers back to their abandoned carts with a campaign.",
        ctaLabel: "Set up campaign",
        href: AppPaths.customers.campaignsAll,
      },
      {
        ...skills,
        Picture: ProductRecommendation,
        description: "Let your AI Agent recommend products and offer discount codes.",
      },
    ],
  };
}
