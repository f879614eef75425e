/*
 * Reads one question by its id and caches it under `questionsKeys.get`, the same entry that
 * `fetchPage` fills for each question it lists.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { questionsClient } from "./questions.instance";
import { questionsKeys } from "./questions.keys";
import type { QuestionRecord } from "./questions.types";

export const questionQuery = createEntityQuery<QuestionRecord>({
  getKey: questionsKeys.get,
  fetch: (id) => unwrap(questionsClient().get({ id })),
  freshness: "listed",
});
