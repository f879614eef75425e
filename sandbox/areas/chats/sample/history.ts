/*
 * Generates 120 closed chats for the days 7 to 66 before now. Everything derives from the chat's
 * running number by remainders of different lengths, so the mix looks varied, yet each call
 * returns the same scripts.
 */
import { Agent, Team } from "../../team/sample";
import { createSmallTalk } from "./long-chat";
import { type ChatScript, happens } from "./script";

const DAY = 60 * 24;
/** As many as there are names for. */
const DAYS = 60;
const FIRST_NAMES = [
  "Anna",
  "Felix",
  "Lena",
  "Hugo",
  "Clara",
  "Oskar",
  "Julia",
  "Emil",
  "Marta",
  "Simon",
  "Nina",
  "Karl",
];
const LAST_NAMES = [
  "Andersson",
  "Braun",
  "Carter",
  "Duarte",
  "Edwards",
  "Fischer",
  "Garnier",
  "Holm",
  "Ito",
  "Jones",
  "Keller",
];
const CITIES = ["Stockholm", "Berlin", "Lyon", "Leeds", "Porto", "Denver", "Toronto"] as const;
const ANSWERING = [
  { agentId: Agent.Nora, teamId: Team.General },
  { agentId: Agent.Fern, teamId: Team.General },
  { agentId: Agent.Tom, teamId: Team.Orders },
  { agentId: Agent.Aisha, teamId: Team.Sales },
  { agentId: Agent.Mateo, teamId: Team.PlantCare },
  { agentId: Agent.Fern, teamId: Team.PlantCare },
];
const TAGS = ["care", "delivery", "return", "invoice", "business"];

/** Returns the item at an index that wraps around. */
const pick = <Item>(list: readonly Item[], index: number): Item => list[index % list.length] as Item;

/** One to three a day, the newest first. */
const DATES = Array.from({ length: DAYS }, (_, day) => day + 7).flatMap((daysAgo) =>
  Array.from({ length: 1 + (daysAgo % 3) }, (_, index) => ({ daysAgo, index })),
);

/** Quiet conversations of the last months, so that archive and reports have a past. */
export const createHistory = (): ChatScript[] =>
  DATES.map(({ daysAgo, index }, number): ChatScript => {
    // The last name moves on after twelve chats: number 13 is Felix Braun. The 132 possible pairs
    // cover all 120 chats, so no name, and no chat id made from it, repeats.
    const name = `${pick(FIRST_NAMES, number)} ${pick(LAST_NAMES, Math.floor(number / FIRST_NAMES.length))}`;
    // Later chats of a day lie 95 and 190 minutes further back, which keeps the list newest first.
    const from = daysAgo * DAY + index * 95;
    // Every fourth chat is rated, and every third of those badly: 0, 12 and 24 score 0, while 4
    // and 8 score 1.
    const isRated = number % 4 === 0;
    const answering = pick(ANSWERING, number);
    return {
      customer: {
        name,
        email: number % 3 ? `${name.toLowerCase().replace(" ", ".")}@example.com` : undefined,
        city: pick(CITIES, number),
        visits: 1 + (number % 6),
        orders: number % 5 ? [] : [{ daysAgo: daysAgo - 1, total: 24 + ((number * 13) % 160) }],
      },
      ...answering,
      state: "closed",
      threads: [
        {
          from,
          to: from - 4 - (number % 15),
          tags: number % 2 ? [pick(TAGS, number)] : [],
          properties: {
            ...(isRated && { rating: { score: number % 12 ? 1 : 0 } }),
            ...(answering.agentId === Agent.Fern && { chats: { resolved: number % 7 !== 0 } }),
          },
          lines: [
            ...createSmallTalk(2 + (number % 4) * 2),
            happens("routing.archived_inactive", "The chat was closed due to %duration% minutes of inactivity", {
              duration: "20",
            }),
          ],
        },
      ],
    };
  });
