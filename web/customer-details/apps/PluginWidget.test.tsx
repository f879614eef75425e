/*
 * Checks the order in which a widget's frame gets its tickets. `Tickets` steps one mounted
 * `TicketPluginWidget` through a list of ids, and the mocked `ApplicationFrame` turns the
 * connection into a button press, so the test decides when the frame counts as loaded. What is
 * sent lands in a fake connection that records ids.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { appWidgetConnections } from "@/routing/frames/outbox";
import type { PlacedAppWidget } from "@/services/applications/installed-apps";
import { ensureTicket } from "@/services/fernholt/tickets/tickets.get";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { TicketPluginWidget } from "./PluginWidget";

vi.mock(import("@/routing/frames/ApplicationFrame"), () => ({
  ApplicationFrame: ({ onConnectionEstablished }) => (
    <button type="button" onClick={onConnectionEstablished}>
      Connect
    </button>
  ),
}));

function Tickets({ ids }: { ids: string[] }) {
  const [at, setAt] = useState(0);
  return (
    <>
      <TicketPluginWidget widget={{ id: "w", parent: { name: "App" } } as PlacedAppWidget} ticketID={ids[at]} />
      <button type="button" onClick={() => setAt(at + 1)}>
        Next ticket
      </button>
    </>
  );
}

test("a frame gets all that it missed while it loaded, in order, and the last again when it reloads", async () => {
  await openWorkspace();
  const ids: string[] = [];
  for (const text of ["One", "Two", "Three"]) {
    const { ticket_id } = await sandbox.startTicket({ from: "ada@example.com", text });
    // The widget reads tickets with fetching disabled, so each one has to be loaded before the
    // render.
    await ensureTicket(ticket_id);
    ids.push(ticket_id);
  }
  const sent: unknown[] = [];
  // Registered under "w", the id of the rendered widget, which outgoing events are addressed to.
  appWidgetConnections().add("w", { send: ({ data }) => sent.push((data as { id: string }).id) });
  await renderScreen(<Tickets ids={ids} />);
  await page.getByText("Next ticket").click();
  await page.getByText("Next ticket").click();
  expect(sent).toEqual([]);
  await page.getByText("Connect").click();
  expect(sent).toEqual(ids);
  await page.getByText("Connect").click();
  // A second connection means a reload: only the ticket on screen, the third, is sent again.
  expect(sent).toEqual([...ids, ids[2]]);
});
