/*
 * Builds the sample's unanswered, answered and skipped questions, then ties them to the chats
 * where customers asked them. The gaps start with blank chat ids, so linking has to run once both
 * the gaps and the chats are in the workspace.
 */
import type { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import type { KnowledgeGap } from "../knowledge.state";

interface GapScript {
  /**
   * Replaces the question as the seed of the id. "opening hours" gives the seed "gap opening
   * hours", which the sample's hub source uses as its questionId, so both must change together.
   */
  key?: string;
  question: string;
  /** How the customers of sample chats put it. */
  asked?: string[];
  frequency: number;
  status?: KnowledgeGapStatus;
  resolution?: number;
}

const GAPS: GapScript[] = [
  { question: "Do you rent plants for events?", frequency: 312 },
  { question: "Do you ship to Japan?", asked: ["Hi, do you ship to Japan?"], frequency: 236 },
  { question: "Do you deliver on Saturdays?", frequency: 214, resolution: 12 },
  { question: "Do you have a shop in Manchester?", frequency: 96 },
  { question: "Can you gift-wrap a plant?", asked: ["Ha, perfect. Can you gift-wrap it?"], frequency: 41 },
  {
    question: "May I separate the babies of my pilea?",
    asked: ["My pilea has grown so many babies. May I separate them?"],
    frequency: 18,
  },
  {
    key: "opening hours",
    question: "What are your opening hours?",
    frequency: 187,
    status: "answered",
    resolution: 94,
  },
  { question: "Do you have a voucher for me?", frequency: 73, status: "skipped" },
];

export const createKnowledgeGaps = (): KnowledgeGap[] =>
  GAPS.map(({ key, question, asked = [question], frequency, status = "needs_answer", resolution = 0 }) => ({
    id: idFrom(`gap ${key ?? question}`),
    aiAgentId: idFrom("AI agent Fern"),
    main_question: question,
    frequency,
    sub_questions: asked.map((text) => ({ question: text, chat_id: "", thread_id: "" })),
    status,
    resolution_rate: resolution,
  }));

/** Finds the chats in which the sample's customers asked. */
export function linkKnowledgeGaps({ knowledgeGaps, chats }: Workspace): void {
  // The map holds the gaps' own sub-question objects, so filling in the ids below changes the gaps
  // themselves.
  const asked = new Map(knowledgeGaps.flatMap((gap) => gap.sub_questions.map((sub) => [sub.question, sub])));
  for (const { id, thread } of chats.values())
    for (const event of thread.events) {
      // The text must match a message exactly, so rewording either side leaves the ids blank. If
      // several chats contain it, the last one visited wins.
      const question = event.type === "message" && asked.get(event.text);
      if (question) Object.assign(question, { chat_id: id, thread_id: thread.id });
    }
}
