/*
 * Drives the ticket list, the open ticket, its presence and the list counter against the sandbox,
 * and checks that the rendered text catches up with what happens on the server. Small components
 * flatten that state into strings such as "BA" or "12", which the tests poll for. Tickets change
 * through the sandbox or through a second agent's connection, and switching the socket between
 * refusing and accepting stages an outage. Where a test relies on the list being followed live, it
 * first waits until the connection has a list request.
 */
import { useEffect, useState } from "react";
import { expect, onTestFinished, test } from "vitest";
import { noop } from "@/foundation/async/noop";
import { getConfig } from "@/foundation/config/config.instance";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { createFernholtRtm } from "../../realtime/fernholt-rtm";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
import type { TicketPresenceNotice } from "../help-desk.types";
import type { TicketFilters } from "../tickets/ticket-filters.types";
import { ensureTicket, useTicket } from "../tickets/tickets.get";
import { getListedTicketIds, REFETCHED_PAGES, useTicketInfiniteListQuery } from "../tickets/tickets.list";
import { useTicketPresence } from "../tickets/use-ticket-presence";
import { useTicketListCounter } from "../views/view-counters";

const FILTERS: TicketFilters = { status: ["open"], "requester.email": "ada@example.com" };
/**
 * For polls that may have to outlast a reconnection or a delayed response.
 */
const PATIENCE = { timeout: 10_000 };

/**
 * Reads the subject from the ticket's own cache entry, as a list page holds only ids. Rows join
 * without a separator, so tickets "B" and "A" read as "BA".
 */
const Row = ({ id }: { id: string }) => useTicket(id).data?.subject;

function OpenTicket({ id }: { id: string }) {
  const { data } = useTicket(id, { subscribeToRtmUpdates: true });
  const { presenceAgents } = useTicketPresence(id);
  // Texts join in event order, so messages "1" and "2" give "12"; other events yield false, which
  // React doesn't render.
  return (
    <>
      <p data-testid="thread">{data?.events?.map((event) => event.type === "message" && event.message.text)}</p>
      <p data-testid="others">{presenceAgents.map(({ agent, isTyping }) => `${agent.name}${isTyping ? "…" : ""}`)}</p>
    </>
  );
}

function Inbox({ id }: { id: string }) {
  const [isOpen, setIsOpen] = useState(true);
  const { data } = useTicketInfiniteListQuery(FILTERS, { subscribeToRtmUpdates: true });
  // The id "ada" ties this subscription to the counter that is read below.
  useMountEffect(() => fernholtRtm().subscribeToTicketListCounter("ada", FILTERS));
  return (
    <div>
      <p data-testid="list">{data && getListedTicketIds(data).map((row) => <Row key={row} id={row} />)}</p>
      <p data-testid="count">{useTicketListCounter("ada")}</p>
      <button type="button" onClick={() => setIsOpen(!isOpen)}>
        Toggle
      </button>
      {isOpen && <OpenTicket id={id} />}
    </div>
  );
}

/**
 * The sender matches FILTERS, and each thread starts with "1", so a later message "2" makes it
 * "12".
 */
const receive = async (subject: string) =>
  (await sandbox.startTicket({ from: "ada@example.com", subject, text: "1" })).ticket_id;

/** Tom, in a window of his own. */
async function connectColleague() {
  const { access } = await sandbox.signIn(Teammate.Admin);
  const { fernholt } = getConfig().api;
  const seen: string[] = [];
  const rtm = createFernholtRtm({
    // Replaces the first "http" only, so an "https" address becomes "wss" and "http" becomes "ws".
    getUrl: () => `${fernholt.replace("http", "ws")}ws`,
    getAccessToken: async () => access,
    getDeviceId: () => null,
  });
  // Registered before connecting, so the socket is also closed when a later step of the test
  // fails.
  onTestFinished(rtm.destroy);
  await rtm.initialize({
    responseHandler: noop,
    pushHandler({ target, payload }) {
      // Keeps the order of arrival, so a test can tell a start from a stop and notice a surplus
      // event.
      if (target === "agentActions" && payload) seen.push((payload.doc as TicketPresenceNotice).event);
    },
  });
  // Goes straight to the API with the colleague's token, so the page's own caches aren't touched
  // by the call and have to learn of the change from the server.
  const setStatus = (id: string, status: string) =>
    fetch(`${fernholt}v1/tickets/${id}`, {
      method: "PATCH",
      headers: { Authorization: `Bearer ${access}`, "Content-Type": "application/json" },
      body: JSON.stringify({ status }),
    });
  return { rtm, seen, setStatus };
}

