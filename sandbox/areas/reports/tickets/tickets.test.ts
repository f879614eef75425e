/*
 * Checks the ticket figures on two levels. The first tests feed small handmade tickets, with times
 * in whole minutes, straight to the measuring functions, so that each expected number can be
 * worked out by hand. The later ones call the report endpoints of a started sandbox and compare
 * reports with each other, since totals, rows and filters must agree whatever the sample data
 * holds.
 */
import { expect, test } from "vitest";
import type { TicketResolutionTimes } from "@/services/reports/ticket-reports.types";
import { Teammate } from "../../../testing/control-client";
import { startSandbox } from "../../../testing/start-sandbox";
import type { StoredTicket } from "../../help-desk/help-desk.types";
import { getStatusTime } from "./ticket-figures";
import { measureHandlingTimes, measureResolutionTimes, measureResponseTimes } from "./ticket-times";

/**
 * Minutes past a fixed midnight. Counts above 59 roll over into hours, so 100 is 01:40.
 */
const minute = (count: number) => new Date(Date.UTC(2026, 0, 1, 0, count)).toISOString();
/**
 * Leaving out the teammate gives null, a ticket that waits in a team without anyone on it.
 */
const holder = (team: string, agent?: string) => ({ team: { ID: team }, agent: agent ? { ID: agent } : null });
const status = (at: number, old: string, next: string) => ({
  type: "status",
  date: minute(at),
  status: { old, new: next },
});
const assign = (at: number, old: object, next: object) => ({
  type: "assignment",
  date: minute(at),
  assignment: { old, new: next },
});
const message = (at: number, isPrivate = false) => ({
  type: "message",
  date: minute(at),
  author: { type: "agent" },
  message: { isPrivate },
});
/**
 * The ticket is created at minute 0, so the minute it is solved at is also its full resolution
 * time.
 */
const solvedAt = (at: number, assignment: object, events: object[]) => ({
  at: minute(at),
  ticket: { createdAt: minute(0), assignment, events } as StoredTicket,
});

/**
 * Goes through two teams and three teammates. The private message at 12 must not count as a reply,
 * and the closing at 500 must not lengthen the resolution.
 */
const handedOver = solvedAt(100, holder("returns", "grace"), [
  assign(10, holder("general"), holder("general", "tom")),
  message(12, true),
  message(30),
  status(30, "open", "pending"),
  assign(40, holder("general", "tom"), holder("returns", "aisha")),
  status(80, "pending", "open"),
  assign(90, holder("returns", "aisha"), holder("returns", "grace")),
  status(100, "open", "solved"),
  status(500, "solved", "closed"),
]);
/**
 * Has no assignment event at all, to show what the measures do with a ticket that no teammate
 * took.
 */
const neverAssigned = solvedAt(20, holder("general"), [message(20), status(20, "open", "solved")]);
const both = [handedOver, neverAssigned];

test("the wait for the first public reply is split at the first assignment", () => {
  // The first ticket waits 10 minutes for a teammate and 20 more for the public reply at 30. The
  // second is never assigned, so its 20 minutes all fall before the split. The averages are 15 and
  // 10 minutes.
  expect(measureResponseTimes(both)).toEqual({
    averageSecondsToAssignment: 900,
    averageSecondsToResponse: 600,
    count: 2,
  });
});

test.each([
  ["team", 2400, 2],
  ["agent", 600, 1],
] as const)("the resolution time of a %s starts when it got the ticket", (kind, seconds, count) => {
  // From creation it is 100 and 20 minutes, on average 60. The last team had the first ticket from
  // 40 and the second from the start, so 60 and 20 average 40 minutes. Only the first ticket has a
  // teammate, who got it at 90, which leaves 10 minutes and a count of 1.
  expect(measureResolutionTimes(both, kind)).toMatchObject({
    averageSecondsFromCreation: 3600,
    averageSecondsFromAssignment: seconds,
    countFromAssignment: count,
  });
});

test("a status's median is among the tickets that were in it, over all their stays", () => {
  // The first ticket is open for 30 and then 20 minutes, the second for 20, so the median of 50
  // and 20 is 35 minutes. Only the first was pending, for 50 minutes, and the other isn't taken as
  // a 0.
  expect(measureHandlingTimes(both)).toEqual({ open: 2100, pending: 3000, onhold: 0, count: 2 });
});

test("a reopened ticket counts when it was first solved", () => {
  const events = [status(20, "open", "solved"), status(30, "solved", "open"), status(40, "open", "solved")];
  expect(getStatusTime({ events } as StoredTicket, "solved")).toBe(minute(20));
});

