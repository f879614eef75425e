/*
 * Checks the alert's wording for each mix of enabled and selected agents, and the joining of chats
 * with resolutions. Both subjects are plain functions, so no rendering or mocking is needed.
 */
import { expect, test } from "vitest";
import type { TotalChatsResult } from "@/services/reports/reports.types";
import { getAiAgentAlert } from "./ai-agent-alert";
import { combineAiResolutionResults } from "./ai-resolution-results";

/**
 * The name doubles as the id, which lets the cases below select agents by name.
 */
const agent = (name: string, enabled: boolean) => ({ name, enabled, platform_bot_id: name });
const [fern, willow] = [agent("Fern", false), agent("Willow", true)];

test.each([
  [[agent("AI agent", false)], [], "AI Agent is not accepting chats."],
  [[agent("AI Agent", false)], [], "AI Agent is not accepting chats."],
  [[fern, willow], ["Fern"], "AI Agent Fern is not accepting chats."],
  [[fern, agent("Ivy", false)], [], "All AI Agents aren't accepting chats."],
  [[fern, willow], ["Fern", "Willow"], "Some AI Agents are not accepting chats."],
  [[fern, willow], [], undefined],
  [[], [], undefined],
])("the alert for %j, filtered by %j", (agents, selected, message) => {
  expect(getAiAgentAlert(agents, selected).message).toBe(message);
});

test("chats and resolutions are joined by date, and need both ranges", () => {
  // One record per range is enough, and the cast covers the fields left out, such as `request`.
  const result = (at: string, total: number) => ({ total, records: { [at]: { total } } }) as TotalChatsResult;
  const totals = [result("b", 5), result("a", 4)];
  // Ranges pair up by position: "b" exists on both sides and gives 5 and 3, while "a" and "x" each
  // lack a counterpart and get 0 for it.
  expect(combineAiResolutionResults(totals, [result("b", 3), result("x", 1)])).toMatchObject([
    { total: 5, resolved: 3, records: { b: { total: 5, resolved: 3 } } },
    { records: { a: { total: 4, resolved: 0 }, x: { total: 0, resolved: 1 } } },
  ]);
  expect(() => combineAiResolutionResults(totals, [])).toThrow("Expected to get data and comparison data");
});
