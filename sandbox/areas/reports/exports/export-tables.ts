/*
 * Builds the table behind each type of export as a header row followed by data rows. Cells stay
 * raw here: the endpoint that looks a type up in EXPORT_TABLES escapes them, joins them and turns
 * undefined into an empty cell. The three chat tables start from the same closed threads of the
 * range, so they describe the same conversations, while tickets have a selection of their own.
 * Cells are matched to columns by position alone.
 */
import type { ExportType } from "@/services/reports/exports/exports.types";
import type { Workspace } from "../../../core/workspace";
import { getAgentIds, selectThreads, type ThreadOfChat } from "../../chats/archive/select-threads";
import { findCustomer } from "../../chats/stored-chat";
import { average } from "../arithmetic";
import { countRatings, getDuration, getStartTime, listTeammateIds } from "../chats/chat-figures";
import type { TimeRange } from "../report-query";
import { selectNewTickets } from "../tickets/ticket-figures";

/** The header, then the rows. */
type Table = (string | number | undefined)[][];

const selectClosedChats = (workspace: Workspace, range: TimeRange) =>
  selectThreads(workspace, range).filter(({ thread }) => !thread.active);

const CHAT_COLUMNS = ["thread_id", "started_at", "customer", "agents"];

/**
 * Its four cells follow the order of CHAT_COLUMNS, so a column added to one must be added to the
 * other at the same place.
 */
const describeChat = (item: ThreadOfChat) => [
  item.thread.id,
  getStartTime(item),
  findCustomer(item.chat)?.name,
  getAgentIds(item).join(" "),
];

export const EXPORT_TABLES: Record<ExportType, (workspace: Workspace, range: TimeRange) => Table> = {
  chats: (workspace, range) => [
    [...CHAT_COLUMNS, "duration_seconds", "tags"],
    ...selectClosedChats(workspace, range).map((item) => [
      ...describeChat(item),
      getDuration(item),
      item.thread.tags?.join(" "),
    ]),
  ],
  chat_ratings: (workspace, range) => [
    [...CHAT_COLUMNS, "rating"],
    ...selectClosedChats(workspace, range).flatMap((item) => {
      // The single thread is wrapped in a list, so at most one of the two counts is 1. An unrated
      // thread gives an empty array, which flatMap drops, and so has no row.
      const { good, bad } = countRatings([item]);
      return good + bad > 0 ? [[...describeChat(item), good ? "good" : "bad"]] : [];
    }),
  ],
  teammates(workspace, range) {
    const chats = selectClosedChats(workspace, range);
    const rows = listTeammateIds(workspace, chats).map((id) => {
      // An id without an entry among the agents keeps its row under the fallback name, so its
      // chats stay in the export.
      const name = workspace.agents.find((agent) => agent.id === id)?.name ?? "Removed teammate";
      // A thread with two teammates is in the list of both, so this column can add up to more than
      // the number of chats.
      const own = chats.filter((item) => getAgentIds(item).includes(id));
      const { good, bad } = countRatings(own);
      return [name, id, own.length, good, bad, average(own.map(getDuration))];
    });
    return [["name", "email", "chats", "rated_good", "rated_bad", "average_duration_seconds"], ...rows];
  },
  tickets: (workspace, range) => [
    ["id", "created_at", "subject", "requester", "status", "rating"],
    ...selectNewTickets(workspace, range).map(({ shortID, createdAt, subject, requester, status, rating }) => [
      shortID,
      createdAt,
      subject,
      requester.email,
      status,
      rating?.rate ?? undefined,
    ]),
  ],
};
