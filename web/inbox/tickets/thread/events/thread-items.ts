import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import type { EventContext } from "./event-names";
import { type EventSummaryAction, getEventSummaryActions } from "./event-titles";

type SkillRunEvent = Extract<TicketEvent, { type: "skillRun" }>;

export interface RuleTriggerItem extends Pick<TicketEvent, "ID" | "date" | "author"> {
  type: "ruleTrigger";
  actions: EventSummaryAction[];
}

export interface SkillRunItem extends Omit<SkillRunEvent, "actions"> {
  actions: EventSummaryAction[];
}

export type ThreadItem = Exclude<TicketEvent, SkillRunEvent> | RuleTriggerItem | SkillRunItem;

export const getExecutionId = (item: TicketEvent | RuleTriggerItem): string | undefined =>
  item.type === "ruleTrigger" ? undefined : item.source?.workflows?.executionID;

/** These have content of their own, so they stay in the thread beside the line that sums them up. */
const hasBubble = ({ type }: TicketEvent) => ["message", "summary", "followUpSent", "ratingRequestSent"].includes(type);

/** Merging several tickets at once makes one event for each. */
export function collapseChildTicketEvents(events: readonly TicketEvent[]): TicketEvent[] {
  const collapsed: TicketEvent[] = [];
  for (const event of events) {
    const previous = collapsed.at(-1);
    if (event.type === "childTickets" && previous?.type === "childTickets") {
      collapsed.splice(-1, 1, { ...event, childTickets: { ...event.childTickets, old: previous.childTickets.old } });
    } else collapsed.push(event);
  }
  return collapsed;
}

/** A rule's subject change has a line of its own, and a skill's changes go into the skill's line. */
const isRuleMember = (event: TicketEvent) =>
  event.author.type === "rule" && event.type !== "subject" && !getExecutionId(event);

export function groupRuleTriggerEvents(events: readonly TicketEvent[], context: EventContext) {
  const items: (TicketEvent | RuleTriggerItem)[] = [];
  let group: RuleTriggerItem | undefined;
  for (const event of events) {
    const action = isRuleMember(event) ? getEventSummaryActions(event, context)[0] : undefined;
    if (!action) {
      group = undefined;
      items.push(event);
      continue;
    }
    const { ID, date, author } = event;
    if (group?.author.ID !== author.ID) {
      group = { type: "ruleTrigger", ID: `ruleTrigger-${ID}`, date, author, actions: [] };
      items.push(group);
    }
    group.actions.push(action);
    group.date = date;
    if (hasBubble(event)) items.push(event);
  }
  return items;
}

/** Folds an execution's changes into its `skillRun` event. Without that event, as after a failure, they stay as they are. */
function groupSkillRuns(
  items: (TicketEvent | RuleTriggerItem)[],
  context: EventContext,
  runningExecutions: ReadonlySet<string>,
): ThreadItem[] {
  const actionsByExecution = new Map<string | undefined, EventSummaryAction[]>(
    items.filter((item) => item.type === "skillRun" && getExecutionId(item)).map((run) => [getExecutionId(run), []]),
  );
  return items.flatMap((item): ThreadItem[] => {
    if (item.type === "ruleTrigger") return [item];
    const executionId = getExecutionId(item);
    if (executionId && runningExecutions.has(executionId)) return [];
    const actions = actionsByExecution.get(executionId);
    if (item.type === "skillRun") return [{ ...item, actions: actions ?? [] }];
    actions?.push(...getEventSummaryActions(item, context));
    return actions && !hasBubble(item) ? [] : [item];
  });
}

export function prepareThreadItems(
  events: readonly TicketEvent[],
  context: EventContext,
  runningExecutions: ReadonlySet<string>,
): ThreadItem[] {
  return groupSkillRuns(groupRuleTriggerEvents(collapseChildTicketEvents(events), context), context, runningExecutions);
}
