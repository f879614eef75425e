/*
 * Defines the checklist of a migrated workspace: one step of its own, then three of the
 * get-started checklist.
 */
import { getStartedChecklistConfig } from "../get-started/get-started-checklist";
import { AiAgentPreview } from "../get-started/StepPreviews";
import type { ChecklistConfig } from "../steps/checklist-config";
import { MeetAiAgentStep } from "./MeetAiAgentStep";

/**
 * Reused as they are, so a change to these entries over there shows here too.
 */
const { configure_ai_agent, forward_emails, connect_domain } = getStartedChecklistConfig.steps;

export const migratedChecklistConfig: ChecklistConfig = {
  steps: {
    migrated_visit_ai_agent: { Card: MeetAiAgentStep, Preview: AiAgentPreview },
    configure_ai_agent,
    forward_emails,
    connect_domain,
  },
};
