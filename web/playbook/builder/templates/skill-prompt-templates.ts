/**
 * Holds the built-in ideas for skills and the arithmetic for showing them a few at a time. The
 * functions take the list as a parameter and keep no state: the caller stores the offset, passes
 * it in to get the visible templates, and replaces it with the next one. Both steps wrap around
 * the end, so paging can go on forever. A prompt can also be looked up by its template's id.
 */
export interface SkillPromptTemplate {
  id: string;
  /** The label. */
  text: string;
  prompt: string;
}

/**
 * The ids must be unique, as they serve as React keys and the lookup returns the first match.
 */
export const SKILL_PROMPT_TEMPLATES: SkillPromptTemplate[] = [
  {
    id: "turn-hesitation-into-sale",
    text: "Turn hesitation into a sale",
    prompt:
      "When a customer signals they might abandon their cart, write a message with a discount code and tag the chat.",
  },
  {
    id: "answer-refund-requests",
    text: "Answer refund requests",
    prompt:
      "When a customer asks for a refund, reply that we're looking into it and assign the ticket to the returns team.",
  },
  {
    id: "bring-teammate-into-chat",
    text: "Bring a teammate into the chat",
    prompt: "When a customer asks about a large order, transfer the chat to the sales team and tag it.",
  },
  {
    id: "share-praise-in-slack",
    text: "Share praise in Slack",
    prompt: "When a customer thanks us, tag the conversation and send it to our channel in Slack.",
  },
  {
    id: "close-abusive-conversations",
    text: "Close abusive conversations",
    prompt: "When a customer uses abusive language, tag the conversation and close it.",
  },
  {
    id: "turn-questions-into-demo-requests",
    text: "Turn questions into demo requests",
    prompt:
      "When a customer asks two or more questions, write a message that offers a demo, then update the contact in HubSpot.",
  },
  {
    id: "keep-customers-from-cancelling",
    text: "Keep customers from cancelling",
    prompt: "When a customer considers cancelling, write a message with a special offer and tag the conversation.",
  },
  {
    id: "escalate-complaints",
    text: "Escalate complaints",
    prompt: "When a customer complains, make the ticket urgent, assign it to a team and summarize it.",
  },
];

/**
 * Also the step between pages: the 8 templates above make two pages, at offsets 0 and 4. A list
 * shorter than this is shown once through, without repeats.
 */
const VISIBLE_COUNT = 4;

/** The templates from the offset on, starting over at the end of the list. */
export const getVisibleTemplates = (templates: readonly SkillPromptTemplate[], offset: number): SkillPromptTemplate[] =>
  Array.from({ length: Math.min(VISIBLE_COUNT, templates.length) }).flatMap(
    (_, index) => templates[(offset + index) % templates.length] ?? [],
  );

/**
 * With 6 templates, offset 4 shows those at 4, 5, 0 and 1, and the next offset is 8 % 6 = 2. An
 * empty list needs its own case, as a remainder by 0 is NaN.
 */
export const getNextOffset = ({ length }: readonly SkillPromptTemplate[], offset: number): number =>
  length === 0 ? 0 : (offset + VISIBLE_COUNT) % length;

export function getTemplatePrompt(templates: readonly SkillPromptTemplate[], id: string): string {
  const template = templates.find((candidate) => candidate.id === id);
  // An unknown id is an error in the calling code, so it fails loudly and doesn't yield an empty
  // prompt.
  if (!template) throw new Error(`Skill builder prompt template "${id}" does not exist`);
  return template.prompt;
}
