/*
 * Scripts one very long chat out of a few repeated exchanges. Nine older threads grow step by step
 * from 12 to 28 lines, and a last one of 240 lines runs through all the exchanges 15 times.
 */
import { answers, asks, type ChatScript, type Line } from "../script";
import { Agent, Team } from "../team";

/**
 * A day in minutes, the unit of `from` and `to`. They count backwards, so the larger number is the
 * earlier moment.
 */
const DAY = 60 * 24;

/** Small talk about plants, for chats whose length matters more than their words. */
const EXCHANGES: [question: string, answer: string][] = [
  ["Which soil do you use for succulents?", "Two parts potting soil, one part sand. They hate wet feet."],
  ["Can I water with cold tap water?", "Let it stand overnight, most plants prefer room temperature."],
  ["My calathea folds its leaves in the evening. Is it ill?", "Not at all, it's going to sleep 🙂"],
  ["How do I clean dusty leaves?", "Wipe them with a damp cloth, and support each leaf with your hand."],
  ["Do I need fertiliser in winter?", "No, plants rest from October to March."],
  ["Is a north window bright enough for a pilea?", "It will live, but it grows faster near an east window."],
  ["When should I repot?", "In spring, as soon as roots look out of the bottom."],
  ["Does music help plants grow?", "It helps the gardener, and that helps the plants."],
];

/** As many lines as wanted, question and answer in turn. */
export const createSmallTalk = (count: number): Line[] =>
  Array.from({ length: count }, (_, index) => {
    // Two lines share an exchange: indexes 0 and 1 take the first, 2 and 3 the second, and 16
    // starts over with the first.
    const exchange = EXCHANGES[Math.floor(index / 2) % EXCHANGES.length];
    // Even indexes ask, so an odd count ends on an unanswered question.
    return index % 2 ? answers(exchange?.[1] ?? "") : asks(exchange?.[0] ?? "");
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
      // Starts run from 380 days back down to 60, 40 days apart, and each thread lasts 45 minutes.
      const from = DAY * (380 - index * 40);
      return { from, to: from - 45, lines: createSmallTalk(12 + index * 2) };
    }),
    { from: 200, to: 16, tags: ["care"], lines: createSmallTalk(240) },
  ],
};
