/*
 * Fills a workspace with `count` sample tickets: the handwritten scripts come first, and generated
 * everyday ones make up the rest. Everyday customers are created before the scripts are played,
 * and the license's summary fields are worked out from the result at the end.
 */
import { uniq } from "es-toolkit";
import type { Workspace } from "../../../core/workspace";
import { createCustomer } from "../../customers/sample/customers";
import { DETAILED_TICKETS } from "./detailed-tickets";
import { CUSTOMER_COUNT, createEverydayTicket, getEverydayCustomer } from "./everyday-tickets";
import { getEmail, playTicket } from "./play-ticket";
import { DAY } from "./script";
import { SHORT_TICKETS } from "./short-tickets";

const USUAL_COUNT = 300;
const HISTORY = 90 * DAY;
const CITIES = ["Leeds", "Denver", "Stockholm", "Toronto", "Berlin"] as const;

export function addTickets(workspace: Workspace, count = USUAL_COUNT): void {
  // One moment serves all scripts, so their relative times fit together.
  const now = Date.now();
  const scripts = [...SHORT_TICKETS, ...DETAILED_TICKETS].slice(0, count);
  const everydayCount = count - scripts.length;
  // Creates no more customers than there are everyday tickets to use them.
  for (let index = 0; index < Math.min(everydayCount, CUSTOMER_COUNT); index++) {
    const name = getEverydayCustomer(index);
    createCustomer(workspace, { name, email: getEmail(name), city: CITIES[index % CITIES.length] ?? "Leeds" }, now);
  }
  // With 240 everyday tickets, this is 540 minutes. With none it is Infinity, but then the loop
  // doesn't run.
  const spacing = HISTORY / everydayCount;
  for (let index = 0; index < everydayCount; index++) scripts.push(createEverydayTicket(index, spacing));
  for (const script of scripts) playTicket(workspace, script, now);

  const { license, tickets } = workspace.helpDesk;
  license.flags.defaultInboxUsed = tickets.size > 0;
  license.availableSources = uniq([...tickets.values()].map(({ source }) => source.detailedSource));
  license.detectedLanguages = uniq(["en", ...scripts.flatMap(({ language }) => language ?? [])]);
}
