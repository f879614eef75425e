/*
 * Renders DesktopBridgeSync against a stubbed `hostBridge` and checks both directions of its
 * traffic: what the page reports to the host, and what events make the page do. Reports to the
 * host land in the shared `reports` array. `beforeEach` empties that array, the query cache and
 * the pending link, then seeds an account, a routing status, an agent and a license. The tests
 * emit on the event bus and mostly poll for the outcome, since the tray's code and its requests
 * finish asynchronously.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { holdPage } from "@/design-system/discard-changes-modal/unsaved-changes";
import { useToastStore } from "@/design-system/toast/toasts";
import { deferred } from "@/foundation/async/promise-utils";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { FROM_OUTSIDE } from "@/foundation/links/from-outside";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { cacheRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderInApp } from "@/testing/render-in-app";
import { DesktopBridgeSync } from "./DesktopBridgeSync";

/**
 * `vi.mock` is hoisted above the imports, so the object that its factory reads must be hoisted
 * too. As the hook reads it at each call, a test can withdraw the permission before it renders.
 */
const permissions = vi.hoisted(() => ({ isHeld: true }));
vi.mock(import("@/services/permissions/use-permission"), () => ({
  usePermissionState: () => ({ hasPermission: permissions.isHeld, isLoading: false }),
}));
const reportDesktopAppUse = vi.hoisted(() => vi.fn(async () => {}));
vi.mock(import("@/services/desktop-app/report-desktop-app-use"), () => ({ reportDesktopAppUse }));
mockToken();

const { SET_ROUTING_STATUS_REQUESTED, SET_TICKET_AUTO_ASSIGNMENT_REQUESTED, AUTO_AWAY_STATUS_CHANGED } =
  AppEvent.DESKTOP;
/**
 * Differs from `agentId` below in its capital letter, so the expected reports also check that the
 * address reaches the tray in lower case.
 */
const email = "Me@shop.example";
let reports: unknown[][];
let pendingLink: string | null;

beforeEach(() => {
  permissions.isHeld = true;
  reports = [];
  pendingLink = null;
  queryClient().clear();
  vi.stubGlobal("hostBridge", {
    appEnv: "labs",
    onEvent: () => () => {},
    async sendRequest(channel: string, payload: unknown) {
      // Returns before the recording below, so reading the link never counts as a report.
      if (channel === "get-pending-universal-link") return pendingLink;
      // Badge updates are left out, as tests compare whole lists and positions such as `slice(2)`,
      // which a badge in between would shift.
      if (channel !== "update-badge") reports.push([channel, payload]);
    },
  });
  // The seeded records are linked by id: account `a1` has the agent `a1`, whose `licenseID` 7
  // picks the license that leaves auto-assignment to the agents.
  accountQuery.set("me", { account_id: "a1", email, name: "Me", roles: [], properties: {} });
  cacheRoutingStatus({ agent_id: email, status: "accepting_chats" });
  fernholtAgentQuery.set("a1", { ID: "a1", licenseID: 7, autoassignment: true } as never);
  licenseQuery.set("7", {
    ID: 7,
    settings: { autoassignmentManagedByAgents: true },
    updatedAt: "2026-01-01T00:00:00Z",
  } as never);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // The toast store outlives the rendered page, so a notice left in it would be counted by the
  // next test.
  useToastStore.setState({ toasts: [] });
});

/**
 * Resolves once the first report has arrived, so the tray is mounted before a test emits anything
 * to it. It returns getters rather than values, because the location changes with every navigation
 * that follows.
 */
async function renderSync() {
  const { router } = await renderInApp(<DesktopBridgeSync>page</DesktopBridgeSync>);
  // The tray's code loads after the page.
  await expect.poll(() => reports.length).toBeGreaterThan(0);
  return { getPath: () => router.state.location.pathname, getState: () => router.state.location.state };
}

