/*
 * Turns ticket events into English text. describeEvent maps an event to labelled descriptions,
 * where an empty one means no visible change, and getChanges drops the empty ones. Two functions
 * build on that: getEventTitles makes complete lines that can name the author, and
 * getEventSummaryActions makes pairs of a label and a detail line for the rule or skill that
 * collects them.
 */
import { capitalize, differenceBy } from "es-toolkit";
import { getRequesterName, ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { TicketAssignment, TicketEvent, TicketPerson } from "@/services/fernholt/tickets/tickets.types";
import { type EventContext, findName, getAgentName, getAuthorName } from "./event-names";

/** A visible change, which reads "<what> - <change>". */
interface EventChange {
  what: string;
  change: string;
}

/**
 * The label goes into a joined first line when there are several actions; the detail lines are the
 * full texts.
 */
export interface EventSummaryAction {
  summaryLabel: string;
  detailLines: string[];
}

interface Change<Value> {
  old: Value;
  new: Value;
}

/**
 * Undefined and the empty string read the same.
 */
export const quote = (value: string | undefined): string => (value ? `"${value}"` : "(empty)");

function describeValue<Value>(values: Change<Value>, format: (value: Value) => string): string {
  // The raw values are compared with ===, not their formatted texts, so this suits primitives. Two
  // equal but separate objects would count as a change.
  return values.old === values.new ? "" : `${format(values.old)} to ${format(values.new)}`;
}

/**
 * Items are matched by key, so order doesn't count: [al, bo] to [bo, al] gives an empty text, and
 * [al] to [bo] gives "bo added and al removed". An item that keeps its key but changes otherwise
 * isn't reported.
 */
function describeList<Item>(lists: Change<Item[]>, getKey: (item: Item) => string, getName: (item: Item) => string) {
  // An empty list gives false, which the filter removes so that no stray "and" is left.
  const describe = (items: Item[], verb: string) => items.length > 0 && `${items.map(getName).join(", ")} ${verb}`;
  return [
    describe(differenceBy(lists.new, lists.old, getKey), "added"),
    describe(differenceBy(lists.old, lists.new, getKey), "removed"),
  ]
    .filter(Boolean)
    .join(" and ");
}

function describeAssignment({ old: before, new: after }: Change<TicketAssignment>, context: EventContext): string {
  const team = ({ team }: TicketAssignment) => findName(context.teams, team, "Deleted team");
  const agent = ({ agent }: TicketAssignment) => (agent ? getAgentName(agent, context) : "Unassigned");
  // IDs are compared, so a new name alone is no change, and a missing agent counts as undefined.
  // Sales without an agent to Returns with Nora gives "Sales to Returns and Unassigned to Nora".
  return [
    before.team.ID !== after.team.ID && `${team(before)} to ${team(after)}`,
    before.agent?.ID !== after.agent?.ID && `${agent(before)} to ${agent(after)}`,
  ]
    .filter(Boolean)
    .join(" and ");
}

const getId = ({ ID }: TicketPerson) => ID;

/** Maps each thing that the event is about to its change, which is empty if it stayed the same. */
function describeEvent(event: TicketEvent, context: EventContext): Record<string, string> {
  switch (event.type) {
    case "assignment":
      return { "Assignment changed": describeAssignment(event.assignment, context) };
    case "status":
      return { "Status changed": describeValue(event.status, (status) => ticketStatusLabels[status]) };
    case "priority":
      return { "Priority changed": describeValue(event.priority, (priority) => ticketPriorityLabels[priority]) };
    case "silo":
      return { "Folder changed": describeValue(event.silo, capitalize) };
    case "subject":
      return { "Subject changed": describeValue(event.subject, quote) };
    case "cc":
      return { "Other recipients changed": describeList(event.cc, ({ email }) => email, getRequesterName) };
    case "followers":
      return { "Followers changed": describeList(event.followers, getId, (agent) => getAgentName(agent, context)) };
    case "tags": {
      // Tag changes hold bare IDs with no name to fall back on, so a tag that the context lacks
      // reads "Deleted tag".
      const getName = (ID: string) => findName(context.tags, { ID }, "Deleted tag");
      return { "Tags changed": describeList(event.tags, String, getName) };
    }
    case "childTickets":
      return { "Merged tickets changed": describeList(event.childTickets, getId, ({ shortID }) => shortID) };
    case "requester": {
      // A missing name is turned into "" before the comparison, so undefined to "" is no change.
      // The two entries are judged separately, so one event can give two lines.
      const { old: before, new: after } = event.requester;
      return {
        "Customer name changed": describeValue({ old: before.name ?? "", new: after.name ?? "" }, quote),
        "Reply-to email changed": describeValue({ old: before.email, new: after.email }, quote),
      };
    }
    default:
      return {};
  }
}

const getChanges = (event: TicketEvent, context: EventContext): EventChange[] =>
  Object.entries(describeEvent(event, context)).flatMap(([what, change]) => (change ? [{ what, change }] : []));

/** The system lines of a change: none if nothing visible changed, two if a requester's name and address both did. */
export function getEventTitles(event: TicketEvent, context: EventContext): string[] {
  // A change of recipients names its author if that is an agent. One made by a rule just reads
  // "Other recipients changed - Al added".
  const namesAuthor = event.type !== "cc" || event.author.type === "agent";
  const byAuthor = namesAuthor ? ` by ${getAuthorName(event.author, context)}` : "";
  return getChanges(event, context).map(({ what, change }) => `${what} - ${change}${byAuthor}`);
}

/** What an event contributes to the line of the rule or skill that caused it. */
export function getEventSummaryActions(event: TicketEvent, context: EventContext): EventSummaryAction[] {
  const requester = getRequesterName(context.ticket.requester);
  // The array lets these branches return the same shape as the default one, which can also yield
  // no action at all.
  const action = (summaryLabel: string, line: string) => [{ summaryLabel, detailLines: [line] }];
  switch (event.type) {
    case "ratingRequestSent":
      return action("Rating request sent", `Rating request sent to ${requester}`);
    case "followUpSent":
      return action("Follow-up sent", `Follow-up sent to ${requester}`);
    case "summary":
      return action("Added summary", "Summary added");
    case "message":
      return event.message.isPrivate
        ? action("Sent internal note", "Internal note added")
        : action("Sent message", `Message sent to ${requester}`);
    default:
      // The author is left out, because the line that collects these actions names them.
      return getChanges(event, context).flatMap(({ what, change }) => action(what, `${what} - ${change}`));
  }
}
