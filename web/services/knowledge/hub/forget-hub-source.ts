import type { QueryKey } from "@tanstack/react-query";
import { findQuery, removeQuery } from "@/foundation/query/single-query";
import { hubSourcesKeys } from "./hub-sources.keys";
import { questionAnswerQuery } from "./question-answers";

/** A source that is still on screen would be fetched again, and fail. Its view drops the text when it closes. */
function removeUnused(queryKey: QueryKey): void {
  if (!findQuery(queryKey)?.isActive()) removeQuery(queryKey);
}

/** Drops what is cached of a deleted source. */
export function forgetHubSource(id: string): void {
  const questionId = questionAnswerQuery.read(id)?.question_id;
  if (questionId) removeUnused(hubSourcesKeys.getQuestionAnswerByQuestionId(questionId));
  removeUnused(hubSourcesKeys.getQuestionAnswer(id));
  removeUnused(hubSourcesKeys.getArticle(id));
  removeUnused(hubSourcesKeys.getSource(id));
}
