/*
 * Runs the sign-out loader against stubbed browser globals and reads what it did from one shared
 * list of steps. The set-up before each test replaces fetch, the methods of the sockets and the
 * log-out of the session with functions that append to that list, so a test can compare the order
 * of effects across separate services. The helper then starts the loader and reports where it
 * leads, by a redirect or by a page load. The token storage and the stores aren't mocked, so the
 * tests seed them first and look afterwards at what is left.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { authService } from "@/services/auth/auth.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { useNotificationSettingsStore } from "@/services/notifications/use-notification-settings-store";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useUnsavedTextsStore } from "@/stores/unsaved-texts";
import { loader } from "./sign-out.route";

/**
 * Emptied in place before each test, since the replaced methods append to this same array.
 */
const steps: string[] = [];
const assign = vi.fn();
/**
 * Takes the name first and returns the async replacement, so the step is added when the method is
 * called, not when the spy is set up.
 */
const record = (step: string) => async () => {
  steps.push(step);
};

/**
 * Written the way the fetch stub records a request: the method, a space and what follows "/v1/" in
 * the address.
 */
const NOTIFICATIONS_END = "DELETE agents/agent/webpushSubscriptions/subscription";
const ADDRESS = "http://localhost:4780/app/auth/signout";

/** Returns where the loader redirects to: a route, or a full page load. */
async function signOut({ query = "", userAgent = "Chrome on Linux" } = {}): Promise<string | null> {
  // Stubbed on each call, so a test that gives no user agent gets the default again.
  vi.stubGlobal("navigator", { userAgent });
  // Not awaited here, because a full page load is noticed through `assign` and not through this
  // promise.
  const outcome = loader({ request: new Request(ADDRESS + query) });
  // Retries until `assign` has been called and then gives its address. If that never happens it
  // rejects, which the race below turns into null.
  const left = vi.waitFor(() => {
    expect(assign).toHaveBeenCalled();
    return assign.mock.lastCall?.[0];
  });
  // A redirect arrives as a thrown Response, whose Location header is the answer.
  return Promise.race([
    left.catch(() => null),
    outcome.catch((response: Response) => response.headers.get("Location")),
  ]);
}

beforeEach(() => {
  steps.length = 0;
  assign.mockReset();
  // Both ways of leaving the page share one mock, so it doesn't matter which of them the loader
  // takes.
  vi.stubGlobal("location", Object.assign(new URL("http://localhost:4780/app/inbox"), { assign, replace: assign }));
  vi.stubGlobal("document", { cookie: "" });
  // Records "DELETE agents/agent/…" for an address that ends in "/v1/agents/agent/…", and answers
  // each request with 401.
  vi.stubGlobal("fetch", async (url: string, { method }: RequestInit) => {
    steps.push(`${method} ${url.split("/v1/")[1]}`);
    return Response.json({}, { status: 401 });
  });
  // Rejects after it has recorded its step, so the steps expected after it show that a failed
  // log-out doesn't stop the rest.
  vi.spyOn(agentChatRtm(), "logout").mockImplementation(async () => {
    steps.push("socket log-out");
    throw new Error("not connected");
  });
  vi.spyOn(agentChatRtm(), "destroy").mockImplementation(record("socket end"));
  vi.spyOn(fernholtRtm(), "destroy").mockImplementation(record("ticket socket end"));
  vi.spyOn(authService(), "logout").mockImplementation(record("session end"));
  tokenStorage().saveTokens({ access: "eu:x", refresh: "r", expiresIn: 3600 });
  // Seeded so that a test can tell a cleared store from an untouched one.
  useInboxNavigationStore.getState().setLastInboxSearchPath("chatsArchive", "/inbox/chats/archive?query=refund");
});