/** Lists the tickets "B" and "A", and opens "A". */
async function openInbox(prepare?: (a: string) => Promise<unknown>) {
  await openWorkspace();
  // The awaits run one after the other, so "B" is the newer ticket and comes first in the list.
  const [a, b] = [await receive("A"), await receive("B")];
  // Runs when the tickets exist but before anything is rendered, so a test can still refuse the
  // socket or let the colleague arrive first.
  await prepare?.(a);
  const screen = await renderScreen(<Inbox id={a} />);
  // Compares the whole text, so a missing, surplus or misplaced row keeps the poll going until it
  // times out.
  const shows = (testId: string, text: string) =>
    expect.poll(() => screen.getByTestId(testId).query()?.textContent, PATIENCE).toBe(text);
  await shows("list", "BA");
  return { a, b, screen, shows };
}

const waitUntilFollowed = () => expect.poll(() => fernholtRtm().getTicketsListRequestID(), PATIENCE).not.toBeNull();

test("a list and a ticket that were read before the first connection are followed once it is there", async () => {
  // With the socket refused, the list and the ticket can only have come from ordinary requests.
  const { a, shows } = await openInbox(() => sandbox.setFaults({ socket: "refuse" }));
  await sandbox.setFaults({ socket: "accept" });
  await waitUntilFollowed();
  await shows("count", "2");
  await receive("C");
  await shows("list", "CBA");
  // A new message moves "A" from the end to the front, "CBA" to "ACB", while the count stays at 3.
  await sandbox.writeToTicket(a, "2");
  await Promise.all([shows("list", "ACB"), shows("thread", "12"), shows("count", "3")]);
});

test("a ticket that no longer matches leaves the list, unless it is displayed", async () => {
  const { a, b, shows } = await openInbox();
  const { setStatus } = await connectColleague();
  const getPinned = () => useInboxTicketsStore.getState().pinnedDelistedTicketId;
  useInboxTicketsStore.getState().setCurrentlyDisplayedTicketId(a);
  await waitUntilFollowed();
  await setStatus(a, "solved");
  // The displayed ticket has to be pinned before "B" is solved, so that the next step shows the
  // difference: "B" goes and "A" stays.
  await expect.poll(getPinned).toBe(a);
  await setStatus(b, "solved");
  // The pinned ticket is still listed but no longer matches, hence one row beside a count of 0.
  await Promise.all([shows("list", "A"), shows("count", "0")]);
  await setStatus(a, "open");
  await expect.poll(getPinned).toBeNull();
});

test("agents see each other on a ticket, whoever came first", async () => {
  let tom!: Awaited<ReturnType<typeof connectColleague>>;
  const { a, screen, shows } = await openInbox(async (id) => {
    tom = await connectColleague();
    // The colleague is on the ticket before the page opens it; the page must find him there, and
    // he must still hear of the page's arrival.
    tom.rtm.subscribeToTicket(id);
  });
  await shows("others", "Tom Becker");
  await expect.poll(() => tom.seen).toEqual(["ticketViewingStart"]);
  tom.rtm.notify(a, "ticketTypingStart");
  await shows("others", "Tom Becker…");
  await screen.getByRole("button", { name: "Toggle" }).click();
  await expect.poll(() => tom.seen).toEqual(["ticketViewingStart", "ticketViewingStop"]);

  // Leaving before the ticket's response has come leaves nobody behind.
  await sandbox.setFaults({ delay_ms: 500 });
  // The second click comes about 30 ms after the first, well within the 500 ms that responses now
  // take, so the ticket closes while it is loading.
  await screen.getByRole("button", { name: "Toggle" }).dblClick({ delay: 30 });
  // Skips the two events of the first visit; exactly one start and one stop may follow.
  await expect.poll(() => tom.seen.slice(2), PATIENCE).toEqual(["ticketViewingStart", "ticketViewingStop"]);
  await sandbox.setFaults({});

  // The colleague's typing began before this visit, so the reopened ticket must learn of it anew.
  await screen.getByRole("button", { name: "Toggle" }).click();
  await shows("others", "Tom Becker…");
  tom.rtm.destroy();
  await shows("others", "");
});

