/*
 * Derives figures that reports share from threads, orders and greeting displays. The functions
 * only read what they are given, so their results follow the current workspace.
 */
import type { Workspace } from "../../core/workspace";
import type { GreetingDisplay } from "../campaigns/campaigns.state";
import { selectThreads, type ThreadOfChat } from "../chats/archive/select-threads";
import { listSales, type Sale } from "../stores/orders";
import { isInRange, type ParsedReportQuery } from "./report-query";

export const getStartTime = ({ thread }: ThreadOfChat) => thread.created_at;

export function countRatings(threads: ThreadOfChat[]) {
  const scores = threads.map(({ thread }) => thread.properties.rating?.score);
  const [good, bad] = [scores.filter((score) => score === 1).length, scores.filter((score) => score === 0).length];
  // Unrated threads have no part in csat: 3 good and 1 bad give 75 however many others there are.
  // Without ratings it is 0, which avoids dividing by zero.
  return { good, bad, csat: good + bad ? Math.round((good / (good + bad)) * 100) : 0 };
}

/** A sale counts on the day of the order, however long ago the conversation was. */
export function findSales(workspace: Workspace, { from, to, ...filters }: ParsedReportQuery["filters"]): Sale[] {
  // The dates have been split off, so threads are chosen by the other filters alone.
  const sales = listSales(workspace, selectThreads(workspace, filters));
  return sales.filter(({ order }) => isInRange(order.created_at, { from, to }));
}

export const selectDisplays = (
  { greetingDisplays }: Workspace,
  range: ParsedReportQuery["filters"],
): GreetingDisplay[] => greetingDisplays.filter(({ at }) => isInRange(at, range));
