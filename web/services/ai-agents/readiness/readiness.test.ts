/*
 * Checks how channel, chat acceptance, sources and manual routing combine into a readiness status,
 * and how the launch guide's state becomes a change of its history.
 */
import { expect, test } from "vitest";
import { toHistoryChange } from "./launch-guide-history";
import { countRemainingSetupSteps, getAiAgentReadinessStatus } from "./readiness-status";

// Blocking wins over missing sources in the first row, yet isn't counted as a setup step. In the
// `turned-off` row it has no effect, because the agent accepts no chats.
test.each([
  // channel, accepts chats, sources, blocked
  [true, true, false, true, "blocked-by-manual-routing", 1],
  [false, true, true, false, "not-launched", 1],
  [true, true, true, false, "launched", 0],
  [true, true, false, false, "launched-without-sources", 1],
  [true, false, true, true, "turned-off", 1],
  [true, false, false, false, "setup-required", 2],
  [false, true, false, false, "setup-required", 2],
  [false, false, false, false, "setup-required", 3],
])("channel %s, accepting %s, sources %s, blocked %s: %s", (channel, accepting, sources, blocked, status, steps) => {
  const setup = { hasActiveMessagingChannel: channel, isAcceptingChats: accepting, hasSources: sources };
  expect(getAiAgentReadinessStatus({ ...setup, isBlockedByManualRouting: blocked })).toBe(status);
  expect(countRemainingSetupSteps(setup)).toBe(steps);
});

test("a step that becomes incomplete takes back the guide's success, not its own completion", () => {
  // `accepting_chats` is the step left out, so it is added as reopened, and the success event
  // passed in moves to the removals.
  expect(toHistoryChange(["knowledge", "channels"], ["guide_success_shown", "create_ai_agent_intro_seen"])).toEqual({
    add: ["knowledge", "channels", "accepting_chats_reopened", "create_ai_agent_intro_seen"],
    remove: ["guide_success_shown", "knowledge_reopened", "channels_reopened"],
  });
});
