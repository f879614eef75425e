/*
 * Calls the export endpoints in a started sandbox. The table of cases checks which status a caller
 * gets for an order, and the last test follows the recipients of the sample schedules while two
 * teammates leave. Both rely on the samples in the state: weekly chats, daily ratings and monthly
 * tickets.
 */
import { expect, test } from "vitest";
import { Teammate } from "../../../testing/control-client";
import { startSandbox } from "../../../testing/start-sandbox";

const ORDER = { type: "chats", email: [Teammate.Admin], format: "csv", encoding: "utf-8", delimiter: "," };
const YEAR = { from: "2026-01-01T00:00:00Z", to: "2026-12-31T23:59:59Z", timezone: "UTC" };
const MOVED = { ...ORDER, type_current: "chat_ratings", period_current: "daily" };

// The same year is accepted for chats but is too long for tickets. Weekly chats are already among
// the samples, so creating them or moving the daily ratings there is refused, while monthly chats
// are still free.
test.each([
  ["send_export", { ...ORDER, ...YEAR }, Teammate.Owner, 200],
  ["send_export", { ...ORDER, ...YEAR }, Teammate.Agent, 403],
  ["send_export", { ...ORDER, ...YEAR, type: "tickets" }, Teammate.Owner, 422],
  ["send_export", { ...ORDER, ...YEAR, email: ["stranger@example.com"] }, Teammate.Owner, 422],
  ["list_scheduled_exports", {}, Teammate.Agent, 403],
  ["create_scheduled_export", { ...ORDER, period: "weekly" }, Teammate.Owner, 422],
  ["update_scheduled_export", { ...MOVED, period: "weekly" }, Teammate.Owner, 422],
  ["update_scheduled_export", { ...MOVED, period: "monthly" }, Teammate.Owner, 200],
])("%s with %j by %s gets %i", async (name, body, caller, status) => {
  const { call, signIn } = await startSandbox();
  const response = await call(`/services/quintaro/v3.7/reports/exports/${name}`, body, { token: await signIn(caller) });
  expect(response.status).toBe(status);
});

test("who has left gets no recurring report, and it can still be changed", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  const post = (path: string, body: object) => call(`/services/quintaro/${path}`, body, { token });
  await post("v3.5/configuration/action/delete_agent", { id: Teammate.Agent });
  await post("v3.5/configuration/action/delete_agent", { id: Teammate.Admin });
  // Both still work with tickets.
  const list = async () => (await post("v3.7/reports/exports/list_scheduled_exports", {})).body.schedules;
  const [ratings] = (await list()).filter(({ type }: { type: string }) => type === "chat_ratings");
  // Help-desk agents count as teammates too, so losing the chat agent alone leaves the address on
  // the report.
  expect(ratings.email).toContain(Teammate.Agent);
  for (const { account_id, email } of (await call("/services/accounts/accounts", null, { method: "GET", token })).body)
    if ([Teammate.Agent, Teammate.Admin].includes(email.toLowerCase()))
      await call(`/services/accounts/accounts/${account_id}`, {}, { method: "DELETE", token });
  const left = await list();
  // Searching the whole answer as text, in any case, covers the recipients of all schedules at
  // once.
  expect(JSON.stringify(left)).not.toMatch(/aisha|tom/i);
  // Nobody else received the tickets.
  expect(left.map(({ type }: { type: string }) => type)).toEqual(["chats", "chat_ratings"]);
  // By the order just checked, left[1] holds the ratings. The change sends its stored recipients
  // back, and checkOrder would refuse it if one of them were no longer a teammate.
  const change = { ...left[1], type_current: "chat_ratings", period_current: "daily", period: "weekly" };
  expect((await post("v3.7/reports/exports/update_scheduled_export", change)).status).toBe(200);
});
