import { expect, test } from "vitest";
import { startSandbox } from "../../testing/start-sandbox";

const DAY = 86_400_000;

async function openReports() {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  return {
    report: (name: string, body: unknown) => call(`/services/quintaro/v3.7/reports/${name}`, body, { token }),
    call,
    token,
  };
}

const getRange = (days: number) => ({
  from: new Date(Date.now() - days * DAY).toISOString(),
  to: new Date(Date.now() + 60_000).toISOString(),
});

test("the example chat of a new workspace is neither a customer nor a lead", async () => {
  const { call, signIn, control } = await startSandbox();
  await control.reset({ workspace: "new" });
  const token = await signIn();
  const getFigures = async () => {
    const body = { filters: getRange(1) };
    const { metrics } = (await call("/services/quintaro/v3.7/reports/data/pulse", body, { token })).body;
    return metrics.map(({ data }: { data: { count?: number; total?: number } }) => data.count ?? data.total ?? 0);
  };
  await control.startSampleChat();
  expect(await getFigures()).toEqual([0, 0, 0, 0]);
  await control.startChat({ name: "Ada", text: "Hi" });
  expect(await getFigures()).toEqual([0, 0, 1, 0]);
});

test("counts the chats that the archive lists", async () => {
  const { report, call, token } = await openReports();
  const filters = { ...getRange(40), agents: { values: ["tom.becker@birchandbloom.example"] } };
  const { body } = await report("chats/total_chats", { distribution: "day", timezone: "Asia/Tokyo", filters });
  const { body: archive } = await call("/services/quintaro/v3.6/agent/action/list_archives", { filters }, { token });
  expect(body.total).toBe(archive.found_chats);
  expect(Object.keys(body.records).length).toBeGreaterThanOrEqual(41);
  const sum = Object.values<{ total: number }>(body.records).reduce((total, record) => total + record.total, 0);
  expect(sum).toBe(body.total);
});

test.each([
  ["month", "2026-01-15T00:00:00+01:00", ["2026-01-01", "2026-02-01", "2026-03-01"]],
  ["year", "2025-06-01T00:00:00+02:00", ["2025-01-01", "2026-01-01"]],
])("names every %s of the range", async (distribution, from, keys) => {
  const { report } = await openReports();
  const filters = { from, to: "2026-03-02T23:59:59.999+01:00" };
  const { body } = await report("chats/total_chats", { distribution, timezone: "Europe/Stockholm", filters });
  expect(Object.keys(body.records)).toEqual(keys);
});

test("gives hours across a clock change, each once", async () => {
  const { report } = await openReports();
  const filters = { from: "2026-03-29T00:00:00+01:00", to: "2026-03-29T23:59:59.999+02:00" };
  const query = { distribution: "day-hours", timezone: "Europe/Stockholm", filters };
  const { body } = await report("chats/total_chats", query);
  expect(Object.keys(body.records)).toHaveLength(23);
  expect(body.records).not.toHaveProperty("2026-03-29T02:00:00");
});

test("puts two periods side by side, and follows sales to their chats", async () => {
  const { report } = await openReports();
  const { body } = await report("data/dashboard", {
    timezone: "UTC",
    data_ranges: [
      { key: "current_period", ...getRange(30), include_records: true },
      { key: "previous_period", from: "2020-01-01T00:00:00Z", to: "2020-01-31T00:00:00Z" },
    ],
  });
  const { current_period: now, previous_period: before } = body.metrics;
  expect(now.total_cases.chats).toBeGreaterThan(30);
  expect(now.sales_total_sales.total).toBeGreaterThan(now.sales_total_sales.ai_agent_total);
  expect(before.total_cases).toMatchObject({ chats: 0 });
});

test.each([
  ["chats/total_chats", { filters: { from: "yesterday", to: "today" } }, 422],
  ["chats/total_chats", { distribution: "week" }, 422],
  ["chats/total_chats", { timezone: "Moon/Crater" }, 422],
  ["chats/nothing", {}, 404],
])("refuses %s with %o", async (name, body, status) => {
  const { report } = await openReports();
  expect((await report(name, body)).status).toBe(status);
});

test("an unknown metric is an error", async () => {
  const { call, signIn } = await startSandbox();
  const request = { metrics: ["leads", "luck"], data_ranges: [] };
  expect(
    await call("/services/quintaro/v3.7/reports/data/dashboard", request, { token: await signIn() }),
  ).toMatchObject({
    status: 422,
    body: { error: { message: "`metrics.1` is not a known metric" } },
  });
});