const agentId = "me@shop.example";
const routing = ["update-routing-status", { agentId, status: "accepting_chats", canChangeStatus: true }];
const notAccepting = ["update-routing-status", { agentId, status: "not_accepting_chats", canChangeStatus: true }];
const tickets = ["update-ticket-auto-assignment", { agentId, enabled: true, canChange: true }];
/**
 * With nothing to offer, the tray gets nulls and a false flag instead of silence, which would
 * leave its last state standing. `noTickets` is also expected when the permission is missing or
 * the license withholds the choice.
 */
const noRouting = ["update-routing-status", { agentId: null, status: null, canChangeStatus: false }];
const noTickets = ["update-ticket-auto-assignment", { agentId: null, enabled: null, canChange: false }];

test("tells the tray what the agent may change, and clears it when the sign-in has expired", async () => {
  const { getPath } = await renderSync();
  await expect.poll(() => reports).toEqual([routing, tickets]);
  expect(reportDesktopAppUse).toHaveBeenCalled();
  eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url: "" });
  // Skips the two first reports, matched above, so that exactly one cleared report of each kind
  // may follow.
  await expect.poll(() => reports.slice(2)).toEqual([noRouting, noTickets]);
  expect(getPath()).toBe("/auth/error");
});

test.each([
  ["a tab", "Your sign-in has expired. Sign in in another tab, then save here."],
  ["the desktop application", "Your sign-in has expired. Copy what you haven't saved, then reload to sign in."],
])("%s with unsaved changes says once that its sign-in has expired, until that is renewed", async (place, notice) => {
  const { getPath } = await renderSync();
  // Removed only after rendering: `renderSync` waits for a report, and without the bridge none
  // would come.
  if (place === "a tab") vi.stubGlobal("hostBridge", undefined);
  tokenStorage().saveTokens({ access: "eu:ended", refresh: "r", expiresIn: 60 });
  // Stands for unsaved changes. While the page is held, an expired sign-in shows a notice and
  // leaves the path as it is.
  const release = holdPage();
  const path = getPath();
  // Three expirations must leave a single toast, which the exact list below checks.
  for (let count = 0; count < 3; count++) eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url: "" });
  const getNotices = () => useToastStore.getState().toasts.map(({ content }) => content);
  expect(getNotices()).toEqual([notice]);
  expect(getPath()).toBe(path);
  // A storage event alone is no renewal: the saved token is still `eu:ended`, so the notice stays.
  // The same event removes it further down, once `eu:new` has been saved.
  dispatchEvent(new StorageEvent("storage"));
  expect(getNotices()).toEqual([notice]);

  tokenStorage().saveTokens({ access: "eu:new", refresh: "r", expiresIn: 60 });
  dispatchEvent(new StorageEvent("storage"));
  expect(getNotices()).toEqual([]);
  // With nothing held any more, the same event leads to the sign-in page instead of a notice.
  release();
  eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url: "" });
  await expect.poll(getPath).toBe("/auth/error");
});

test("applies the tray's latest request, and skips one that is already in effect", async () => {
  // Keeps the request open until the test resolves it, so nothing has been confirmed while the
  // choices come in.
  const response = deferred<object>();
  const requests = mockService({ set_routing_status: () => response.promise });
  await renderSync();
  // Starting from `accepting_chats`, the first choice is already in effect and the last one asks
  // for `not_accepting_chats`. The four together may cause one request, with that value.
  for (const status of ["accepting_chats", "not_accepting_chats", "accepting_chats", "not_accepting_chats"] as const) {
    eventBus().emit(SET_ROUTING_STATUS_REQUESTED, { status });
  }
  await expect.poll(() => requests.length).toBe(1);
  response.resolve({});
  await expect.poll(() => reports.at(-1)).toEqual(notAccepting);
  // The agent has already stopped accepting chats, so being away leaves nothing to change and the
  // list keeps its one request.
  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "away" });
  expect(requests.map(({ body }) => body)).toEqual([{ status: "not_accepting_chats" }]);
});

