/*
 * Looks at the clock about once a minute and, when the hour has changed, runs the active skills
 * with a schedule trigger that are due. A schedule isn't stored as data: it is read from the words
 * of the skill's description, both to decide whether the skill is due and to describe it to
 * people. A due skill with a step that works on a ticket runs once for each quiet ticket, while
 * other skills run once with their owner as the customer. Hours and days are those of the local
 * time zone.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { TicketSilo, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { later } from "../../core/later";
import { DAY, type Workspace } from "../../core/workspace";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { isMessage, toAuthor } from "../help-desk/tickets/tickets";
import { EXTERNAL_TASKS } from "../skill-builder/external-tasks";
import { runTicketSkill } from "./run-ticket-skill";

const WEEKDAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"];
/**
 * A word's position is its value, so "three" gives 3. The empty entry fills position 0 and makes
 * "a" count as 1.
 */
const NUMBERS = ["", "a", "two", "three", "four", "five", "six", "seven"];

interface Schedule {
  isMonthly: boolean;
  weekday?: string;
  /** Missing for a skill that runs every hour. */
  hour?: number;
}

/**
 * "Every Friday evening" gives the weekday Friday and the hour 18. A text without a word for the
 * time falls back to 9, and one without a day leaves the weekday out, which means daily.
 */
function readSchedule(description: string): Schedule {
  const has = (words: RegExp) => words.test(description);
  const weekday = WEEKDAYS.find((name) => has(new RegExp(name, "i")));
  return {
    isMonthly: has(/\bmonth\b/i),
    weekday: weekday ?? (has(/\b(?:every|each) week\b/i) ? "Monday" : undefined),
    hour: has(/\bhour\b/i) ? undefined : has(/\b(?:evening|night)\b/i) ? 18 : 9,
  };
}

/**
 * With the weekday Friday and the hour 18 this holds on Fridays from 18:00 to 18:59. The caller
 * must therefore ask once an hour, or the skill would run repeatedly.
 */
function isDue({ isMonthly, weekday, hour }: Schedule, date: Date): boolean {
  const isDay = isMonthly ? date.getDate() === 1 : !weekday || weekday === WEEKDAYS[date.getDay()];
  return isDay && (hour === undefined || hour === date.getHours());
}

export function describeSchedule(description: string): string {
  const { isMonthly, weekday = "day", hour } = readSchedule(description);
  if (hour === undefined) return "every hour";
  return `${isMonthly ? "on the first day of each month" : `every ${weekday}`} at ${hour}:00`;
}

/** Returns the tickets whose customer hasn't answered for as long as the skill says, at least a day. */
function listQuietTickets({ helpDesk }: Workspace, { description = "" }: Workflow): StoredTicket[] {
  const [, count = "a", unit] = description.match(/\b(\d+|a|two|three|four|five|six|seven) (day|week)s?\b/i) ?? [];
  // "Two weeks" isn't a number for Number, so its position in NUMBERS counts: 2 * 7 = 14 days. A
  // description that names no period gets "a" and no unit, which makes 1 day.
  const days = (Number(count) || NUMBERS.indexOf(count.toLowerCase())) * (unit === "week" ? 7 : 1);
  const isOpen = ({ silo, status }: StoredTicket) =>
    silo === TicketSilo.Tickets && (status === TicketStatus.Open || status === TicketStatus.Pending);
  return [...helpDesk.tickets.values()].filter(isOpen).filter(({ events }) => {
    // Private messages don't count as an answer to the customer. A ticket without a public message
    // has no last one and is left out.
    const last = events.filter(isMessage).findLast(({ message }) => !message.isPrivate);
    return last?.author.type === "agent" && Date.parse(last.date) < Date.now() - days * DAY;
  });
}

/**
 * One step that neither creates a ticket nor runs as an external task is enough to need a ticket.
 */
const needsTicket = ({ definition }: Workflow): boolean =>
  definition.tasks.some(({ name }) => name !== FernholtActionKey.CreateTicket && !Object.hasOwn(EXTERNAL_TASKS, name));

/** Runs the skills that are due at this hour: on quiet tickets, or else once. */
function runScheduledSkills(backend: Backend, date: Date): void {
  const { workspace } = backend;
  for (const workflow of workspace.workflows) {
    const { active, trigger, description = "", created_by } = workflow;
    const owner = workspace.helpDesk.records.agents.find(({ ID }) => ID === created_by);
    if (!active || trigger.item_key !== WorkflowTriggerKey.Schedule || !owner) continue;
    if (!isDue(readSchedule(description), date)) continue;
    const customer = { id: "", name: owner.name, email: owner.email };
    const subjects = needsTicket(workflow) ? listQuietTickets(workspace, workflow) : [{ customer, text: "" }];
    for (const subject of subjects) runTicketSkill(backend, workflow, subject, toAuthor(owner));
  }
}

/** Until the next reset. */
export function watchSchedules(backend: Backend, since = new Date()): void {
  later(backend, MS_PER_MINUTE, () => {
    const now = new Date();
    // Ticks at 8:59 and 9:00 differ in the hour, so the skills run at the second one and not again
    // at 9:01. Passing the new time on to the next watch is what keeps it to one run an hour.
    if (now.getHours() !== since.getHours()) runScheduledSkills(backend, now);
    watchSchedules(backend, now);
  });
}
