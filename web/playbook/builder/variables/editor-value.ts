import { $createTextNode, $isElementNode, type LexicalNode, type RangeSelection } from "lexical";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { $createVariableTag } from "./VariableTagNode";
import { tokenize } from "./variable-references";

/* These functions run inside an update. */

/** Returns a line's nodes, with each reference to one of the sources as a pill. */
export const $createLine =
  (sources: readonly VariableSource[]) =>
  (line: string): LexicalNode[] =>
    tokenize(line, sources).map((segment) => {
      if (segment.type === "text") return $createTextNode(segment.text);
      const { id, label, valueType, sourceLabel, pathInSource } = segment;
      return $createVariableTag({ variableId: id, label, valueType, tooltip: { sourceLabel, pathInSource } });
    });

/** Indents every line that the selection touches. */
export function $indentLines(selection: RangeSelection, indentation: string): void {
  const lines = new Set(selection.getNodes().map((node) => node.getTopLevelElementOrThrow()));
  for (const line of lines) {
    if (!$isElementNode(line)) continue;
    const first = line.getFirstChild();
    if (first) first.insertBefore($createTextNode(indentation));
    else line.append($createTextNode(indentation));
  }
}
