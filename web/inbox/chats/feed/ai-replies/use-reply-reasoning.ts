/*
 * Loads the explanation of an AI agent's reply on demand and holds its display state. The state is
 * one value, either a word for hidden, loading or failed, or the explanation itself, from which
 * the returned flags are derived. Loading polls the service until the answer is final, and
 * unmounting aborts the pause between polls.
 */
import { delay } from "es-toolkit";
import { useEffect, useRef, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import {
  decisionLogExplanationQuery,
  EXPLANATION_POLLS,
  isExplanationFinal,
} from "@/services/ai-agents/decision-log/decision-log.explain";
import {
  type DecisionLogExplanation,
  type DecisionLogRequest,
  DecisionLogStatus,
} from "@/services/ai-agents/decision-log/decision-log.types";

/**
 * A ready status isn't enough: at least one text must hold more than white space. A summary of " "
 * with no findings counts as empty, which the hook reports as having no reasoning.
 */
const hasContent = ({ status, summary, core_findings = [] }: DecisionLogExplanation) =>
  status === DecisionLogStatus.Ready &&
  [summary, ...core_findings.flatMap(({ text, tooltip }) => [text, tooltip])].some((text) => text?.trim());

/** Asks until the service has finished the explanation. A finished one is cached for good. */
async function pollExplanation(request: DecisionLogRequest, signal: AbortSignal): Promise<DecisionLogExplanation> {
  // An unfinished answer in the cache is passed over and asked for again.
  const cached = decisionLogExplanationQuery.read(request);
  if (cached && isExplanationFinal(cached)) return cached;
  for (let poll = 0; poll < EXPLANATION_POLLS.limit; poll++) {
    // The first request goes out at once, so a limit of n means up to n requests with n - 1 pauses
    // between them.
    if (poll > 0) await delay(EXPLANATION_POLLS.interval, { signal });
    const response = await decisionLogExplanationQuery.fetch(request);
    if (isExplanationFinal(response)) return response;
  }
  throw new Error("The explanation is still incomplete");
}

export function useReplyReasoning(request: DecisionLogRequest | undefined) {
  const [state, setState] = useState<"hidden" | "loading" | "failed" | DecisionLogExplanation>("hidden");
  const polling = useRef<AbortController>(null);
  useEffect(() => () => polling.current?.abort(), []);

  async function load(): Promise<void> {
    if (!request) return;
    polling.current = new AbortController();
    const { signal } = polling.current;
    setState("loading");
    try {
      setState(await pollExplanation(request, signal));
    } catch (error) {
      // An abort comes from unmounting and isn't a failure, so it is neither logged nor shown.
      if (signal.aborted) return;
      logError("Failed to load an AI agent's reasoning:", error);
      setState("failed");
    }
  }

  const response = typeof state === "object" ? state : undefined;
  const explanation = response && hasContent(response) ? response : undefined;
  return {
    explanation,
    isLoading: state === "loading",
    hasFailed: state === "failed",
    hasNoReasoning: response !== undefined && !explanation,
    // Hides an explanation that is on display. From hidden, failed or an empty answer it loads
    // again, and a finished answer then comes from the cache without a request.
    toggle: () => (explanation ? setState("hidden") : load()),
    retry: load,
  };
}
