import { articleQuery } from "./articles";
import { hubSourceQuery } from "./hub-sources.get";
import { questionAnswerByQuestionIdQuery, questionAnswerQuery } from "./question-answers";

/** Drops what is cached of a deleted source. */
export function forgetHubSource(id: string): void {
  const questionId = questionAnswerQuery.read(id)?.question_id;
  if (questionId) questionAnswerByQuestionIdQuery.remove(questionId);
  questionAnswerQuery.remove(id);
  articleQuery.remove(id);
  hubSourceQuery.remove(id);
}
