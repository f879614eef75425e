/*
 * Simulates the visits of one day and what follows from them. Each visit may show a campaign,
 * which influences whether a chat starts; the chat's topic in turn sets the chance of a sale. Only
 * visitors who chat or buy become customers, and the customer has to exist before the chat and the
 * order that refer to it. A single generator seeded with the day drives all this, so one more or
 * one fewer draw alters the rest of the day.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { Workspace } from "../../core/workspace";
import { pickTimes, type ShopDay } from "./calendar";
import type { SiteVisit } from "./history.types";
import { addPastChat } from "./past-chat";
import { addPastCustomer, addPastOrder, PLACES } from "./people";
import { createRandom, type Random } from "./random";
import { TOPICS } from "./topics";

const VISITS_PER_DAY = 170;
/** The visitors who come back again and again without making themselves known. */
const REGULARS = 1500;
/** Longer than any visit, with its chat and its order. Later visits are left out, so that no record is in the future. */
const VISIT_LENGTH = 45 * MS_PER_MINUTE;
const FIRST_ORDER_NUMBER = 10_000;

/**
 * With both dates set, the schedule decides and `active` is ignored. The end is exclusive: from
 * the 1st until the 5th means four days. ISO dates sort correctly as text.
 */
function wasRunning({ active, active_from, active_until }: Greeting, { date }: ShopDay): boolean {
  return active_from && active_until ? active_from.slice(0, 10) <= date && date < active_until.slice(0, 10) : active;
}

/** What a visitor can do with a campaign: press one of its buttons, or write. */
const listInteractions = ({ rich_message }: Greeting): string[] => [
  "message",
  ...(rich_message?.elements ?? [])
    .flatMap(({ buttons = [] }) => buttons.map(({ type }) => String(type)))
    .filter((type) => ["phone", "url", "webview", "copy"].includes(type)),
];

/**
 * Taking the lower of two draws favours the front of the list: of three campaigns, the first is
 * shown in 5 of 9 cases, the second in 3 and the third in 1.
 */
function showCampaign(random: Random, running: Greeting[]) {
  if (running.length === 0 || !random.chance(0.36)) return undefined;
  // Earlier campaigns have wider rules: they are shown more often, to less interested visitors.
  const index = Math.min(random.between(0, running.length - 1), random.between(0, running.length - 1));
  const greeting = running[index] as Greeting;
  // The chance of a response rises from 7% for the first campaign to 14.5% for the fourth and
  // later ones.
  const interaction = random.chance(0.07 + Math.min(index, 3) * 0.025)
    ? random.pick(listInteractions(greeting))
    : undefined;
  // Some visitors ignore the campaign and start a chat by themselves.
  return { greetingId: greeting.id, interaction: interaction ?? (random.chance(0.02) ? "other_chats" : undefined) };
}

/** Adds the day's visits and what came of them: campaign displays, chats, leads and orders. Returns the new customers. */
export function addPastVisits(workspace: Workspace, day: ShopDay, now: number): Customer[] {
  const random = createRandom(day.number);
  const running = workspace.greetings.filter((greeting) => wasRunning(greeting, day));
  const newcomers: Customer[] = [];
  // Each day has a block of 40 order numbers: day 20,000 starts at 18,000. Blocks repeat after 900
  // days, which is longer than the history.
  let orderNumber = FIRST_ORDER_NUMBER + (day.number % 900) * 40;

  for (const [index, at] of pickTimes(random, day, VISITS_PER_DAY).entries()) {
    // The times are sorted, so the remaining ones are too late as well.
    if (at > now - VISIT_LENGTH) break;
    const number = day.number * 1000 + index;
    const place = random.pickWeighted(PLACES);
    const { countryCode } = place;
    // A quarter of the visits come from the regulars; the others get an id of their own.
    const visitorId = `visitor-${random.chance(0.25) ? random.between(1, REGULARS) : number}`;
    const display = showCampaign(random, running);
    const visit: SiteVisit = { at, visitorId, steps: ["visit"] };
    if (display) visit.steps.push("greeting");

    const isFromCampaign = display?.interaction === "message";
    const hasChat = display ? isFromCampaign || display.interaction === "other_chats" : random.chance(0.095);
    const topic = hasChat ? random.pickWeighted(TOPICS) : undefined;
    const isBusiness = topic?.tags.includes("business") ?? false;
    const buys = random.chance(topic?.saleChance ?? 0.014);
    // Buyers and businesses always leave an e-mail address, other visitors in 45% of cases.
    const hasEmail = buys || isBusiness || random.chance(0.45);
    const hasCompany = hasEmail && (isBusiness || random.chance(0.25));
    const customer =
      (hasChat || buys) && addPastCustomer(workspace, random, { number, at, place, hasEmail, hasCompany });
    if (customer) {
      newcomers.push(customer);
      // Replaces the anonymous id, even a regular's, so that the visit leads to the customer's
      // record.
      visit.visitorId = customer.id;
    }
    if (customer && topic) {
      // A chat that was started beside the campaign isn't credited to it.
      const greetingId = isFromCampaign ? display.greetingId : undefined;
      const thread = addPastChat(workspace, random, { day, at, customer, topic, greetingId });
      visit.threadId = thread.id;
      visit.steps.push("chat");
      if (hasEmail) visit.steps.push("lead");
    }
    if (customer && buys) {
      visit.saleUsd = Math.round(random.around(isBusiness ? 320 : 58));
      visit.steps.push("product_viewed", "add_to_cart", "sale");
      // At most 22.5 minutes after the visit began, which `VISIT_LENGTH` covers, so the order
      // isn't in the future.
      addPastOrder(customer, orderNumber++, at + random.between(60_000, VISIT_LENGTH / 2), visit.saleUsd);
    } else if (random.chance(0.5)) {
      visit.steps.push("product_viewed");
      if (random.chance(0.16)) visit.steps.push("add_to_cart", "add_to_cart|quit");
    }

    workspace.siteVisits.push(visit);
    // Recorded last, because the display carries the id of the thread that the visit led to.
    if (display) {
      workspace.greetingDisplays.push({
        ...display,
        at: new Date(at).toISOString(),
        countryCode,
        threadId: visit.threadId,
      });
    }
  }
  return newcomers;
}
