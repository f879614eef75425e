/*
 * Checks the text and the lock of the activation switch, starting from workflows as the API gives
 * them, so that the mapping to a playbook skill is covered as well.
 */
import { expect, test } from "vitest";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { toPlaybookSkill } from "../../playbook-skill";
import { describeActivation } from "./describe-activation";

/**
 * An active, published workflow without a pending edit. The cases override its top-level fields,
 * so a changed trigger replaces the whole trigger.
 */
const published: Workflow = {
  id: "w1",
  name: "Refund",
  active: true,
  draft: false,
  trigger: { type: "manual_only" },
  source: { type: "builder" },
  created_at: "2026-03-01T10:00:00Z",
  updated_at: "2026-03-01T10:00:00Z",
  created_by: "a1",
  executions: { completed: 1, failed: 0 },
  definition: { tasks: [] },
};

// The third column is isAllowed, the last one isDisabled. The pending edit "w2" makes the skill a
// draft but not a pure draft, so it can still be deactivated; the case with draft set and no
// related workflow is locked.
test.each<[string, Partial<Workflow>, boolean, string, boolean]>([
  ["an active skill", {}, true, "Deactivate skill", false],
  ["a skill with a pending edit", { related_workflow_id: "w2" }, true, "Deactivate skill", false],
  ["a draft", { draft: true, active: false }, true, "Publish the draft to activate this skill", true],
  ["another's skill", {}, false, "Only the skill owner can change its status.", true],
  ["an AI agent's skill", { trigger: { type: "ai_agent" } }, false, "Only admins can manage AI Agent skills.", true],
  [
    "a skill that needs setup",
    { active: false, inactivity_reason: "missing_credentials" },
    true,
    "Finish the setup to activate this skill",
    true,
  ],
  [
    "the skill of a removed teammate",
    { active: false, inactivity_reason: "owner_removed" },
    true,
    "Deactivated because the skill owner was removed from the workspace",
    true,
  ],
])("%s", (_, changes, isAllowed, text, isDisabled) => {
  expect(describeActivation(toPlaybookSkill({ ...published, ...changes }), isAllowed)).toEqual({ text, isDisabled });
});
