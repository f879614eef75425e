import { expect, test } from "vitest";
import { Teammate } from "../../../testing/control-client";
import { startSandbox } from "../../../testing/start-sandbox";

const ORDER = { type: "chats", email: [Teammate.Admin], format: "csv", encoding: "utf-8", delimiter: "," };
const YEAR = { from: "2026-01-01T00:00:00Z", to: "2026-12-31T23:59:59Z", timezone: "UTC" };
const MOVED = { ...ORDER, type_current: "chat_ratings", period_current: "daily" };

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
