import { maxBy } from "es-toolkit";
import { ReplyKnowledgeStatus } from "@/services/copilot/reply-suggestions.types";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { getCoverage, weighWords } from "./match-words";
import { listPassages, type Passage } from "./passages";

/** A passage answers a question if it covers more than half of it. */
const HALF = 0.5;
const SAME_TOPIC = 0.6;

const SMALL_TALK = [
  {
    pattern:
      /^\W*(?:(?:hi|hello|hey|good (?:morning|day|afternoon|evening))(?:[ ,]+\p{L}+)?)?\W*(?:how are you\W*)?$/iu,
    reply: "Thanks for getting in touch! How can I help?",
  },
  {
    pattern: /^[^?]{0,40}\b(?:thanks|thank you|thx|cheers)\b[^?]{0,40}$/i,
    reply: "You're welcome! Is there anything else I can do?",
  },
  {
    pattern: /^[^?]{0,20}\b(?:have|got|ask) (?:a|another|one|some) (?:\w+ )?questions?\W*$/i,
    reply: "Sure. What would you like to know?",
  },
  {
    pattern:
      /^\W*(?:(?:what|how) can you (?:do|help)|who are you|are you (?:an? )?(?:real |ai |live )?(?:ai|bot|chatbot|robot|human|machine|person|real))\b/i,
    reply:
      "I'm an AI agent, and answer questions from what I have learned about our business. What would you like to know?",
  },
  { pattern: /^\W*(?:good)?bye\W*$/i, reply: "Goodbye! Come back whenever you like." },
];

/** The part of a message that asks something. */
const getQuestion = (message: string) => message.match(/[^.!?\n]+\?/g)?.join(" ") ?? message;

const PRICE_QUESTION = /\b(?:how much (?:is|are|do|does|for|would)|costs?|prices?|expensive)\b/gi;
const PRICE = /[$€£¥]\s?\d|\d\s?(?:[$€£¥]|% off|(?:USD|EUR|GBP)\b)|\b(?:dollars?|euros?|free(?! to))\b/i;

/** Whoever waits for an order asks for a parcel. */
const WAITING = /\b(?:where|when|track\w*|status|arriv\w*|late|waiting|delayed)\b/i;
const nameParcel = (question: string) =>
  WAITING.test(question) ? question.replace(/\b(my|our|the) orders?\b/gi, "$1 parcel") : question;

const toText = ({ heading, text }: Passage) => `${heading} ${text}`;

/** Returns the passage that answers the question best, if one does. */
function findPassage(passages: readonly Passage[], message: string): Passage | undefined {
  const asked = nameParcel(getQuestion(message));
  const question = asked.replace(PRICE_QUESTION, "");
  const candidates = question === asked ? passages : passages.filter(({ text }) => PRICE.test(text));
  const getShare = weighWords(candidates.map(toText), question);
  const rate = (passage: Passage) => getShare(toText(passage)) + getCoverage(passage.heading, question);
  const best = maxBy([...candidates], rate);
  return best && getShare(toText(best)) > HALF ? best : undefined;
}

const getSourceIds = ({ aiAgents, internalAgents }: Workspace, agentId: string): string[] =>
  [...aiAgents, ...internalAgents].find(({ id }) => id === agentId)?.sources ?? [];

/** Returns what an agent knows about the question, without recording a gap. */
export const searchKnowledge = (workspace: Workspace, agentId: string, message: string): Passage | undefined =>
  findPassage(listPassages(workspace, getSourceIds(workspace, agentId)), message);

interface AskedQuestion {
  /** An AI agent or an internal agent. */
  agentId: string;
  /** The customer's or teammate's whole message. */
  message: string;
  /** The customer's chat in which it was asked. */
  chat?: { id: string; threadId: string };
}

export interface KnowledgeAnswer {
  status: ReplyKnowledgeStatus;
  /** Missing when the agent knows nothing about the question. */
  text?: string;
  /** What the answer was taken from. Small talk needs no source. */
  passage?: Passage;
}

export function answerFromPassages(passages: readonly Passage[], message: string): KnowledgeAnswer {
  const smallTalk = SMALL_TALK.find(({ pattern }) => pattern.test(message));
  if (smallTalk) return { status: ReplyKnowledgeStatus.NotNeeded, text: smallTalk.reply };
  const passage = findPassage(passages, message);
  if (passage) return { status: ReplyKnowledgeStatus.Used, text: passage.text, passage };
  return { status: passages.length > 0 ? ReplyKnowledgeStatus.NoMatches : ReplyKnowledgeStatus.NoSources };
}

function recordGap({ knowledgeGaps }: Workspace, { agentId, message, chat }: Required<AskedQuestion>): void {
  const question = getQuestion(message).trim();
  const asked = { question, chat_id: chat.id, thread_id: chat.threadId };
  const known = knowledgeGaps.find(
    (gap) => gap.aiAgentId === agentId && getCoverage(gap.main_question, question) >= SAME_TOPIC,
  );
  if (known) {
    known.frequency++;
    known.sub_questions.unshift(asked);
    return;
  }
  knowledgeGaps.push({
    id: newId(),
    aiAgentId: agentId,
    main_question: question,
    frequency: 1,
    sub_questions: [asked],
    status: "needs_answer",
    resolution_rate: 0,
  });
}

/**
 * The one source of all AI replies: an AI agent's in the test chat and in customers' chats, the Copilot's and the
 * suggested ones. It answers in the words of what that agent has learned:
 *
 *     const { text = UNKNOWN, passage } = answerFromKnowledge(workspace, { agentId, message, chat });
 *
 * Name the source to the reader through `passage.source`. When an AI agent finds nothing for a customer, that becomes
 * one of its knowledge gaps.
 */
export function answerFromKnowledge(workspace: Workspace, asked: AskedQuestion): KnowledgeAnswer {
  const { agentId, message, chat } = asked;
  const answer = answerFromPassages(listPassages(workspace, getSourceIds(workspace, agentId)), message);
  if (!answer.text && chat) recordGap(workspace, { agentId, message, chat });
  return answer;
}
