/** Of an answer that an AI agent gives word for word. */
export const ANSWER_LENGTH = { max: 800, warning: 750 } as const;

/** Why a text can't be saved as an answer. */
export function getAnswerProblem(answer: string): string | null {
  if (!answer.trim()) return "Enter an answer";
  return answer.length > ANSWER_LENGTH.max ? `Enter an answer with max. ${ANSWER_LENGTH.max} characters` : null;
}

export const SAVING_QUESTION_ANSWER = "Saving FAQ...";
export const DISCARD_QUESTION_ANSWER = "Do you want to discard your changes or keep editing your FAQ?";