/**
 * Ends a minute ahead of the clock, so that what happens shortly after loading still falls inside.
 */
const range = {
  from: new Date(Date.now() - 30 * 86_400_000).toISOString(),
  to: new Date(Date.now() + 60_000).toISOString(),
};

async function openReports(email?: string) {
  const { call, signIn, control } = await startSandbox();
  await control.reset({ history: true });
  const token = await signIn(email);
  const post = (name: string, body: object) => call(`/services/quintaro/v3.7/reports/${name}`, body, { token });
  // Filters are spread after the range and could therefore replace its ends.
  const report = async (name: string, filters = {}) =>
    (await post(`tickets/${name}`, { filters: { ...range, ...filters } })).body;
  return { post, report };
}

/**
 * Takes lists as well as records by key, because Object.values reads both. An empty one adds up to
 * 0.
 */
const add = (records: object, field: string): number =>
  Object.values(records).reduce((total, record) => total + record[field], 0);

test("teams add up to the days and statuses to the resolution time, and a team's row is the report filtered by it", {
  timeout: 60_000,
}, async () => {
  const { report } = await openReports();
  for (const [name, field, filters] of [
    ["first_response_time", "count"],
    ["satisfaction", "good"],
    ["resolution_time", "count"],
    ["solved_and_closed", "count", { status: "closed" }],
    ["handling_time", "count"],
  ] as const) {
    const { records: teams } = await report(`${name}_per_team`, filters);
    const [team = ""] = Object.keys(teams);
    // With a single team the sums below would agree trivially.
    expect(Object.keys(teams).length, name).toBeGreaterThan(1);
    expect(add((await report(name, filters)).records, field), name).toBe(add(teams, field));
    expect(add((await report(name, { ...filters, groups: { values: [team] } })).records, field)).toBe(
      teams[team][field],
    );
  }

  const resolution = Object.entries<TicketResolutionTimes>((await report("resolution_time_per_teammate")).records);
  const { records: handling } = await report("handling_time_per_teammate");
  expect(resolution.length).toBeGreaterThan(1);
  for (const [id, { averageSecondsFromCreation }] of resolution) {
    const { open, pending, onhold } = handling[id];
    // Averages over the same tickets can be added up, which medians can't. The margin allows for
    // parts rounded separately.
    expect(Math.abs(open + pending + onhold - averageSecondsFromCreation), id).toBeLessThan(3);
  }

  const { summary, team_transfers: routes, team_stats: teams } = await report("ticket_transfers");
  // A handover between teammates of one team is a route from the team to itself. It counts in the
  // total, but the team neither sends nor receives it.
  const betweenTeams = routes.filter(({ from, to }: { from: string; to: string }) => from !== to);
  expect(add(routes, "count")).toBe(summary.total_transfers);
  expect([add(teams, "sent_out"), add(teams, "received")]).toEqual([
    add(betweenTeams, "count"),
    add(betweenTeams, "count"),
  ]);
  expect(summary.escalation_share).toBeGreaterThan(0);
  expect(summary.escalation_share).toBeLessThan(1);
});

test("a solved ticket stays counted in the archive, but not in the trash", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  const tickets = "/services/fernholt/v1/tickets";
  const { body } = await call(`${tickets}?status[]=solved`, null, { method: "GET", token });
  const count = async () => {
    const query = { filters: { ...range, status: "solved" } };
    const { records } = (await call("/services/quintaro/v3.7/reports/tickets/solved_and_closed", query, { token }))
      .body;
    return add(records, "count");
  };
  const before = await count();
  // Both moves take the same ticket, so the trash step starts from the archive and lowers the
  // count by exactly one.
  const move = (silo: string) => call(`${tickets}/${body.tickets[0].ID}/silo`, { silo }, { method: "PUT", token });
  await move("archive");
  expect(await count()).toBe(before);
  await move("trash");
  expect(await count()).toBe(before - 1);
});

test.each([
  [Teammate.Owner, 200],
  [Teammate.Agent, 403],
])("transfers and ticket targets respond to %s with %i", { timeout: 60_000 }, async (email, expected) => {
  // Each case starts its own sandbox, so a target set by one can't affect the other.
  const { post } = await openReports(email);
  expect((await post("tickets/ticket_transfers", { filters: range })).status).toBe(expected);
  expect((await post("targets/set_target", { metric: "new_tickets", target: 3 })).status).toBe(expected);
});
