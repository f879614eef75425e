/*
 * Explains AI agents' replies from the responses logged in `workspace.aiResponses`. A request
 * names either one response or a whole thread, and `findResponses` turns both into a list, so the
 * rest of the code need not tell them apart. From that list, `explain` builds a summary with
 * findings, sources and reasoning, while the second endpoint returns the sources alone. Nothing is
 * written to the workspace.
 */
import { uniqBy } from "es-toolkit";
import { z } from "zod";
import type { DecisionLogExplanation, DecisionLogSource } from "@/services/ai-agents/decision-log/decision-log.types";
import { wire } from "../../core/endpoint";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import type { SourceReference } from "../knowledge/passages";
import type { AiResponse } from "./ai-agents.state";

const PATH = "/nlp-gateway/v3/agents/decision-log";

/**
 * A single message needs both ids, and a response is found only if it belongs to the given thread.
 */
const logRequest = z.discriminatedUnion("mode", [
  z.object({ mode: z.literal("message"), thread_id: z.string(), response_id: z.string() }),
  z.object({ mode: z.literal("conversation"), thread_id: z.string() }),
]);

const findResponses = ({ aiResponses }: Workspace, request: z.output<typeof logRequest>): AiResponse[] =>
  [...aiResponses].flatMap(([id, response]) =>
    response.threadId === request.thread_id && (request.mode === "conversation" || id === request.response_id)
      ? response
      : [],
  );

const SOURCE_TYPES = {
  URL: "webpage",
  FILE: "file",
  ARTICLE: "article",
  QUESTION_ANSWER: "question_answer",
} satisfies Record<SourceReference["type"], DecisionLogSource["type"]>;

/** Each source once, however often it was used. */
function listSources(responses: AiResponse[]): DecisionLogSource[] {
  // Responses without a passage add nothing here, so small talk needs no filter of its own.
  const sources = responses.flatMap(({ passage }) => passage?.source ?? []);
  // The document identifies a source, or the source itself if it has no document. Two passages
  // from document d1 give one entry, but d1 and d2 of the same source give two. The `id` below
  // follows the same rule, so ids stay unique.
  return uniqBy(sources, ({ sourceId, documentId = sourceId }) => documentId).map(({ type, ...source }) => ({
    ...source,
    id: source.documentId ?? source.sourceId,
    type: SOURCE_TYPES[type],
  }));
}

const toReasoning = ({ passage }: AiResponse) =>
  passage
    ? [
        { title: "Searched the knowledge", items: [`Found "${passage.heading}" in "${passage.source.name}".`] },
        { title: "Wrote the answer", items: ["Replied with what the source says."] },
      ]
    : [
        { title: "Searched the knowledge", items: ["Found no source that covers the question."] },
        { title: "Handed over", items: ["Offered a teammate."] },
      ];

function explain(logged: AiResponse[]): DecisionLogExplanation {
  // An empty log means `no_data`, whereas a log of nothing but small talk is `ready` with no
  // details, as there was nothing to look up.
  if (logged.length === 0) return { status: "no_data" };
  const responses = logged.filter(({ isSmallTalk }) => !isSmallTalk);
  if (responses.length === 0) return { status: "ready" };
  const used = responses.flatMap(({ passage }) => passage ?? []);
  // One passage is enough for the positive summary, though `reasoning` still covers each response:
  // one answered and one unanswered question give four steps.
  return {
    status: "ready",
    summary: used.length ? "The answer stands in the knowledge." : "The knowledge has nothing on this question.",
    core_findings: used.map(({ heading, text: tooltip }) => ({ text: heading, tooltip })),
    sources: listSources(responses),
    reasoning: responses.flatMap(toReasoning),
  };
}

export const endpoints = [
  ruxoApi.post(`${PATH}/explain`, {
    body: logRequest,
    response: wire<DecisionLogExplanation>(),
    handle: ({ workspace, body }) => explain(findResponses(workspace, body)),
  }),

  ruxoApi.post(`${PATH}/list-sources`, {
    body: logRequest,
    response: wire<{ sources: DecisionLogSource[] }>(),
    handle: ({ workspace, body }) => ({ sources: listSources(findResponses(workspace, body)) }),
  }),
];