test("stops accepting chats while the agent is gone, as soon as that works, but changes nothing once they are back", async () => {
  // Each attempt that fails is two requests.
  const requests = mockService({ set_routing_status: () => (requests.length < 5 ? new Refusal(500) : {}) });
  await renderSync();
  // Faking `setTimeout` lets the test skip the pauses between attempts. Requests 1 to 4 are
  // refused and the fifth succeeds.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "away" });
  await expect.poll(() => requests.length).toBe(1);
  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "available" });
  await vi.advanceTimersByTimeAsync(60_000);
  // The failed attempt has made its second request, but no new attempt follows in the minute after
  // the agent came back.
  expect(requests).toHaveLength(2);

  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "away" });
  await expect.poll(() => requests.length).toBe(3);
  // Requests 3 and 4 fail as the second absence begins; the pause then passes and request 5 gets
  // through.
  await vi.advanceTimersByTimeAsync(60_000);
  await expect.poll(() => reports.at(-1)).toEqual(notAccepting);
  // Coming back doesn't switch chats on again: all five requests asked for `not_accepting_chats`.
  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "available" });
  expect(requests.map(({ body }) => body)).toEqual(Array(5).fill({ status: "not_accepting_chats" }));
});

test("says so when the tray's choice wasn't saved", async () => {
  mockService({ set_routing_status: new Refusal(500) });
  await renderSync();
  eventBus().emit(SET_ROUTING_STATUS_REQUESTED, { status: "not_accepting_chats" });
  await expect.poll(() => useToastStore.getState().toasts[0]?.content).toBe("Failed to update accepting chats status");
});

test("switches the automatic assignment of tickets where the business leaves it to the agents", async () => {
  const requests = mockService({ a1: new Refusal(400) });
  await renderSync();
  eventBus().emit(SET_TICKET_AUTO_ASSIGNMENT_REQUESTED, { enabled: false });
  await expect.poll(() => requests.map(({ body }) => body)).toEqual([{ autoassignment: false }]);

  await expect.poll(() => useToastStore.getState().toasts[0]?.content).toBe("Failed to update ticket auto-assignment");

  // The license now withholds the choice from agents. The tray is told so, and its next request is
  // dropped, which is why the count stays at one.
  const settings = { autoassignmentManagedByAgents: false };
  licenseQuery.set("7", { ID: 7, settings, updatedAt: "2026-01-02T00:00:00Z" } as never);
  await expect.poll(() => reports.at(-1)).toEqual(noTickets);
  eventBus().emit(SET_TICKET_AUTO_ASSIGNMENT_REQUESTED, { enabled: false });
  expect(requests).toHaveLength(1);
});

test("ignores the tray of an agent without the permission", async () => {
  // Set before rendering, because changing this plain object later would cause no render.
  permissions.isHeld = false;
  const requests = mockService({ set_routing_status: {} });
  await renderSync();
  eventBus().emit(SET_ROUTING_STATUS_REQUESTED, { status: "not_accepting_chats" });
  eventBus().emit(AUTO_AWAY_STATUS_CHANGED, { status: "away" });
  // The exact list shows that the routing status isn't reported at all here, not even as cleared,
  // while the ticket state is.
  await expect.poll(() => reports).toEqual([noTickets]);
  expect(requests).toEqual([]);
});

test("follows the link that the application was opened with, and none that leads out or ends the session", async () => {
  // Must be in place before rendering, as the component asks for the link when it mounts.
  pendingLink = "/reports?from=mail";
  const { getPath, getState } = await renderSync();
  await expect.poll(getPath).toBe("/reports");
  // `/inbox` comes first, so a later path that got through would replace it. `//evil.example`
  // would lead to another host, and `/auth/signout` would end the session.
  for (const path of ["/inbox", "//evil.example", "/auth/signout"]) {
    eventBus().emit(AppEvent.NAVIGATION.NAVIGATE, { path, state: FROM_OUTSIDE });
  }
  await expect.poll(getPath).toBe("/inbox");
  expect(getState()).toEqual(FROM_OUTSIDE);
  // The sign-out page that a link may not open is reached here, since this event's handler
  // navigates without the link filter.
  eventBus().emit(AppEvent.AUTH.LOGGED_OUT_REMOTELY);
  await expect.poll(getPath).toBe("/auth/signout");
});
