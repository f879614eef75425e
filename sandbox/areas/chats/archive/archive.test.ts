/*
 * Searches the sandbox's sample archive through the HTTP action, signed in as the default agent.
 * The filter cases compare customer names with the sample data, so a change to those chats can
 * break them. The second test covers paging and highlighting.
 */
import { expect, test } from "vitest";
import type { ArchivedChat, ListArchivesRequest } from "@/services/agent-chat/chat.types";
import { startSandbox } from "../../../testing/start-sandbox";

async function openArchive() {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  return async (request: ListArchivesRequest) => {
    const { body } = await call("/services/quintaro/v3.6/agent/action/list_archives", request, { token });
    // The customer is the first user of each chat, so these are customer names in the order
    // listed.
    return { ...body, names: body.chats.map(({ users }: ArchivedChat) => users[0]?.name) };
  };
}

test.each([
  [{ tags: { values: ["delivery", "complaint"], require_every_value: true } }, ["Paul Richter"]],
  [{ agents: { values: ["aisha@birchandbloom.example"] } }, ["Camille Roux"]],
  [{ ai_agents: { exists: true } }, ["Noah Becker", "Daniel Moore"]],
  [{ customer_email: "harry.collins@example.com" }, ["Harry Collins"]],
  [{ properties: { rating: { score: { values: [0] } } } }, ["Paul Richter"]],
  [{ from: undefined, ecommerce_sales: { values: ["during_chat"] } }, ["Yusuf Demir"]],
  [
    { from: undefined, properties: { routing: { unreplied: { values: [true] } } }, greetings: { values: [1] } },
    ["Lucas Pinto"],
  ],
  [{ query: "fungus GNATS" }, ["Elsa Nyström"]],
  [{ from: new Date(Date.now() + 60_000).toISOString() }, []],
])("finds closed chats by %o", async (filters, names) => {
  const list = await openArchive();
  const lastWeek = new Date(Date.now() - 6.5 * 86_400_000).toISOString();
  // The filters are spread last, so a case with from set to undefined removes the time limit: JSON
  // leaves the key out, and older chats are found too.
  expect((await list({ filters: { from: lastWeek, ...filters } })).names).toEqual(names);
});

test("pages through the archive and marks what was searched for", async () => {
  const list = await openArchive();
  const first = await list({ limit: 4, sort_order: "desc" });
  // Sends just the page id, so the limit of 4 must be carried in it; the default would be 25.
  const second = await list({ page_id: first.next_page_id });
  expect(first.chats).toHaveLength(4);
  expect(second.chats).toHaveLength(4);
  // Dates in the same ISO format sort as text; the second page has to go on with older threads.
  expect(second.chats[0].thread.created_at < first.chats[3].thread.created_at).toBe(true);

  const found = await list({ filters: { query: "sticky traps" }, highlights: { pre_tag: "<b>", post_tag: "</b>" } });
  expect(found.highlights[found.chats[0].thread.id]).toMatchObject([
    { highlight: expect.stringContaining("yellow <b>sticky traps</b> between") },
  ]);
});
