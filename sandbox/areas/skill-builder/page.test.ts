/*
 * Runs the app's own sign-in client against the sandbox, with a fake browser window in place of
 * the popup. A test reserves a popup, starts the flow, plays the user's decision and then looks at
 * the result and the window. The last test replaces `fetch` too, to feed the event reader messages
 * that the sandbox wouldn't send.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { openFlowSession } from "@/services/integration-flows/flow-session";
import { integrationFlowsClient } from "@/services/integration-flows/integration-flows.instance";
import { createPopupReservation } from "@/services/integration-flows/popup-reservation";
import { credentialsClient } from "@/services/workflows/credentials.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();

/** A window that the user hasn't looked at yet. */
function createPopup() {
  const popup = {
    closed: false,
    close: vi.fn(() => {
      // The flag has to follow the call, as it does in a real window, because tests read `closed`
      // afterwards.
      popup.closed = true;
    }),
    location: { replace: vi.fn<(url: string) => void>() },
  };
  return popup;
}

function openPopups(...popups: ReturnType<typeof createPopup>[]) {
  // Hands out the popups in order, then null, which is what a browser returns for a blocked
  // window.
  const open = vi.fn((..._: unknown[]) => popups.shift() ?? null);
  // These measures belong to the "left=300,top=40" that a test below expects, so change them
  // together.
  vi.stubGlobal("window", { screenX: 100, screenY: 0, outerWidth: 1000, outerHeight: 800, open });
  return open;
}

function reserve(reservation = createPopupReservation()) {
  // Finalizes the reservation even when the test fails, so it doesn't reach into the next one.
  onTestFinished(() => void reservation.finalize());
  const reserved = reservation.reserve();
  if (reserved.status === "error") throw reserved.error;
  return reserved.flow;
}

/** Does what the user does on the provider's page. */
async function decide(popup: ReturnType<typeof createPopup>, decision: "allow" | "deny") {
  // The popup opens without an address and gets one later, so this waits for it before reading it.
  await expect.poll(() => popup.location.replace.mock.calls).toHaveLength(1);
  const url = new URL(String(popup.location.replace.mock.lastCall?.[0]));
  await sandbox.call(url.pathname + url.search, { decision });
}

const plan = { provider: "slack", credentialName: null } as const;

test("a sign-in makes a credential, also when its events are cut off", async () => {
  const popup = createPopup();
  openPopups(popup);
  // Cuts the first connection to the events only. The sandbox keeps the result, so the next
  // connection still receives it.
  await sandbox.control.setFaults({
    fail: [{ match: "/services/integration-flows/flow-sessions/", status: 0, times: 1 }],
  });
  // Not awaited yet: the run ends only after the decision, which the next line makes.
  const result = reserve().run(plan);
  await decide(popup, "allow");
  const { credentialName } = (await result) as { credentialName: string };
  expect((await credentialsClient().list()).result).toContainEqual(
    expect.objectContaining({ name: credentialName, provider: "slack" }),
  );
  expect(popup.close).toHaveBeenCalledOnce();
});

test.each(["refused", "closed"])("a sign-in that is %s is cancelled", async (way) => {
  const popup = createPopup();
  openPopups(popup);
  const result = reserve().run(plan);
  if (way === "refused") await decide(popup, "deny");
  else popup.closed = true;
  expect(await result).toEqual({ status: "cancelled" });
});

// Two reservations on one object: the second closes the first window, whose flow then ends as
// cancelled.
test("there is one window at a time, with a name, and a cancelled one signs nobody in", async () => {
  const [first, second] = [createPopup(), createPopup()];
  const open = openPopups(first, second);
  const reservation = createPopupReservation();
  const flow = reserve(reservation);
  reserve(reservation);
  expect(first.closed).toBe(true);
  expect(second.closed).toBe(false);
  // The window's name must not be empty or begin with an underscore, as names like "_blank" have a
  // special meaning to browsers.
  expect(open.mock.lastCall).toEqual(["", expect.stringMatching(/^[^_]/), expect.stringContaining("left=300,top=40")]);
  expect(await flow.run(plan)).toEqual({ status: "cancelled" });
  // The cancelled flow must stop before it asks for a token, so the log has no such request.
  expect((await sandbox.control.getLog()).some(({ name }) => name.endsWith("flow-tokens"))).toBe(false);
  // Both popups are used up by now, so `open` returns null and the reservation reports a blocked
  // popup.
  expect(reservation.reserve()).toMatchObject({
    status: "error",
    error: { message: "The integration connection popup was blocked" },
  });
});

test("a flow session ignores what it can't read, and an aborted one isn't opened", async () => {
  // Has to run before `fetch` is replaced, since it needs a real answer from the sandbox.
  const { result: session } = await integrationFlowsClient().createFlowToken(AbortSignal.timeout(10_000));
  if (!session) throw new Error("No session");
  const fetch = vi.fn(async () => {
    // In order: no JSON, JSON that isn't an object, an object without a type, the event that ends
    // the session, and one that comes too late. Only "cancel" may reach the handler.
    const data = ["nonsense", "7", '{"no": "type"}', '{"type":"cancel"}', '{"type":"late"}'];
    return new Response(data.map((text) => `data: ${text}\n\n`).join(""));
  });
  vi.stubGlobal("fetch", fetch);
  const handlers = { onEvent: vi.fn(), onTransportError: vi.fn() };
  // The final call closes the session at once; with an aborted signal, no request may have been
  // made.
  openFlowSession(session, { ...handlers, signal: AbortSignal.abort() })();
  expect(fetch).not.toHaveBeenCalled();
  openFlowSession(session, { ...handlers, signal: new AbortController().signal });
  await expect.poll(() => handlers.onEvent.mock.calls).toEqual([[{ type: "cancel" }]]);
  expect(handlers.onTransportError).not.toHaveBeenCalled();
});
