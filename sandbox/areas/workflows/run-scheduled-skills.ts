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

const WEEKDAYS = ["sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"];
const NUMBERS = ["", "a", "two", "three", "four", "five", "six", "seven"];

/** The hour of the day at which a skill runs, or undefined for one that runs every hour. */
const getHour = (description: string): number | undefined => {
  if (/\bhour\b/i.test(description)) return undefined;
  return /\b(?:evening|night)\b/i.test(description) ? 18 : 9;
};

function isDay(description: string, date: Date): boolean {
  if (/\bmonth\b/i.test(description)) return date.getDate() === 1;
  const weekday = WEEKDAYS.findIndex((name) => description.toLowerCase().includes(name));
  if (weekday >= 0) return date.getDay() === weekday;
  return !/\bevery week\b/i.test(description) || date.getDay() === 1;
}

export function describeSchedule(description: string): string {
  const hour = getHour(description);
  const weekday = WEEKDAYS.find((name) => description.toLowerCase().includes(name)) ?? "monday";
  if (hour === undefined) return "every hour";
  if (/\bmonth\b/i.test(description)) return `on the first day of each month at ${hour}:00`;
  const isWeekly = /\bweek\b/i.test(description) || description.toLowerCase().includes(weekday);
  return `${isWeekly ? `every ${weekday[0]?.toUpperCase()}${weekday.slice(1)}` : "every day"} at ${hour}:00`;
}

/** Returns the tickets whose customer hasn't answered for as long as the skill says, at least a day. */
function listQuietTickets({ helpDesk }: Workspace, { description = "" }: Workflow): StoredTicket[] {
  const [, count = "a", unit] = description.match(/\b(\d+|a|two|three|four|five|six|seven) (day|week)s?\b/i) ?? [];
  const days = (Number(count) || NUMBERS.indexOf(count.toLowerCase())) * (unit === "week" ? 7 : 1);
  const isOpen = ({ silo, status }: StoredTicket) =>
    silo === TicketSilo.Tickets && (status === TicketStatus.Open || status === TicketStatus.Pending);
  return [...helpDesk.tickets.values()].filter(isOpen).filter(({ events }) => {
    const last = events.filter(isMessage).findLast(({ message }) => !message.isPrivate);
    return last?.author.type === "agent" && Date.parse(last.date) < Date.now() - days * DAY;
  });
}

const needsTicket = ({ definition }: Workflow): boolean =>
  definition.tasks.some(({ name }) => name !== FernholtActionKey.CreateTicket && !Object.hasOwn(EXTERNAL_TASKS, name));

/** Runs the skills that are due at this hour: on quiet tickets, or else once. */
export function runScheduledSkills(backend: Backend, date: Date): void {
  const { workspace } = backend;
  for (const workflow of workspace.workflows) {
    const { active, trigger, description = "", created_by } = workflow;
    const owner = workspace.helpDesk.records.agents.find(({ ID }) => ID === created_by);
    if (!active || trigger.item_key !== WorkflowTriggerKey.Schedule || !owner) continue;
    if (!isDay(description, date) || (getHour(description) ?? date.getHours()) !== date.getHours()) continue;
    const customer = { id: "", name: owner.name, email: owner.email };
    const subjects = needsTicket(workflow) ? listQuietTickets(workspace, workflow) : [{ customer, text: "" }];
    for (const subject of subjects) runTicketSkill(backend, workflow, subject, toAuthor(owner));
  }
}

/** Until the next reset. */
export function watchSchedules(backend: Backend, since = new Date()): void {
  later(backend, MS_PER_MINUTE, () => {
    const now = new Date();
    if (now.getHours() !== since.getHours()) runScheduledSkills(backend, now);
    watchSchedules(backend, now);
  });
}
