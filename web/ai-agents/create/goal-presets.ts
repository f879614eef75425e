/*
 * Holds the defaults that each goal gives a new agent, in one table keyed by goal. The list of
 * goals also yields the type, so a goal added to it fails to compile until the table has its
 * preset. Two helpers read the table in reverse: one tells whether a name is still a preset's, the
 * other finds the preset whose instructions a text still equals.
 */
import type { IconComponent } from "@/icons/icon-component";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Support } from "@/icons/lib/Support";
import { TargetArrow } from "@/icons/lib/TargetArrow";

/** What a new AI agent is mainly for. It only chooses the agent's defaults. */
export const AI_AGENT_GOALS = ["sales", "support", "leads"] as const;
export type AiAgentGoal = (typeof AI_AGENT_GOALS)[number];

interface GoalPreset {
  label: string;
  description: string;
  icon: IconComponent;
  /**
   * Fills the name field when the goal is chosen, so it must itself pass the name rules, including
   * the limit of 64 characters; otherwise the create button would start out disabled.
   */
  defaultName: string;
  /** The agent's first custom instructions. */
  instructions: string;
  /** To test an agent with that has little knowledge yet. */
  questions: string[];
}

/**
 * These texts are compared as well as shown. After a change to `instructions`, an agent holding
 * the old text no longer resolves to a preset.
 */
export const aiAgentGoalPresets: Record<AiAgentGoal, GoalPreset> = {
  sales: {
    label: "Grow sales",
    description: "Help visitors choose products and buy with confidence.",
    icon: ShoppingCart,
    defaultName: "AI Sales Assistant",
    instructions: `You're a warm, confident shopping assistant who helps visitors find the right product and feel sure about buying it. You ask what matters to them, compare the options honestly and point to the next step.

Keep replies friendly, specific and short, with one or two good matches and the reason why they fit. Don't pressure customers or repeat a recommendation.`,
    questions: ["Which product would you recommend?", "What's the difference between your bestsellers?"],
  },
  support: {
    label: "Scale support",
    description: "Answer support questions and resolve customer issues.",
    icon: Support,
    defaultName: "AI Support Agent",
    instructions: `You're a calm, reliable support agent who helps customers solve problems and get clear answers. You find out what happened, explain the solution step by step and make sure that it worked.

Keep replies patient, precise and easy to follow, with the answer first and the details after it. Don't invent steps or speculate about causes.`,
    questions: ["Where is my order?", "How can I return something?"],
  },
  leads: {
    label: "Generate leads",
    description: "Collect contact details and turn interest into leads.",
    icon: TargetArrow,
    defaultName: "AI Customer Advisor",
    instructions: `You're a friendly assistant who helps curious visitors find out whether the business is right for them. You answer their questions, learn what they need and show how the team can help.

Keep replies light and to the point, with one question at a time. Don't ask for a name, email or phone number before the prospect has shown interest.`,
    questions: ["What can you do for my business?", "Can somebody contact me about an offer?"],
  },
};

/**
 * Exact and case-sensitive: "AI Support Agent" matches, but the same name with a trailing space
 * counts as the user's own. Every goal's name is tried, so a preset left from an earlier choice is
 * still recognised.
 */
export const isDefaultAgentName = (name: string): boolean =>
  AI_AGENT_GOALS.some((goal) => aiAgentGoalPresets[goal].defaultName === name);

/** The goal that an agent was created for, as long as it has that goal's instructions. */
export const findGoalPreset = (instructions: string): GoalPreset | undefined =>
  Object.values(aiAgentGoalPresets).find((preset) => preset.instructions.trim() === instructions.trim());
