/*
 * Checks the wording and grouping of thread events on plain objects, without rendering. A shared
 * context supplies the current names, and small builders derive an event's ID and date from one
 * string, so that expectations can simply list IDs. The prepare helper runs the whole sequence:
 * merges are collapsed, then rule changes grouped, then skill runs folded.
 */
import { expect, test } from "vitest";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { type EventContext, getAuthorName } from "./event-names";
import { getEventTitles } from "./event-titles";
import { prepareThreadItems } from "./thread-items";

/**
 * Tom is left out of the agents on purpose of the fallback: his name can come just from the event.
 */
const context = {
  ticket: { requester: { name: "Ada", email: "ada@mail.example" } } as EventContext["ticket"],
  agents: [{ ID: "nora", name: "Nora" }],
  teams: ["Sales", "Returns"].map((name) => ({ ID: name.toLowerCase(), name })),
  rules: [{ ID: "triage", name: "Triage" }],
  tags: [{ ID: "vip", name: "VIP" }],
};

/**
 * The event carries an outdated name, so a title with "Nora" shows that the context's record wins.
 */
const NORA = { ID: "nora", name: "Her former name", type: "agent" };
const byRule = (ID: string) => ({ author: { ID, type: "rule" } });
/**
 * The body is stored under a key named after the type, where describeEvent reads it. The overrides
 * are spread last, so they can replace the author.
 */
const event = (ID: string, type: string, body: unknown, others: object = {}) =>
  ({ ID, type, date: `date-${ID}`, author: NORA, [type]: body, ...others }) as TicketEvent;
const assigned = (team: string, agent?: string) => ({ team: { ID: team }, agent: agent && { ID: agent, name: "Tom" } });
/**
 * Bo has no name, so his address appears in the titles.
 */
const [AL, BO] = [{ email: "al@x.example", name: "Al" }, { email: "bo@x.example" }];

// A row holds the type, the old and new values, the expected titles and, in some rows, another
// author. An empty list of titles means that no line appears.
test.each<[string, unknown, unknown, string[], object?]>([
  ["cc", [AL, BO], [BO, AL], []],
  ["cc", [AL], [BO], ["Other recipients changed - bo@x.example added and Al removed by Nora"]],
  ["cc", [], [AL], ["Other recipients changed - Al added"], byRule("triage")],
  ["followers", [NORA], [], ["Followers changed - Nora removed by Triage"], byRule("triage")],
  ["assignment", assigned("sales"), assigned("sales"), []],
  ["assignment", assigned("sales", "tom"), assigned("sales"), ["Assignment changed - Tom to Unassigned by Nora"]],
  [
    "assignment",
    assigned("sales"),
    assigned("returns", "nora"),
    ["Assignment changed - Sales to Returns and Unassigned to Nora by Nora"],
  ],
  ["tags", ["gone"], ["vip"], ["Tags changed - VIP added and Deleted tag removed by Nora"]],
  [
    "requester",
    BO,
    AL,
    [
      'Customer name changed - (empty) to "Al" by Nora',
      'Reply-to email changed - "bo@x.example" to "al@x.example" by Nora',
    ],
  ],
])("titles of a %s change from %j to %j", (type, before, after, titles, others) => {
  expect(getEventTitles(event("1", type, { old: before, new: after }, others), context)).toEqual(titles);
});

const prepare = (events: TicketEvent[], running: string[] = []) =>
  prepareThreadItems(events, context, new Set(running));
const getIds = (items: { ID: string }[]) => items.map(({ ID }) => ID);
const solve = (ID: string, others?: object) => event(ID, "status", { old: "open", new: "solved" }, others);
const reply = (ID: string, others?: object) => event(ID, "message", { isPrivate: false }, others);

test("a run of merges becomes one change", () => {
  const merge = (ID: string, old: string[], added: string) => event(ID, "childTickets", { old, new: [...old, added] });
  const items = prepare([merge("1", [], "a"), merge("2", ["a"], "b"), solve("3"), merge("4", ["a", "b"], "c")]);
  // Event 1 is folded into 2, which keeps its own ID but takes over the old list of 1. The status
  // change in between keeps 4 separate.
  expect(getIds(items)).toEqual(["2", "3", "4"]);
  expect(items[0]).toMatchObject({ childTickets: { old: [], new: ["a", "b"] } });
});

test("a rule's changes form one group, before its message; another rule or an agent ends it", () => {
  const [triage, other] = [byRule("triage"), byRule("other")];
  const items = prepare([reply("1", triage), solve("2", triage), solve("3", other), solve("4"), solve("5", other)]);
  // Message 1 is summed up in the group and also kept as a bubble, while 2 and 3 live on just in
  // their groups. The agent's change 4 ends the group, so 5 opens a new one for the same rule.
  expect(getIds(items)).toEqual(["ruleTrigger-1", "1", "ruleTrigger-3", "4", "ruleTrigger-5"]);
  // The group's ID comes from its first event, its date from the last.
  expect(items[0]).toMatchObject({
    date: "date-2",
    actions: [{ detailLines: ["Message sent to Ada"] }, { detailLines: ["Status changed - Open to Solved"] }],
  });
});

test("a skill's events are held back while it runs, then folded into its line, but never lost", () => {
  const inRun = { source: { workflows: { executionID: "run" } } };
  const changes = [solve("1", inRun), reply("2", inRun), reply("3")];
  const events = [...changes, event("4", "skillRun", undefined, inRun)];
  // The skillRun event itself is held back too, and just the reply outside the run remains.
  expect(getIds(prepare(events, ["run"]))).toEqual(["3"]);
  // Change 1 survives as an action alone, reply 2 as both a bubble and an action.
  expect(prepare(events)).toMatchObject([
    { ID: "2" },
    { ID: "3" },
    { ID: "4", actions: [{ summaryLabel: "Status changed" }, { summaryLabel: "Sent message" }] },
  ]);
  // With no skillRun event there is no line to fold into, so the changes keep their places.
  expect(getIds(prepare(changes))).toEqual(["1", "2", "3"]);
});

// Addresses are compared without regard to case, so the first sender is the requester and gets her
// name. The second is someone else and appears by address.
test.each([
  ["ADA@mail.example", "Ada"],
  ["eve@mail.example", "eve@mail.example"],
])("the nameless sender %s is shown as %s", (ID, name) => {
  expect(getAuthorName({ ID, type: "client" }, context)).toBe(name);
});
