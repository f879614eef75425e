/*
 * Explains the answers of AI agents from the records that the chat route leaves in `aiResponses`.
 * `findResponses` picks the records for one message or a whole thread, and both routes pass them
 * to a function that describes them. Nothing here is stored; each call works its answer out anew.
 */
import {
  type DecisionLogExplanation,
  DecisionLogScope,
  type DecisionLogSource,
} from "@/services/ai-agents/decision-log.types";
import type { Backend } from "../../backend";
import { type Fields, getChoice, getText } from "../../fields";
import { idFrom } from "../../workspace/ids";
import type { AiResponse } from "../../workspace/workspace.types";
import { answer, readJson, requireAccount, type SandboxContext, type Service } from "../service";

/** Each source once, however often it was used. */
function listSources(responses: AiResponse[]): DecisionLogSource[] {
  // A response without a source yields an empty list, which `flatMap` drops. The set keeps the
  // order of first use.
  const questions = new Set(responses.flatMap(({ source }) => source?.question ?? []));
  return [...questions].map((name) => {
    const id = idFrom(name);
    return { id, sourceId: id, type: "question_answer", name };
  });
}

function explain(responses: AiResponse[]): DecisionLogExplanation {
  // No matching response is an ordinary answer with its own status, not an error.
  if (responses.length === 0) return { status: "no_data" };
  // Findings keep repeats where sources do not: two answers from the same question give two
  // `core_findings` and one source.
  const used = responses.flatMap(({ source }) => source ?? []);
  return {
    status: "ready",
    summary: used.length ? "The answer stands in the knowledge." : "The knowledge has nothing on this question.",
    core_findings: used.map(({ question, answer: tooltip }) => ({ text: question, tooltip })),
    sources: listSources(responses),
  };
}

/** Why AI agents have answered as they did. */
export function defineDecisionLog(service: Service, backend: Backend): void {
  function findResponses(body: Fields): AiResponse[] {
    const mode = getChoice(body, "mode", Object.values(DecisionLogScope));
    const threadId = getText(body, "thread_id");
    const { aiResponses } = backend.workspace;
    // `response_id` is required in message mode and not read otherwise.
    const response = mode === "message" ? aiResponses.get(getText(body, "response_id")) : undefined;
    const candidates = mode === "message" ? [response] : [...aiResponses.values()];
    // Drops an unknown response, which is undefined here, as well as one from another thread.
    // Since `threadId` is a text, undefined never equals it, and the cast rests on that.
    return candidates.filter((candidate) => candidate?.threadId === threadId) as AiResponse[];
  }

  const define = (name: string, describe: (responses: AiResponse[]) => unknown) =>
    service.post(`/nlp-gateway/v3/agents/decision-log/${name}`, async (c: SandboxContext) => {
      requireAccount(backend, c);
      return answer(c, describe(findResponses(await readJson(c))));
    });
  define("explain", explain);
  define("list-sources", (responses) => ({ sources: listSources(responses) }));
}