it("ends the sockets and the session, forgets what was searched or typed and shows the log-out page", async () => {
  useUnsavedTextsStore.getState().keep("customer notes", { value: "Allergic to lilies", opened: "" });
  await expect(signOut()).resolves.toBe("/app/keep-on-chatting-with-customers");
  // Compares the whole list, which also shows that no request goes out when no subscription was
  // saved.
  expect(steps).toEqual(["socket log-out", "socket end", "ticket socket end", "session end"]);
  expect(useInboxNavigationStore.getState().lastInboxSearchPath).toEqual({});
  expect(useUnsavedTextsStore.getState().texts).toEqual({});
});

it("ends this browser's ticket notifications while the agent may still do that", async () => {
  useNotificationSettingsStore.getState().setTicketNotificationSubscriptionId("agent", "subscription");
  await signOut();
  // Has to come before the comparison, because `indexOf` gives -1 for a missing step and that
  // would count as earlier.
  expect(steps).toContain(NOTIFICATIONS_END);
  expect(steps.indexOf(NOTIFICATIONS_END)).toBeLessThan(steps.indexOf("session end"));
  expect(useNotificationSettingsStore.getState().ticketSubscriptionIds).toEqual({});
});

it("leaves the agent of the chat application signed in to chats", async () => {
  await expect(signOut({ query: "?login=quintaro" })).resolves.toBe(
    "/app/keep-on-chatting-with-customers?login=quintaro",
  );
  // Neither "socket log-out" nor "session end" is here: the connections close and the tokens go,
  // but the session itself isn't ended.
  expect(steps).toEqual(["socket end", "ticket socket end"]);
  expect(tokenStorage().getTokens()).toBeNull();
});

it("asks before it ends a session for which the page was loaded at this address", async () => {
  // The page's own address now equals that of the request, while the other tests sit at the inbox.
  vi.stubGlobal("location", new URL(ADDRESS));
  await expect(loader({ request: new Request(ADDRESS) })).resolves.toBeNull();
  expect(steps).toEqual([]);
});

it("ends what an expired session has left on this device, and touches neither sockets nor stores", async () => {
  // Brings the real method back, so that what it does to the tokens and the account can be checked
  // below.
  vi.mocked(authService().logout).mockRestore();
  // A lifetime of 0 makes the session count as expired at once.
  tokenStorage().saveTokens({ access: "eu:x", refresh: "r", expiresIn: 0 });
  metaStorage().saveAccountId("agent");
  useNotificationSettingsStore.getState().setTicketNotificationSubscriptionId("agent", "subscription");
  await expect(signOut()).resolves.toBe("/app/keep-on-chatting-with-customers");
  expect(steps).toEqual([NOTIFICATIONS_END]);
  expect(useNotificationSettingsStore.getState().ticketSubscriptionIds).toEqual({});
  expect(tokenStorage().getTokens()).toBeNull();
  expect(metaStorage().getAccountId()).toBeNull();
  expect(useInboxNavigationStore.getState().lastInboxSearchPath).not.toEqual({});
});

it("clears the tray and the badge of the desktop application and offers to sign in again at once", async () => {
  const sendRequest = vi.fn(async () => undefined);
  vi.stubGlobal("hostBridge", { sendRequest });
  // Even without tokens the session end is expected among the steps.
  tokenStorage().clearTokens();
  await expect(signOut()).resolves.toMatch(/\/services\/accounts\/\?client_id=/);
  expect(steps).toContain("session end");
  expect(sendRequest.mock.calls).toEqual([
    ["update-routing-status", { agentId: null, status: null, canChangeStatus: false }],
    ["update-ticket-auto-assignment", { agentId: null, enabled: null, canChange: false }],
    ["update-badge", { count: 0 }],
  ]);
  // Without the bridge, the user agent of a phone alone has to lead to the same sign-in address.
  vi.stubGlobal("hostBridge", undefined);
  tokenStorage().saveTokens({ access: "eu:x", refresh: "r", expiresIn: 3600 });
  await expect(signOut({ userAgent: "Mozilla/5.0 (iPhone)" })).resolves.toMatch(/client_id=/);
});
