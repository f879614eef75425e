/*
 * Checks how an address changes when its agent is replaced, and which skeleton a pending
 * navigation calls for.
 */
import { expect, test } from "vitest";
import { describePendingNavigation } from "./pending-agent-navigation";
import { replaceAgentInPath } from "./replace-agent-in-path";

// `activate` is dropped from the query while other parameters stay. Without a next agent, the path
// shrinks to the section.
test.each([
  ["/ai-agents/55/knowledge?activate=backup&source=files", "7", "/ai-agents/7/knowledge?source=files"],
  ["/ai-agents/55/knowledge/files/3?activate=backup", "7", "/ai-agents/7/knowledge/files/3"],
  ["/ai-agents/55", "7", "/ai-agents/7"],
  ["/ai-agents/55/knowledge?source=files", null, "/ai-agents?source=files"],
])("%s of a deleted agent becomes %3$s", (path, agentId, expected) => {
  expect(replaceAgentInPath(path, agentId)).toBe(expected);
});

// Null stands for no skeleton: going back from a source to its list, moving within the knowledge
// gaps, or leaving the section.
test.each([
  ["/ai-agents/7/profile", "/ai-agents/7/skills", { kind: "agent-tab", tab: "skills" }],
  ["/ai-agents/7/skills", "/ai-agents/8/skills", { kind: "agent-tab", tab: "skills" }],
  ["/ai-agents/7/knowledge", "/ai-agents/7/knowledge/files/3", { kind: "knowledge-source" }],
  ["/ai-agents/7/knowledge/files/3", "/ai-agents/7/knowledge", null],
  ["/ai-agents/7/profile", "/ai-agents/7/knowledge-gaps", { kind: "knowledge-gaps" }],
  ["/ai-agents/7/knowledge-gaps", "/ai-agents/7/knowledge-gaps/answered", null],
  ["/ai-agents/7/profile", "/inbox/chats/all", null],
])("from %s to %s", (current, pending, expected) => {
  expect(describePendingNavigation(current, pending)).toEqual(expected);
});
