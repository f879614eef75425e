/*
 * Checks that the example prompts which the app shows to users can really be planned by the
 * sandbox. Each prompt is turned into steps twice, once for a ticket trigger and once for a chat,
 * and the steps must cover the apps that the example names. New examples in the imported lists are
 * tested without a change here.
 */
import { expect, test } from "vitest";
import { SKILL_SUGGESTIONS } from "@/ai-agents/skills/prompt-box/skill-suggestions";
import { SKILL_PROMPT_TEMPLATES } from "@/playbook/builder/templates/skill-prompt-templates";
import { SKILL_IDEAS } from "@/playbook/list/hero/skill-ideas";
import { EXAMPLE_GROUPS } from "@/playbook/starter/example-catalogue";
import { GUIDES } from "@/playbook/starter/guide/guide-steps";
import { ROTATOR_EXAMPLES, STARTER_EXAMPLES } from "@/playbook/starter/starter-examples";
import { TICKET_SKILL_TRIGGER } from "@/services/workflows/ticket-skill-definition";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { createBackend } from "../../core/backend";
import { AREA_STATES } from "../all-areas";
import { CATALOGUE } from "../workflows/catalogue";
import { findTrigger, getSubject } from "../workflows/condition";
import { planSteps } from "./skill-steps";

const { workspace } = createBackend(AREA_STATES);

/**
 * The guides have only a text, so they are wrapped to fit. Without `apps`, a prompt just has to
 * give some steps.
 */
const EXAMPLES: { prompt: string; apps?: readonly WorkflowApp[] }[] = [
  ...ROTATOR_EXAMPLES,
  ...STARTER_EXAMPLES,
  ...SKILL_IDEAS,
  ...SKILL_PROMPT_TEMPLATES,
  ...SKILL_SUGGESTIONS,
  ...EXAMPLE_GROUPS.flatMap(({ examples }) => examples),
  ...Object.values(GUIDES).map(({ example }) => ({ prompt: example })),
];

test.each(EXAMPLES)("an example becomes steps, for the workspace and for an AI agent: $prompt", (example) => {
  const { prompt, apps = [] } = example;
  for (const subject of [getSubject({ ...TICKET_SKILL_TRIGGER, item_key: findTrigger(prompt) }), "chat"] as const) {
    const steps = planSteps(workspace, subject, prompt);
    // Needed on its own: for an example without apps, the last check would accept an empty plan.
    expect(steps).not.toEqual([]);
    const providers = steps.map(({ task }) => CATALOGUE[task]?.customization.provider);
    // Order and extra providers don't matter: an example with Slack passes if its steps use
    // Shopify and Slack.
    expect(providers).toEqual(expect.arrayContaining([...apps]));
  }
});
