/*
 * Checks what is read from a skill event's JSON details: the status text, the link path and the
 * failure reason, with missing fields, broken JSON and an unrelated subtype among the cases.
 */
import { expect, test } from "vitest";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import {
  getCustomSkillEventProps,
  getCustomSkillFailureReason,
  getCustomSkillPlaybookPath,
  getCustomSkillStatusText,
} from "./custom-skill-string";

/**
 * A string is passed on unchanged, so a case can supply malformed JSON. Version 3 is the lowest
 * that yields a link.
 */
const event = (subtype: string, details?: object | string, version = 3): SystemEvent => ({
  id: "s1",
  type: "system",
  source: "ai_agents",
  subtype,
  created_at: "2026-03-01T10:00:00Z",
  version,
  details: typeof details === "string" ? details : JSON.stringify(details),
});

// Both functions must agree on what a skill event is: an empty text goes together with null props.
test.each([
  [event("custom_skill_started", { skillName: " Refunds " }), "Skill Refunds - started"],
  [event("custom_skill_awaiting_feedback", {}), "Custom skill - needs info from customer"],
  [event("custom_skill_started", "{broken"), "Custom skill - started"],
  [event("summary", { skillName: "Refunds" }), ""],
])("%j reads: %s", (skill, text) => {
  expect(getCustomSkillStatusText(skill)).toBe(text);
  expect(getCustomSkillEventProps(skill) === null).toBe(text === "");
});

// The space in `a b` shows that the id is encoded, and version 2 shows the limit just below
// `LINKED_VERSION`.
test("leads to skills of newer events alone", () => {
  expect(getCustomSkillPlaybookPath(event("custom_skill_started", { skillId: "a b" }))).toBe("/playbook/a%20b");
  expect(getCustomSkillPlaybookPath(event("custom_skill_started", { skillId: "a" }, 2))).toBeNull();
  expect(getCustomSkillPlaybookPath(event("custom_skill_started", {}))).toBeNull();
});

test("says why a skill has failed", () => {
  expect(getCustomSkillFailureReason(event("custom_skill_failed", { reason: "No order" }))).toBe("No order");
  expect(getCustomSkillFailureReason(event("custom_skill_failed"))).toMatch(/technical issue/);
  expect(getCustomSkillFailureReason(event("custom_skill_completed", { reason: "No order" }))).toBeNull();
});
