/*
 * Caches each question with its answer under the id of its source, and keeps a second, small entry
 * that leads from a knowledge gap to that id. A lookup by gap fills both, so the pair itself is
 * stored in one place. After an edit, the answer of the service is written to the pair, to the
 * source in `hubSourceQuery` and to the gap's entry.
 */
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import type { HubQuestionAnswer } from "../knowledge.types";
import { hubSourceQuery } from "./hub-sources.get";
import { hubSourcesKeys } from "./hub-sources.keys";
import { addHubSource, hubSourcesQuery } from "./hub-sources.list";
import { knowledgeHubClient, type NewQuestionAnswer, type QuestionAnswerChanges } from "./knowledge-hub.instance";

export const questionAnswerQuery = createEntityQuery<HubQuestionAnswer>({
  getKey: hubSourcesKeys.getQuestionAnswer,
  fetch: (source_id) => unwrap(knowledgeHubClient().getQuestionAnswer({ source_id })),
  freshness: "minute",
});

/** The id of the source that answers a knowledge gap. */
export const questionAnswerByQuestionIdQuery = createEntityQuery<string>({
  getKey: hubSourcesKeys.getQuestionAnswerByQuestionId,
  async fetch(question_id) {
    const pair = await unwrap(knowledgeHubClient().getQuestionAnswer({ question_id }));
    // The answer already contains the whole pair, so it is stored for whoever reads it next by the
    // returned id.
    questionAnswerQuery.set(pair.id, pair);
    return pair.id;
  },
  freshness: "minute",
});

const addQuestionAnswer = createListedOnce(hubSourcesQuery, {
  create: (pair: NewQuestionAnswer): Promise<{ id: string }> => unwrap(knowledgeHubClient().addQuestionAnswer(pair)),
  isRequested: (made, { question }) => made.type === "QUESTION_ANSWER" && made.name === question,
  // `agent_id` is dropped because an update doesn't accept it.
  update: ({ id }, { agent_id: _, ...pair }) =>
    unwrap(knowledgeHubClient().updateQuestionAnswer({ ...pair, source_id: id })),
});

export const useAddQuestionAnswer = createMutationHook({
  mutationFn: ({ data }: { data: NewQuestionAnswer }, attempt) => addQuestionAnswer(data, attempt),
  onSuccess: ({ id }) => addHubSource(id),
});

interface QuestionAnswerUpdate {
  data: QuestionAnswerChanges;
  opened?: { question?: string; answer: string };
}

export const useUpdateQuestionAnswer = createMutationHook({
  async mutationFn({ data: { source_id, ...edited }, opened }: QuestionAnswerUpdate) {
    // Read before the request, because `onSuccess` replaces the cached pair and the old gap would
    // be lost. It is undefined when the pair isn't cached, and then no old entry is removed.
    const previousQuestionId = questionAnswerQuery.read(source_id)?.question_id;
    // The stored pair has its question in `name`, so it is renamed to match the fields of `opened`
    // and `edited`.
    async function fetchStored() {
      const { name: question, answer } = await questionAnswerQuery.fetch(source_id);
      return { question, answer };
    }
    const changes = opened ? await rebaseUpdate(opened, edited, fetchStored, source_id) : edited;
    const pair = await unwrap(knowledgeHubClient().updateQuestionAnswer({ ...changes, source_id }));
    return { pair, previousQuestionId };
  },
  onSuccess({ pair, previousQuestionId }) {
    questionAnswerQuery.set(pair.id, pair);
    // The source's entry is kept without the answer and the gap.
    const { answer: _, question_id: questionId, ...source } = pair;
    hubSourceQuery.set(pair.id, source);
    if (questionId) questionAnswerByQuestionIdQuery.set(questionId, pair.id);
    // When a pair moves from gap g1 to g2, g2 now leads to it and g1 is removed. Without the
    // comparison, an unchanged gap would lose the entry that was just set.
    if (previousQuestionId && previousQuestionId !== questionId)
      questionAnswerByQuestionIdQuery.remove(previousQuestionId);
  },
});
