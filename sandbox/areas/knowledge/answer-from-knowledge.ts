import { maxBy } from "es-toolkit";
import { ReplyKnowledgeStatus } from "@/services/copilot/reply-suggestions.types";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { countSharedWords, getCoverage, hasTopic, weighWords } from "./match-words";
import { listPassages, type Passage } from "./passages";

/** A passage answers a question if it covers more than half of it. */
const HALF = 0.5;
const SAME_TOPIC = 0.6;

/** The part of a message that asks something. */
const getQuestion = (message: string) =>
  (message.match(/[^.!?\n]+[.!?]?/g) ?? []).filter((sentence) => sentence.endsWith("?")).join(" ") || message;

const toText = ({ heading, text }: Passage) => `${heading} ${text}`;

/**
 * Whether the passage doesn't just share a word by chance. The answer to another question does: "Could you look into it?"
 * isn't about roots that look out. So does a sum of money, if that is all: it is the price of something else.
 */
const isAbout = ({ heading, text }: Passage, question: string) =>
  countSharedWords(heading, question) > 0 ||
  (!heading.endsWith("?") && countSharedWords(text.replace(/[$€£¥]/g, ""), question) > 0);

/** Returns the passage that answers the question, if one does. Of several, it is the one whose heading asks just that. */
function findPassage(passages: readonly Passage[], question: string): Passage | undefined {
  const getShare = weighWords(passages.map(toText), question);
  return maxBy(
    passages.filter((passage) => isAbout(passage, question) && getShare(toText(passage)) > HALF),
    (passage) => getShare(toText(passage)) + getCoverage(question, passage.heading),
  );
}

const THANKS = /^[^?]{0,40}\b(?:thanks|thank you|thx)\b[^?]{0,40}$/i;
/** "Hi Fern" */
const SALUTATION = /^\W*(?:hi|hello|hey) \p{L}+/iu;

/** Replies to a plain no. */
export const replyToNo = (message: string): string | undefined =>
  /^\W*no\b/i.test(message) ? "All right. I'm here if you need anything else." : undefined;

/** Replies to what needs no knowledge: thanks, a greeting, or anything else that names no topic. */
function replyToCourtesy(message: string): string | undefined {
  if (THANKS.test(message)) return "You're welcome! Is there anything else I can do?";
  if (hasTopic(message.replace(SALUTATION, ""))) return undefined;
  return replyToNo(message) ?? "I'm happy to answer questions about our business. What would you like to know?";
}

export interface KnowledgeAnswer {
  status: ReplyKnowledgeStatus;
  /** Missing when the sources say nothing about the question. */
  text?: string;
  /** What the answer was taken from. Courtesy needs no source. */
  passage?: Passage;
}

/**
 * The one source of all AI replies: an AI agent's in the test chat and in customers' chats, the Copilot's and the
 * suggested ones. It quotes the passage that has most of the question's words. Name its source to the reader.
 */
export function answerFromKnowledge(
  knowledge: Pick<Workspace, "learnedSources" | "hubSources">,
  sourceIds: readonly string[],
  message: string,
): KnowledgeAnswer {
  const courtesy = replyToCourtesy(message);
  if (courtesy) return { status: ReplyKnowledgeStatus.NotNeeded, text: courtesy };
  const passages = listPassages(knowledge, sourceIds);
  const passage = findPassage(passages, getQuestion(message));
  if (passage) return { status: ReplyKnowledgeStatus.Used, text: passage.text, passage };
  return { status: passages.length > 0 ? ReplyKnowledgeStatus.NoMatches : ReplyKnowledgeStatus.NoSources };
}

/** Records what an AI agent couldn't tell a customer. */
export function recordGap(
  { knowledgeGaps }: Workspace,
  aiAgentId: string,
  { message, chat_id, thread_id }: { message: string; chat_id: string; thread_id: string },
): void {
  const question = getQuestion(message).trim();
  const asked = { question, chat_id, thread_id };
  const known = knowledgeGaps.find(
    (gap) => gap.aiAgentId === aiAgentId && getCoverage(gap.main_question, question) >= SAME_TOPIC,
  );
  if (known) {
    known.frequency++;
    known.sub_questions.unshift(asked);
    return;
  }
  knowledgeGaps.push({
    id: newId(),
    aiAgentId,
    main_question: question,
    frequency: 1,
    sub_questions: [asked],
    status: "needs_answer",
    resolution_rate: 0,
  });
}
