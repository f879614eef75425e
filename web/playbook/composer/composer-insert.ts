/*
 * Adds text or a chip at the end of the composer in two steps. resolveComposerInsert is a plain
 * function that turns a request, the state of the text and the catalogue into an action;
 * $appendInsert then writes a text or chip action into the Lexical tree. The "noop" and
 * "open-slash" actions never reach the second step, as its parameter type excludes them.
 */
import { upperFirst } from "es-toolkit";
import { $createTextNode, $getRoot, type LexicalNode } from "lexical";
import type { SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { $createCommandChip } from "./CommandChipNode";
import { type SkillChip, toSkillChip } from "./skill-chip";

/** What a button outside the composer adds at the end of its text. */
export type ComposerInsertRequest =
  | { type: "text"; text: string }
  /** Opens the command menu. */
  | { type: "slash" }
  | {
      type: "chip";
      kind: SpecificationItem["kind"];
      match: { name: string; provider: WorkflowApp };
      /** For a catalogue without such an item. */
      fallbackText: string;
      /** Written before the chip. */
      leadingText?: string;
    };

export type ComposerInsertAction =
  | { type: "noop" }
  | { type: "append-text"; text: string }
  | { type: "open-slash" }
  | { type: "append-chip"; payload: SkillChip; leadingSpace: boolean; leadingText?: string };

/**
 * Describes the text before the insertion. It has to be current, because spacing, capitals and the
 * check for a second trigger all rest on it.
 */
export interface ComposerTextState {
  hasTriggerChip: boolean;
  isEmpty: boolean;
  endsWithWhitespace: boolean;
  lastWord: string;
}

export type CatalogueItem = SpecificationItem & { key: string };

/** Decides what the request comes to in a composer with this text. */
export function resolveComposerInsert(
  { hasTriggerChip, isEmpty, endsWithWhitespace, lastWord }: ComposerTextState,
  request: ComposerInsertRequest,
  catalogueItems: readonly CatalogueItem[],
): ComposerInsertAction {
  // An empty composer needs no space, and neither does text that already ends with one.
  const leadingSpace = !isEmpty && !endsWithWhitespace;

  // Fits a text to what is already written. In an empty composer "when" becomes "When"; after
  // "Then", "tag it" becomes " tag it", and "then tag" becomes " tag".
  function join(text: string): string {
    if (isEmpty) return upperFirst(text);
    const [word = ""] = text.split(" ", 1);
    // Who has already written "When" gets what follows it.
    const addition = word.toLowerCase() === lastWord.toLowerCase() ? text.slice(word.length + 1) : text;
    return leadingSpace ? ` ${addition}` : addition;
  }

  if (request.type === "slash") return { type: "open-slash" };
  if (request.type === "text")
    return request.text ? { type: "append-text", text: join(request.text) } : { type: "noop" };

  const { match, fallbackText, leadingText } = request;
  // Any kind other than "trigger" is looked up as a task.
  const kind = request.kind === "trigger" ? "trigger" : "task";
  // A text holds at most one trigger from here, so a second one is dropped without falling back to
  // text.
  if (kind === "trigger" && hasTriggerChip) return { type: "noop" };
  // Name, provider and kind must all match, since a trigger and an action of one application can
  // share a name.
  const item = catalogueItems.find(
    ({ name, customization, ...other }) =>
      other.kind === kind && name === match.name && customization.provider === match.provider,
  );
  if (!item) return { type: "append-text", text: join(fallbackText) };
  const payload = toSkillChip(item.key, item);
  // With leading text, join has already put the space before the words, so leadingSpace is false
  // here. A second space would otherwise be asked for.
  return leadingText
    ? { type: "append-chip", payload, leadingSpace: false, leadingText: join(leadingText) }
    : { type: "append-chip", payload, leadingSpace };
}

/** Appends what was decided. Runs inside an update. */
export function $appendInsert(action: Extract<ComposerInsertAction, { type: "append-text" | "append-chip" }>): void {
  const nodes: LexicalNode[] = [];
  if (action.type === "append-text") nodes.push($createTextNode(action.text));
  else {
    // The ?? keeps an empty leadingText, which is what remains when its words were already
    // written. No text node is made for it.
    const before = action.leadingText ?? (action.leadingSpace ? " " : "");
    if (before) nodes.push($createTextNode(before));
    nodes.push($createCommandChip(action.payload), $createTextNode(" "));
  }
  // Moves the selection to the end first, so the caret's earlier place doesn't matter and it ends
  // up after the new nodes.
  $getRoot().selectEnd().insertNodes(nodes);
}
