/*
 * Serves the knowledge hub's articles and question-answer pairs, which are stored in one list and
 * told apart by their type. Handlers that add or edit a source change the stored object in place,
 * start its synchronization and return a copy without the internal fields. A pair can also close a
 * knowledge gap, so adding, updating and deleting keep the gap's status in step with the source's
 * questionId. Reading is open to callers that needn't manage AI agents, while each change is
 * authorized first.
 */
import { z } from "zod";
import type { HubArticle, HubQuestionAnswer, HubSource } from "@/services/knowledge/knowledge.types";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { nonBlank, strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import type { StoredHubSource } from "./knowledge.state";
import { synchronize } from "./learn-source";
import { forgetSource, requireAiAgentsManager } from "./sources";

const PATH = "/nlp-gateway/v3/sources";

const bySourceId = z.object({ source_id: z.string() });
const article = z.object({ name: nonBlank, content: nonBlank });
const pair = z.object({ question: nonBlank, answer: nonBlank, question_id: z.string().nullable() });

const findSource = ({ hubSources }: Workspace, matches: (source: StoredHubSource) => boolean) =>
  found(hubSources.find(matches), "Source");

/**
 * Takes the two stored-only fields off a copy. Handlers that do return the text add it back
 * explicitly, so a list of sources stays small.
 */
const toHubSource = ({ content: _, questionId: __, ...source }: StoredHubSource): HubSource => source;
const toPair = (source: StoredHubSource): HubQuestionAnswer => ({
  ...toHubSource(source),
  answer: source.content,
  question_id: source.questionId,
});

/** An answered question is no knowledge gap; without its answer it is one again. */
function linkQuestion({ knowledgeGaps }: Workspace, source: StoredHubSource, questionId: string | null): void {
  // Moving an answer from gap A to gap B marks B as answered and reopens A. If both are the same
  // gap, the first branch wins and it stays answered. With null, no gap matches the first branch,
  // so only the previous one reopens.
  for (const gap of knowledgeGaps) {
    if (gap.id === questionId) gap.status = "answered";
    else if (gap.id === source.questionId) gap.status = "needs_answer";
  }
  // Has to come after the loop, which still needs the old id to find the gap to reopen.
  source.questionId = questionId;
}

function addSource(
  backend: Backend,
  accountId: string,
  text: Pick<StoredHubSource, "type" | "name" | "content">,
): StoredHubSource {
  const now = new Date().toISOString();
  const source: StoredHubSource = {
    ...text,
    id: newId(),
    status: "PENDING",
    synchronized_at: null,
    created_at: now,
    updated_at: now,
    created_by: accountId,
    questionId: null,
  };
  // Stored before the synchronization starts, with the status PENDING and no link to a gap. The
  // returned object is the stored one, so later changes to it are changes to the workspace.
  backend.workspace.hubSources.push(source);
  synchronize(backend, source);
  return source;
}

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, {
    body: z.object({ filters: bySourceId.optional() }),
    response: wire<{ sources: HubSource[] }>(),
    // An unknown source_id gives an empty list here, whereas the get endpoints look the source up
    // through `findSource`.
    handle: ({ workspace, body: { filters } }) => ({
      sources: workspace.hubSources.filter(({ id }) => !filters || id === filters.source_id).map(toHubSource),
    }),
  }),

  ruxoApi.post(`${PATH}/add-article`, {
    authorize: requireAiAgentsManager,
    body: article,
    response: wire<HubSource>(),
    handle: ({ backend, account, body }) =>
      toHubSource(addSource(backend, account.account_id, { type: "ARTICLE", ...body })),
  }),

  ruxoApi.post(`${PATH}/update-article`, {
    authorize: requireAiAgentsManager,
    body: article.partial().extend({ id: z.string() }),
    response: wire<HubSource & HubArticle>(),
    handle({ backend, workspace, body: { id, ...changes } }) {
      const source = findSource(workspace, (other) => other.id === id && other.type === "ARTICLE");
      // The schema drops unknown keys, so only name and content can get here, and a field that the
      // request leaves out keeps its value.
      Object.assign(source, changes);
      synchronize(backend, source);
      return { ...toHubSource(source), content: source.content };
    },
  }),

  ruxoApi.post(`${PATH}/get-article`, {
    body: bySourceId,
    response: wire<HubArticle>(),
    handle({ workspace, body }) {
      const { id, type, content } = findSource(
        workspace,
        (other) => other.id === body.source_id && other.type === "ARTICLE",
      );
      return { id, type, content };
    },
  }),

  ruxoApi.post(`${PATH}/add-question-answer`, {
    authorize: requireAiAgentsManager,
    body: pair.extend({ agent_id: z.string() }),
    response: wire<HubQuestionAnswer>(),
    handle({ backend, workspace, account, body: { question, answer, question_id } }) {
      const source = addSource(backend, account.account_id, {
        type: "QUESTION_ANSWER",
        name: question,
        content: answer,
      });
      // A new source has no earlier link, so this can only close a gap, never reopen one.
      linkQuestion(workspace, source, question_id);
      return toPair(source);
    },
  }),

  ruxoApi.post(`${PATH}/update-question-answer`, {
    authorize: requireAiAgentsManager,
    body: pair.partial().extend(bySourceId.shape),
    response: wire<HubQuestionAnswer>(),
    handle({ backend, workspace, body: { source_id, question, answer, question_id } }) {
      const source = findSource(workspace, ({ id, type }) => id === source_id && type === "QUESTION_ANSWER");
      if (question) source.name = question;
      if (answer) source.content = answer;
      // Null and missing differ: null removes the link and reopens the gap, while a request
      // without the field leaves the link alone.
      if (question_id !== undefined) linkQuestion(workspace, source, question_id);
      synchronize(backend, source);
      return toPair(source);
    },
  }),

  ruxoApi.post(`${PATH}/get-question-answer`, {
    body: z.union([bySourceId, z.object({ question_id: z.string() })]),
    response: wire<HubQuestionAnswer>(),
    handle: ({ workspace, body }) =>
      toPair(
        findSource(
          workspace,
          ({ id, type, questionId }) =>
            type === "QUESTION_ANSWER" &&
            ("source_id" in body ? id === body.source_id : questionId === body.question_id),
        ),
      ),
  }),

  ruxoApi.post(`${PATH}/synchronize`, {
    authorize: requireAiAgentsManager,
    body: z.object({ ids: strings }),
    handle({ backend, workspace, body }) {
      // All ids are looked up before the first synchronization, so a failed lookup leaves none of
      // them started.
      const sources = body.ids.map((id) => findSource(workspace, (other) => other.id === id));
      for (const source of sources) synchronize(backend, source);
    },
  }),

  ruxoApi.post(`${PATH}/delete`, {
    authorize: requireAiAgentsManager,
    body: z.object({ id: z.string() }),
    handle({ workspace, body: { id } }) {
      const source = findSource(workspace, (other) => other.id === id);
      // The link goes first, while the source still holds the gap's id; otherwise the gap would
      // stay answered by a source that is gone.
      linkQuestion(workspace, source, null);
      workspace.hubSources = workspace.hubSources.filter((other) => other !== source);
      forgetSource(workspace, id);
    },
  }),
];
