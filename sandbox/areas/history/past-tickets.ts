/*
 * Creates the support tickets that arrived on one day and were solved before now. For each arrival
 * time a customer and a routine request are drawn, and `planHandling` writes the whole course of
 * the ticket, even where it runs past the present. `addPastTickets` then cuts off the steps that
 * haven't happened yet and hands the rest to `playTicket`, provided that the ticket was solved.
 * Step times count down towards now, so a later step has a smaller number and a future one is
 * negative.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { Customer } from "@/services/agent-chat/customer.types";
import { TicketPriority, TicketSource } from "@/services/fernholt/fernholt-api.types";
import type { Workspace } from "../../core/workspace";
import { getRoutineRequest } from "../help-desk/sample-tickets/everyday-tickets";
import { TeamId } from "../help-desk/sample-tickets/ids";
import { playTicket } from "../help-desk/sample-tickets/play-ticket";
import { change, DAY, HOUR, mail, rated, reply, type Step } from "../help-desk/sample-tickets/script";
import { pickTimes, type ShopDay } from "./calendar";
import { createRandom, type Random, type Weighted } from "./random";
import { COMMENTS } from "./topics";

const TICKETS_PER_DAY = 6;
/** The usual sample has about half of that for its last days already. */
const SAMPLED_DAYS = 85;

const SOURCES: Weighted<TicketSource> = [
  [TicketSource.Email, 60],
  [TicketSource.ContactForm, 20],
  [TicketSource.WidgetTicketForm, 14],
  [TicketSource.Api, 6],
];
const PRIORITIES: Weighted<TicketPriority> = [
  [TicketPriority.Low, 12],
  [TicketPriority.Medium, 70],
  [TicketPriority.High, 14],
  [TicketPriority.Urgent, 4],
];
/**
 * `as const` keeps the rates as literal types, so that a rate other than "neutral" can index
 * `COMMENTS`.
 */
const RATES = [
  ["good", 76],
  ["neutral", 13],
  ["bad", 11],
] as const;

/** First names, as ticket scripts take them. */
const STAFF = {
  [TeamId.General]: ["Nora", "Tom", "Aisha", "Mateo"],
  [TeamId.Returns]: ["Grace", "Grace", "Tom"],
  [TeamId.Wholesale]: ["Aisha", "Tom"],
};
/**
 * Other tags, and requests without one, stay with the general team.
 */
const TEAM_OF_TAG: Record<string, string> = {
  damaged: TeamId.Returns,
  refund: TeamId.Returns,
  business: TeamId.Wholesale,
};

/** The steps after the customer's first message. `start` and the steps' times are minutes before now. */
function planHandling(random: Random, day: ShopDay, start: number, team: string, response: string): Step[] {
  let ago = start;
  // Moves the clock on and returns the new time. Reading `ago` directly puts a step at the same
  // moment as the one before.
  const after = (median: number) => {
    ago -= random.around(median);
    return ago;
  };
  // Every ticket starts with someone from the general team, whichever team it ends up with.
  let agent = random.pick(STAFF[TeamId.General] ?? []);
  const steps = [change(agent, after(25 * day.traffic), { agent })];
  // The current agent is left out of the draw, because Tom and Aisha are in several teams and
  // could otherwise hand a ticket to themselves.
  const handOver = (to: string) => {
    const by = agent;
    agent = random.pick(STAFF[to]?.filter((name) => name !== by) ?? []);
    steps.push(change(by, after(20), { team: to, agent }));
  };
  // A tenth of the general tickets change hands within the team.
  if (team !== TeamId.General || random.chance(0.1)) handOver(team);
  if (team !== TeamId.General && random.chance(0.12)) handOver(TeamId.General);
  steps.push(reply(agent, after(70 * day.traffic), `Hello,\n\n${response}\n\n${agent}`));
  if (random.chance(0.2)) {
    // The arguments are evaluated from left to right: the hold starts at the moment of the reply,
    // and only then does `after` move the clock.
    steps.push(change(agent, ago, { status: "onhold" }), change(agent, after(9 * HOUR), { status: "open" }));
  }
  if (random.chance(0.5)) {
    steps.push(change(agent, ago, { status: "pending" }), mail(after(4 * HOUR), "Thank you, that helps."));
    steps.push(change("system", ago, { status: "open" }));
  }
  steps.push(change(agent, after(30), { status: "solved" }));
  if (random.chance(0.42)) {
    const rate = random.pickWeighted(RATES);
    const comment = rate !== "neutral" && random.chance(0.4) ? random.pick(COMMENTS[rate]) : undefined;
    // The rating comes at least 20 minutes after the solution.
    ago -= 20;
    steps.push(...rated(after(40), { rate, comment }));
  }
  // For a ticket whose last step is less than three days old this time is negative, so the step is
  // dropped and the ticket stays solved.
  return [...steps, change("system", ago - 3 * DAY, { status: "closed" })];
}

/** Adds the day's tickets that are solved by now, from customers that the shop knows. Open ones are the usual sample's. */
export function addPastTickets(workspace: Workspace, day: ShopDay, contacts: Customer[], now: number): void {
  // Picking from an empty list gives undefined, which the destructuring below can't take.
  if (contacts.length === 0) return;
  // The offset keeps these draws apart from those for the day's visits, which are seeded with the
  // plain day number.
  const random = createRandom(day.number + 1_000_000);
  const times = pickTimes(random, day, day.daysAgo < SAMPLED_DAYS ? TICKETS_PER_DAY / 2 : TICKETS_PER_DAY);
  for (const [index, at] of times.entries()) {
    const { id, name = "", email = "" } = random.pick(contacts);
    const { subject, question, response, tag } = getRoutineRequest(random.between(0, 999));
    // Negative for a time later today. All steps are then dropped and the ticket is skipped.
    const ago = (now - at) / MS_PER_MINUTE;
    const team = TEAM_OF_TAG[tag ?? ""] ?? TeamId.General;
    const steps = [mail(ago, `Hello,\n\n${question}\n\n${name}`), ...planHandling(random, day, ago, team, response)];
    const script = {
      customer: name,
      key: `past ${day.number} ${index}`,
      subject,
      requester: { name, email },
      source: { detailedSource: random.pickWeighted(SOURCES), customerID: id },
      priority: random.pickWeighted(PRIORITIES),
      tags: tag ? [tag] : [],
      steps: steps.filter((step) => step.ago > 0),
    };
    // A ticket that came in 60 minutes ago and takes 140 to solve has its "solved" step at -80.
    // That step is gone by now, so no ticket is made.
    const isSolved = script.steps.some((step) => "changes" in step && step.changes.status === "solved");
    if (isSolved) playTicket(workspace, script, now);
  }
}
