import { expect, test } from "vitest";
import { getAiAgentMenuEntry } from "./ai-agent-menu-entry";

const on = { enabled: true, sources: ["s1"] };
const off = { enabled: false, sources: ["s1"] };
const unlearned = { enabled: true, sources: [] };

test.each([
  [[], { label: "Set up AI Agent" }],
  [[on], { label: "Set up AI Agent" }],
  [[off], { label: "Set up AI Agent", problem: "off" }],
  [[unlearned], { label: "Set up AI Agent", problem: "no-knowledge" }],
  [[off, off], { label: "Set up AI Agent" }],
  [[on, off], { label: "Create AI Agent" }],
])("the create menu's AI agent entry %#", (agents, entry) => {
  expect(getAiAgentMenuEntry(agents)).toEqual(entry);
});
