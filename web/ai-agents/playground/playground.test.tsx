/*
 * Drives the playground in a browser against a sandbox workspace, and checks the progress hook by
 * itself under fake timers. The screen tests first open a workspace, then find an agent by name
 * and render the route at that agent's URL. Failures are switched on and off through the sandbox's
 * faults, so one test can walk through an error and its retry.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { cacheAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as playground from "./playground.route";
import { GENERATION_STEPS, useSuggestedQuestionsProgress } from "./scenarios/use-suggested-questions-progress";

/**
 * The ids come from the list query and the names from each agent's cached record, so the list has
 * to be ensured before the lookup. A name that matches no agent would put the text "undefined"
 * into the path.
 */
async function open(name: string, { search = "", width = 1280 } = {}) {
  const ids = await aiAgentsQuery.ensure();
  const agentId = ids.find((id) => aiAgentQuery.read(id)?.name === name);
  const at = `/ai-agents/${agentId}/playground${search}`;
  return renderScreen([routeOf("/ai-agents/:agentId/playground", playground)], { at, width });
}

test("an answer is explained by its sources, which open over the playground", async () => {
  await openWorkspace();
  const screen = await open("Fern");
  await expect.element(screen.getByText("No response to analyze yet")).toBeVisible();
  // Set before the click, because the answer that the click brings is what asks for the
  // explanation.
  await sandbox.setFaults({ fail: [{ match: "decision-log/explain", status: 400 }] });
  const scenario = screen.getByRole("list", { name: "Suggested scenarios" }).getByRole("button").first();
  await scenario.click();
  await expect.element(screen.getByRole("status", { name: "Loading answer details" })).toBeVisible();
  // The row is marked with aria-disabled and not with the native attribute, so the test has to
  // look at the attribute itself.
  await expect.element(scenario).toHaveAttribute("aria-disabled", "true");
  await expect.element(screen.getByText("Couldn’t load answer details.")).toBeVisible();
  // An empty set of faults lets the retry succeed.
  await sandbox.setFaults({});
  await screen.getByRole("button", { name: "Try again" }).click();

  const source = screen.getByRole("region", { name: "Sources" }).getByRole("button", { name: "Gift cards" });
  await source.click();
  await screen.getByRole("button", { name: "Close source" }).click();
  // Closing the source has to give the focus back to the button that opened it.
  await expect.element(source).toHaveFocus();

  await screen.getByRole("textbox").click();
  await userEvent.keyboard("Hello{Enter}");
  await expect.element(screen.getByText("No reasoning to show")).toBeVisible();
  const answers = screen.getByRole("region", { name: "Answer details" });
  // The newest answer is the expanded one, and the earlier answer about gift cards folds. The dot
  // in the pattern accepts either kind of apostrophe.
  await expect.element(answers.getByRole("button", { expanded: true })).toHaveTextContent(/^I.m happy to answer/);
  await expect.element(answers.getByRole("button", { expanded: false })).toHaveTextContent(/^Gift cards/);
});

test("an agent becomes a backup after a test, and the reminder goes for good", async () => {
  await openWorkspace();
  const screen = await open("Moss", { search: "?activate=backup" });
  await screen.getByRole("button", { name: "Test AI Agent first" }).click();
  await expect.element(screen.getByText("Backup is off while you test.")).toBeVisible();
  await screen.getByRole("button", { name: "Review Backup" }).click();
  // With the update failing, the dialog has to stay open with its error, so that the same button
  // can be pressed again.
  await sandbox.setFaults({ fail: [{ match: "agents/update-status", status: 400 }] });
  await screen.getByRole("button", { name: "Turn on Backup" }).click();
  await expect.element(screen.getByText("Couldn't turn on AI Agent.")).toBeVisible();
  await sandbox.setFaults({});
  await screen.getByRole("button", { name: "Turn on Backup" }).click();
  await expect.element(screen.getByText("Backup is on for Moss.")).toBeVisible();
  await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
  // Read at once and without retries, which works because the line above has already waited for
  // the dialog to go.
  expect(screen.getByText("Backup is off while you test.").elements()).toHaveLength(0);
  expect(screen.getUrl()).not.toContain("activate");
});

test("an agent's first knowledge brings questions to test it with", async () => {
  await openWorkspace();
  const screen = await open("Willow");
  await expect.element(screen.getByRole("button", { name: "Add knowledge sources" })).toBeVisible();
  // Both lookups read the cache that open() has filled. The empty defaults only satisfy the types,
  // as find() may return undefined.
  const [id = "", other = ""] = ["Willow", "Fern"].map((name) =>
    aiAgentsQuery.read()?.find((agentId) => aiAgentQuery.read(agentId)?.name === name),
  );
  // Gives Willow the sources of Fern and puts the response into the cache. The changed sources are
  // what makes the suggested tab fetch its questions again, without a reload.
  cacheAiAgent(await unwrap(aiAgentsClient().patch({ id, sources: aiAgentQuery.read(other)?.sources })));
  await expect.element(screen.getByRole("list", { name: "Suggested scenarios" })).toBeVisible();
});

test("a narrow window shows one pane at a time", async () => {
  await openWorkspace();
  // The width has to count as narrow, or both panes would stay visible.
  const screen = await open("Fern", { width: 390 });
  const chat = screen.getByRole("region", { name: "Playground chat" });
  await screen.getByRole("list", { name: "Suggested scenarios" }).getByRole("button").first().click();
  await expect.element(chat).toBeVisible();
  // The pane stays mounted but has the hidden attribute, which takes it out of the roles that a
  // query can find.
  expect(screen.getByRole("region", { name: "Testing scenarios" }).elements()).toHaveLength(0);
  const details = chat.getByRole("button", { name: "Answer details" });
  await details.click();
  await expect.element(screen.getByRole("region", { name: "Sources" })).toBeVisible();
  await screen.getByRole("button", { name: "Back to the chat" }).click();
  await expect.element(details).toHaveFocus();
});

test("the first questions are announced step by step, unless they come at once", async () => {
  // Installed before the hook renders, so that the timers it starts are the fake ones.
  vi.useFakeTimers();
  const { result, rerender, act } = await renderHook(
    (props) => useSuggestedQuestionsProgress(props ?? { isPending: true, hasQuestions: false }),
    { initialProps: { isPending: true, hasQuestions: false } },
  );
  expect(result.current).toEqual({ status: "hidden" });
  const [first] = GENERATION_STEPS;
  // Moves the clock to 400 ms, which fires the first step and leaves those at 5000 and 12,000 ms
  // waiting.
  await act(() => void vi.advanceTimersByTime(first.delay));
  expect(result.current).toEqual({ status: "generating", title: first.title });
  // The response cancels the remaining steps. A title has been shown and there are questions, so
  // the status is "ready" and not "hidden".
  await rerender({ isPending: false, hasQuestions: true });
  expect(result.current).toEqual({ status: "ready" });
  // Runs the 900 ms reveal timer, which clears the title and marks the questions as revealed.
  await act(() => void vi.runAllTimers());
  expect(result.current).toEqual({ status: "revealed" });
  vi.useRealTimers();
});
