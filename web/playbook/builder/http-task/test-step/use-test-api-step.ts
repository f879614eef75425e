/*
 * Runs a trial of the drafted request with example values and, after a success, answers the
 * builder's open interaction with the request and its response. The example values live in the
 * draft provider, while the status, the result and the running flag live in this hook. A run goes
 * from checking for missing values through the call to a status, and saving is possible only while
 * that status is a success. Editing a value clears the status, so the request has to be tested
 * again before it can be saved.
 */
import { useState } from "react";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { useTryHttpTask } from "@/services/workflows/http-tasks.try";
import type { HttpTaskTrialResult } from "@/services/workflows/http-tasks.types";
import { useBuilderActions } from "../../conversation/SkillBuilderActionsProvider";
import { useHttpTaskDraft } from "../HttpTaskDraftProvider";
import { type HttpTaskDraft, toHttpTaskRequest } from "../http-task-draft";
import { listTestVariables } from "./test-variables";

export type TestStatus =
  { kind: "success"; message: string } | { kind: "error"; message: string; responseBody?: unknown };

const NO_RESPONSE: TestStatus = {
  kind: "error",
  message: "There was no response. Check the address, then try again.",
};

/**
 * Success means 200 to 299, so 204 passes and 302 is an error. A null body is left out, which
 * keeps the alert from offering details, but an empty text, 0 or false is passed on.
 */
function toStatus({ response_status_code: code, response_body: body }: HttpTaskTrialResult): TestStatus {
  if (code >= 200 && code < 300) return { kind: "success", message: `It works: the response has the status ${code}.` };
  return {
    kind: "error",
    message: `The request failed with the status ${code}.`,
    ...(body !== undefined && body !== null && { responseBody: body }),
  };
}

interface TestedTask {
  draft: HttpTaskDraft;
  interactionId: string;
  variableSources: readonly VariableSource[];
}

/** Sends the request with example values, and saves it once that has worked. */
export function useTestApiStep({ draft, interactionId, variableSources }: TestedTask) {
  const { testValues: values, setTestValue } = useHttpTaskDraft();
  const { resolveInteraction } = useBuilderActions();
  const { mutateAsync: tryHttpTask, reset: forgetSecrets } = useTryHttpTask();
  const [isAttempted, setIsAttempted] = useState(false);
  const [isRunning, setIsRunning] = useState(false);
  const [status, setStatus] = useState<TestStatus | null>(null);
  const [result, setResult] = useState<HttpTaskTrialResult | null>(null);

  const variables = listTestVariables(draft, variableSources);
  // A value made only of spaces counts as missing.
  const missing = variables.filter(({ name }) => !values[name]?.trim());

  async function runTest(): Promise<void> {
    // Set before the check below, so that a run stopped by missing values makes their errors
    // appear.
    setIsAttempted(true);
    setStatus(null);
    if (missing.length > 0 || isRunning) return;
    setIsRunning(true);
    try {
      // Picks the values of the variables found in the current draft; other stored values aren't
      // sent.
      const examples = Object.fromEntries(variables.map(({ name }) => [name, values[name] ?? ""]));
      const response = await tryHttpTask({ request: toHttpTaskRequest(draft), values: examples });
      setResult(response);
      setStatus(toStatus(response));
    } catch {
      // A thrown call leaves the result of an earlier run in place, but the error status keeps it
      // from being saved.
      setStatus(NO_RESPONSE);
    } finally {
      // Runs after failures too. The response is already in this hook's own state by now, so
      // saving doesn't depend on what the mutation held.
      forgetSecrets();
      setIsRunning(false);
    }
  }

  function save(): void {
    // Both are needed: the result also exists after a failed status code, and the status is
    // cleared by edits while the result stays.
    if (status?.kind !== "success" || !result) return;
    const { response_status_code, response_body, schema } = result;
    resolveInteraction({
      interactionId,
      value: {
        request: toHttpTaskRequest(draft),
        response: { status: response_status_code, headers: {}, body: response_body ?? null, schema },
      },
    });
  }

  return {
    variables,
    values,
    errors: Object.fromEntries(isAttempted ? missing.map(({ name }) => [name, "Enter a value to test with."]) : []),
    status,
    isRunning,
    // The old status belongs to the old values, so it goes as soon as one of them changes.
    setValue(name: string, text: string) {
      setTestValue(name, text);
      setStatus(null);
    },
    runTest,
    save,
  };
}
