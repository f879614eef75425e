/*
 * Builds a short summary of a thread out of its own messages, leaving out those that only agents
 * see. The customer's first messages are quoted, followed by the latest message from anyone else.
 */
import type { ConversationSummary } from "@/services/agent-chat/chat.types";
import type { Workspace } from "../../../core/workspace";
import { inSummaryLanguage } from "../../settings/summary-language";
import { findCustomer } from "../stored-chat";
import type { ThreadOfChat } from "./select-threads";
import { getEventText } from "./select-threads";

const MAX_POINTS = 4;

/** Summarizes a thread by quoting the customer's questions and the last reply. */
export function summarize(workspace: Workspace, { chat, thread }: ThreadOfChat): ConversationSummary {
  const customerId = findCustomer(chat)?.id;
  const messages = thread.events.filter((event) => event.type === "message" && event.visibility !== "agents");
  const questions = messages.filter(({ author_id }) => author_id === customerId).map(getEventText);
  // Whoever is not the customer counts as answering, a bot included.
  const answer = messages.findLast(({ author_id }) => author_id !== customerId);
  // A thread in which the customer wrote nothing gives an error, even if an agent wrote.
  if (questions.length === 0) return { status: "error" };
  // One point is kept for the answer, so at most 4 - 1 = 3 questions are quoted, the earliest
  // ones.
  const points = [
    ...questions.slice(0, MAX_POINTS - 1).map((text) => `The customer wrote: ${text}`),
    ...(answer ? [`The last answer was: ${getEventText(answer)}`] : ["Nobody has answered yet."]),
  ];
  return { status: "ok", version: 1, content: { summary_bullets: inSummaryLanguage(workspace, points) } };
}