test("what happened during an outage arrives afterwards, even if the first requests fail", async () => {
  const { a, shows } = await openInbox();
  await waitUntilFollowed();
  await sandbox.setFaults({ socket: "refuse" });
  // Without this wait, the changes below could still arrive over the old connection and the outage
  // would go untested.
  await expect.poll(() => fernholtRtm().getConnectionId()).toBeNull();
  await sandbox.writeToTicket(a, "2");
  await receive("C");
  // The first two matching requests after the outage fail, so the page only catches up if it tries
  // again.
  await sandbox.setFaults({ socket: "accept", fail: [{ match: "v1/tickets", status: 500, times: 2 }] });
  await Promise.all([shows("list", "CAB"), shows("thread", "12"), shows("count", "3")]);
  // Shows that live updates work again after the recovery, not just that the missed ones were
  // fetched.
  await sandbox.writeToTicket(a, "3");
  await Promise.all([shows("list", "ACB"), shows("thread", "123")]);
});

/**
 * Mounts the ticket only once ensureTicket has finished, so its hooks start with the ticket
 * already loaded.
 */
function LoadedTicket({ id }: { id: string }) {
  const [isLoaded, setIsLoaded] = useState(false);
  useMountEffect(() => void ensureTicket(id).then(() => setIsLoaded(true)));
  return isLoaded && <OpenTicket id={id} />;
}

test("a ticket that has just been loaded isn't requested again until there is a connection to subscribe", async () => {
  await openWorkspace();
  await sandbox.setFaults({ socket: "refuse" });
  const id = await receive("A");
  const screen = await renderScreen(<LoadedTicket id={id} />);
  await expect.element(screen.getByTestId("thread")).toHaveTextContent("1");
  await sandbox.writeToTicket(id, "2");
  await sandbox.setFaults({ socket: "accept" });
  await expect.element(screen.getByTestId("thread")).toHaveTextContent("12");
  // One request is the initial load, the other the refresh after the connection came; a third
  // would mean a needless fetch.
  expect((await sandbox.getLog()).filter(({ name }) => name.endsWith(`/v1/tickets/${id}`))).toHaveLength(2);
});

function LongList() {
  const query = useTicketInfiniteListQuery({ ...FILTERS, pageSize: 1 }, { subscribeToRtmUpdates: true });
  // Without a dependency list this runs after each render, so it loads page after page until none
  // is left; the isFetching check keeps requests from overlapping.
  useEffect(() => {
    if (query.hasNextPage && !query.isFetching) void query.fetchNextPage();
  });
  return (
    <p data-testid="list">{query.data && getListedTicketIds(query.data).map((id) => <Row key={id} id={id} />)}.</p>
  );
}

test("an outage also refreshes the pages that an ordinary refetch keeps", async () => {
  await openWorkspace();
  const oldest = await receive("Z");
  // The loop includes its upper bound, so with one ticket per page REFETCHED_PAGES + 1 newer
  // tickets push "Z" beyond the pages that an ordinary refetch covers.
  for (let page = 0; page <= REFETCHED_PAGES; page++) await receive("A");
  const { setStatus } = await connectColleague();
  const screen = await renderScreen(<LongList />);
  await waitUntilFollowed();
  await expect.element(screen.getByTestId("list")).toHaveTextContent("AZ.");
  await sandbox.setFaults({ socket: "refuse" });
  await expect.poll(() => fernholtRtm().getConnectionId()).toBeNull();
  await setStatus(oldest, "solved");
  await sandbox.setFaults({ socket: "accept" });
  // Matches part of the text, so the full stop marks the end of the list: a "Z" that stayed would
  // stand between the last "A" and it.
  await expect.element(screen.getByTestId("list")).toHaveTextContent("AAAA.");
});
