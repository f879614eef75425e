/*
 * Renders the teammates widget and the restart button and checks them by their accessible names,
 * text and state. The first test changes cached entities and expects the count to follow; the
 * others replace the desktop host with a mock and announce updates on the event bus. The steps of
 * each test build on one another, so their order matters.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { cacheRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { renderInApp } from "@/testing/render-in-app";
import { renderScreen, Teammate } from "@/testing/render-screen";
import { AvailableTeammatesWidget } from "./teammates/AvailableTeammatesWidget";
import { RestartToUpdateButton } from "./update/RestartToUpdateButton";

test("counts who accepts chats, as the statuses change", async () => {
  const screen = await renderScreen(<AvailableTeammatesWidget />);
  const agents = screen.getByRole("button", { name: /accepting chats/ });
  await expect.element(agents).toBeVisible();
  const label = agents
    .getByRole("img", { name: /accepting chats/ })
    .element()
    .getAttribute("aria-label");
  // The starting number comes from the sample data, and later expectations are relative to it.
  // parseInt reads the leading digits, so "5 accepting chats" gives 5.
  const count = Number.parseInt(label ?? "", 10);
  // The upper-case id checks that statuses are matched with emails regardless of case.
  cacheRoutingStatus({ agent_id: Teammate.Owner.toUpperCase(), status: "not_accepting_chats" });
  await expect.element(agents).toHaveAccessibleName(`${count - 1} accepting chats`);

  // An AI agent counts once, and not at all while it is turned off.
  const ids = await aiAgentsQuery.ensure();
  const enabled = ids.find((id) => aiAgentQuery.read(id)?.enabled);
  if (!enabled) throw new Error("The sample workspace has an AI agent that is turned on");
  // Only the agent is turned off, while its bot's status stays as it was. The count falls by
  // exactly one more, which would fail if the bot then showed up as an entry of its own.
  aiAgentQuery.update(enabled, (agent) => ({ ...agent, enabled: false }));
  await expect.element(agents).toHaveAccessibleName(`${count - 2} accepting chats`);

  // The bot through which workflows write takes no chats.
  for (const agent_id of [Teammate.Admin, Teammate.Agent]) cacheRoutingStatus({ agent_id, status: "offline" });
  // Owner and the AI agent are already out, so these two were the last ones counted.
  await expect.element(agents).toHaveAccessibleName("0 accepting chats");
});

/**
 * Answers the status request with the given flag and every other channel with undefined. The
 * returned mock records the calls, so that a test can look for a channel by name.
 */
function stubDesktop(updateDownloaded: boolean) {
  const sendRequest = vi.fn(async (channel: string) =>
    channel === "get-update-status" ? { updateDownloaded } : undefined,
  );
  vi.stubGlobal("hostBridge", { appEnv: "labs", onEvent: () => () => {}, sendRequest });
  onTestFinished(() => void vi.unstubAllGlobals());
  return sendRequest;
}

test("reports the restart button for an update found at the start, and for one that is announced", async () => {
  const sendRequest = stubDesktop(true);
  const screen = await renderInApp(<RestartToUpdateButton />);
  await expect.element(screen.getByRole("button", { name: "Restart to update" })).toBeVisible();
  eventBus().emit(AppEvent.DESKTOP.UPDATE_READY_TO_INSTALL);
  // One report comes from the status read on mount and one from the event.
  expect(sendRequest.mock.calls.filter(([channel]) => channel === "report-update-button-shown")).toHaveLength(2);
});

test("offers the restart once an update is ready, and again when the application still stands", async () => {
  // Only these two timer functions are faked, so the rest of the clock runs as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const sendRequest = stubDesktop(false);
  const screen = await renderInApp(<RestartToUpdateButton />);
  const button = screen.getByRole("button", { name: "Restart to update" });
  await expect.element(button).not.toBeInTheDocument();

  // The stub reports no downloaded update, so only this event can bring the button up.
  eventBus().emit(AppEvent.DESKTOP.UPDATE_READY_TO_INSTALL);
  await expect.element(button).toHaveTextContent("Restart");
  await button.click();
  expect(sendRequest).toHaveBeenCalledWith("restart-application", undefined);
  await expect.element(button).toBeDisabled();
  // Matches RESTART_TIMEOUT in the button. Advancing reaches only timers that are already set, so
  // the restart request has to be answered before this step.
  vi.advanceTimersByTime(10_000);
  await expect.element(button).toBeEnabled();
});
