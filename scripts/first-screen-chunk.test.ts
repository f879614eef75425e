/*
 * Feeds checkNoTicketCode small hand-made import graphs and checks whether it throws.
 */
import { expect, test } from "vitest";
import { checkNoTicketCode } from "./first-screen-chunk.mjs";

const ROOT = "/app/web/root.tsx";
const COMPOSER = "/app/web/composer/chat/ChatComposer.tsx";
const SHARED = "/app/web/conversation/Bubble.tsx";
const TICKET_TABLE = "/app/web/inbox/tickets/table/TicketTable.tsx";

/**
 * Returns a function, since expect must make the call itself to catch the error.
 */
const check = (imports: Record<string, string[]>) => () => checkNoTicketCode(new Map(Object.entries(imports)));

test.each([
  [ROOT, TICKET_TABLE],
  [COMPOSER, "/app/node_modules/slate/dist/index.js"],
])("names the import by which %s reaches ticket code", (entry, ticketCode) => {
  // The shared file in the middle is named, not the entry that leads to it.
  expect(check({ [entry]: [SHARED], [SHARED]: [ticketCode] })).toThrow(`${SHARED} brings ${ticketCode}`);
});

test("ticket screens may use the first screen's code", () => {
  expect(check({ [ROOT]: [SHARED], [COMPOSER]: [SHARED], [TICKET_TABLE]: [SHARED] })).not.toThrow();
});
