/*
 * Holds the wording of the writing guide for both kinds of skill, along with the request that each
 * button sends to the composer. SkillWritingGuide picks a guide by kind, shows its steps and tips,
 * and asks isCtaAvailable whether a button may appear. On a click, the step's insert request
 * travels through SkillGuideDrawer to the composer. The texts and the requests are written
 * separately, so a change to an example has to be made in both.
 */
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { WorkflowApp } from "@/services/workflows/workflows-api.types";
import type { ComposerInsertRequest } from "../../composer/composer-insert";

/**
 * GuideIllustration switches over these ids, so a new one needs a case there.
 */
export type GuideStepId = "when" | "action" | "next-action" | "slash-menu" | "apps";

/**
 * A step or a tip. The two share this shape and differ in whether a number is shown beside the
 * heading. The id also serves as React key and as the mark for a done step, so it must be unique
 * within a guide, tips included.
 */
export interface GuideStep {
  /** Selects the illustration. */
  id: GuideStepId;
  heading: string;
  /**
   * Shown as plain text. The quotation marks are part of the string, and the quoted words are not
   * what the button inserts; that is set in cta.insert.
   */
  body: string;
  /** Writes the example into the composer. A step without it shows the applications. */
  cta: { label: string; ariaLabel: string; insert: ComposerInsertRequest } | null;
}

/**
 * A guide's example, steps and illustrations tell one story: a change of the example also touches
 * the quotes in the steps and the chips drawn by GuideIllustration.
 */
interface Guide {
  lead: string;
  /** The clear example that the steps take apart. */
  example: string;
  /**
   * The order counts, as the position gives the number shown and the texts build on each other:
   * start, first action, next action.
   */
  steps: GuideStep[];
  tips: GuideStep[];
}

/**
 * Shared by both guides, so a change shows up in each. The slash request carries no text. Its
 * button is withheld when the window is narrow: isCtaAvailable gives false for a slash request
 * with isNarrow true, but true for a text or chip request at any width. For the apps tip it gives
 * false regardless, since there is no cta.
 */
const TIPS: GuideStep[] = [
  {
    id: "slash-menu",
    heading: "Type / to pick from a list",
    body: "It has everything that a skill can react to and do, so that nothing is left to guess.",
    cta: { label: "Open the menu", ariaLabel: "Open the menu in the text", insert: { type: "slash" } },
  },
  {
    id: "apps",
    heading: "Bring in your other apps",
    body: "Name an app in your description. You connect it while the skill is built.",
    cta: null,
  },
];

/**
 * Typed as a Record, so a new SkillModeKind does not compile until it has a guide. A chip request
 * names a trigger or task by name and provider and brings fallbackText in plain words. Where
 * leadingText is given, the fallback repeats it: "and " goes with "and add a tag". Keep the two in
 * step when editing, so the sentence reads the same with a chip or with words. The AI agent's
 * start is a text request, as it describes a situation and names no trigger.
 */
export const GUIDES: Record<SkillModeKind, Guide> = {
  [SkillModeKind.AiAgent]: {
    lead: "Say when your AI agent should use the skill, then what it should do. List the actions in the order they should run.",
    example: "When a customer asks for a discount, send a message with the code BLOOM10 and add the tag “discount”.",
    steps: [
      {
        id: "when",
        heading: "Say when to use it",
        body: "Describe what the customer wants: “When a customer asks for a discount”.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add when to use the skill",
          insert: { type: "text", text: "when a customer asks for a discount," },
        },
      },
      {
        id: "action",
        heading: "Name the first action",
        body: "Say what the message should contain: “send a message with the code BLOOM10”.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add the first action",
          insert: {
            type: "chip",
            kind: "task",
            match: { name: "SendMessage", provider: WorkflowApp.Quintaro },
            fallbackText: "send a message",
          },
        },
      },
      {
        id: "next-action",
        heading: "Add what comes next",
        body: "Put each further action after an “and”: “and add the tag discount”.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add the next action",
          insert: {
            type: "chip",
            kind: "task",
            match: { name: "AddTag", provider: WorkflowApp.Quintaro },
            fallbackText: "and add a tag",
            leadingText: "and ",
          },
        },
      },
    ],
    tips: TIPS,
  },
  [SkillModeKind.Workspace]: {
    lead: "Say what starts the skill, then what should happen. List the actions in the order they should run.",
    example:
      "When a chat has ended, create a ticket with a short summary and send a message to the support channel in Slack.",
    steps: [
      {
        id: "when",
        heading: "Say what starts it",
        body: "A skill has one trigger, such as a chat that ended or a new ticket.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add what starts the skill",
          insert: {
            type: "chip",
            kind: "trigger",
            match: { name: "ChatEnded", provider: WorkflowApp.Quintaro },
            fallbackText: "when a chat has ended,",
            leadingText: "when ",
          },
        },
      },
      {
        id: "action",
        heading: "Name the first action",
        body: "Add the details that matter: “create a ticket with a short summary”.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add the first action",
          insert: {
            type: "chip",
            kind: "task",
            match: { name: "CreateTicket", provider: WorkflowApp.Fernholt },
            fallbackText: "then create a ticket",
            leadingText: "then ",
          },
        },
      },
      {
        id: "next-action",
        heading: "Add what comes next",
        body: "Put each further action after an “and”, also one in another app.",
        cta: {
          label: "Add to text",
          ariaLabel: "Add the next action",
          insert: {
            type: "chip",
            kind: "task",
            match: { name: "SLACK_SEND_MESSAGE", provider: WorkflowApp.Slack },
            fallbackText: "and send a message in Slack",
            leadingText: "and ",
          },
        },
      },
    ],
    tips: TIPS,
  },
};

/** A narrow window has no room for the command menu. */
export const isCtaAvailable = ({ cta }: GuideStep, isNarrow: boolean): boolean =>
  cta !== null && !(isNarrow && cta.insert.type === "slash");
