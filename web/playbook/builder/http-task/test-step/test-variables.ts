/*
 * Finds the variables that a draft's request refers to and gives each a readable label. The draft
 * is first turned into the request that would be sent, and the references are then read from its
 * texts.
 */
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { toPath } from "../../variables/variable-path";
import { listReferences } from "../../variables/variable-references";
import { type HttpTaskDraft, toHttpTaskRequest } from "../http-task-draft";

/** A value of an earlier step that the request uses, and that a test needs an example of. */
export interface TestVariable {
  name: string;
  displayName: string;
}

export function listTestVariables(draft: HttpTaskDraft, sources: readonly VariableSource[]): TestVariable[] {
  const { url, params, headers, body } = toHttpTaskRequest(draft);
  // Parameters and headers are searched by their values; their names are left out.
  const texts = [url, ...Object.values(params), ...Object.values(headers), body];
  const variables = texts
    .flatMap((text) => listReferences(text, sources))
    .map(({ pathSegments, sourceLabel, pathInSource, displayName }): [string, string] => {
      // The path stands in only for a null or undefined display name. With the source "Step 1" and
      // the name "id" the label is "Step 1: id"; with an empty name it is just "Step 1".
      const name = displayName ?? pathInSource;
      return [toPath(pathSegments), name ? `${sourceLabel}: ${name}` : sourceLabel];
    });
  // The map removes duplicates by path: a variable used twice keeps its first position and takes
  // its last label.
  return Array.from(new Map(variables), ([name, displayName]) => ({ name, displayName }));
}
