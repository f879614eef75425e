/*
 * Makes chat lines of any number from the shop's help texts, and one customer with ten threads of
 * them.
 */
import { HELP_TEXTS } from "../../customer-page/shop-content";
import { Agent, Team } from "../../team/sample";
import { answers, asks, type ChatScript, type Line } from "./script";

const DAY = 60 * 24;

/** As many lines as wanted, question and answer in turn. */
export const createSmallTalk = (count: number): Line[] =>
  Array.from({ length: count }, (_, index) => {
    const { question, answer } = HELP_TEXTS[Math.floor(index / 2) % HELP_TEXTS.length] ?? HELP_TEXTS[0];
    return index % 2 ? answers(answer) : asks(question);
  });

/** A customer who has been asking for a year. */
export const LONG_CHAT: ChatScript = {
  customer: {
    name: "Wilma Sjöberg",
    email: "wilma.sjoberg@example.com",
    city: "Stockholm",
    visits: 87,
    pages: ["/plants", "/care/yellow-leaves"],
  },
  teamId: Team.PlantCare,
  agentId: Agent.Nora,
  state: "open",
  threads: [
    ...Array.from({ length: 9 }, (_, index) => {
      // Runs from 380 down to 60 days ago, oldest first as ChatScript demands.
      const from = DAY * (380 - index * 40);
      return { from, to: from - 45, lines: createSmallTalk(12 + index * 2) };
    }),
    { from: 200, to: 16, tags: ["care"], lines: createSmallTalk(240) },
  ],
};
