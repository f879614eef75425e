/*
 * Adds the campaigns' part to the shared workspace and fills it with sample greetings and sixty
 * days of displays, or leaves it empty when isNew is set. The counter of given ids starts at the
 * number of sample greetings, which works because these are numbered from 1 without gaps.
 */
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { type AreaState, daysAgo } from "../../core/workspace";
import { createGreetings } from "./sample-greetings";

export interface GreetingDisplay {
  greetingId: number;
  at: string;
  /** What the visitor did with it, if anything. */
  interaction?: string;
  countryCode?: string;
  /** The chat that the visitor started afterwards. */
  threadId?: string;
}

interface CampaignsData {
  greetings: Greeting[];
  lastGreetingId: number;
  greetingDisplays: GreetingDisplay[];
}

declare module "../../core/workspace" {
  interface Workspace extends CampaignsData {}
}

const HISTORY_DAYS = 60;
const DISPLAYS_PER_DAY = 20;

/**
 * Gives 1200 displays, newest first and 72 minutes apart. Index 9, for example, is greeting 2,
 * shown 0.45 days ago and answered with a message.
 */
const createGreetingDisplays = (): GreetingDisplay[] =>
  Array.from({ length: HISTORY_DAYS * DISPLAYS_PER_DAY }, (_, index) => ({
    greetingId: [1, 1, 2, 4, 5, 6, 9][index % 7] ?? 1,
    at: daysAgo(index / DISPLAYS_PER_DAY),
    interaction: index % 9 ? undefined : "message",
  }));

export const state: AreaState<CampaignsData> = {
  createSample: ({ isNew }) => ({
    greetings: isNew ? [] : createGreetings(),
    lastGreetingId: isNew ? 0 : createGreetings().length,
    greetingDisplays: isNew ? [] : createGreetingDisplays(),
  }),
};
