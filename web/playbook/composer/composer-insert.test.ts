/*
 * Runs resolveComposerInsert over a table of composer states, requests and expected actions. The
 * states build on one another by spreading, and the requests are all resolved against one
 * three-item catalogue. No editor is created, since the function takes the state of the text as
 * plain values.
 */
import { expect, test } from "vitest";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { type CatalogueItem, type ComposerInsertRequest, resolveComposerInsert } from "./composer-insert";

const item = (key: string, kind: "trigger" | "task", provider: WorkflowApp): CatalogueItem => ({
  key,
  name: "Notify",
  kind,
  customization: { displayName: key, provider },
});
/**
 * T and A differ just in kind, A and B just in provider, and all three share a name. A lookup that
 * left out the kind would find T for a Slack action.
 */
const items = [item("T", "trigger", "slack"), item("A", "task", "slack"), item("B", "task", "hubspot")];

const EMPTY = { hasTriggerChip: false, isEmpty: true, endsWithWhitespace: false, lastWord: "" };
const WORD = { ...EMPTY, isEmpty: false, lastWord: "Then" };
const SPACE = { ...WORD, endsWithWhitespace: true };
/**
 * Asks for T or A, depending on the kind. The extra fields are spread last, so a row can replace
 * the match or add leading text.
 */
const chip = (kind: "trigger" | "task", fields = {}): ComposerInsertRequest => ({
  type: "chip",
  kind,
  match: { name: "Notify", provider: "slack" },
  fallbackText: "notify Slack",
  ...fields,
});

// toMatchObject compares the fields that a row names and ignores others, so the chip rows can
// leave out most of the payload. After "Then", the text "then tag" loses its repeated word and
// comes out as " tag".
test.each([
  ["no text", WORD, { type: "text", text: "" }, { type: "noop" }],
  ["a text after a word", WORD, { type: "text", text: "tag it" }, { type: "append-text", text: " tag it" }],
  ["a text after a space", SPACE, { type: "text", text: "tag it" }, { type: "append-text", text: "tag it" }],
  ["a text after its first word", WORD, { type: "text", text: "then tag" }, { type: "append-text", text: " tag" }],
  ["the first text", EMPTY, { type: "text", text: "when" }, { type: "append-text", text: "When" }],
  ["the menu", WORD, { type: "slash" }, { type: "open-slash" }],
  ["a second trigger", { ...WORD, hasTriggerChip: true }, chip("trigger"), { type: "noop" }],
  ["a trigger", EMPTY, chip("trigger"), { payload: { itemKey: "T", kind: "trigger" }, leadingSpace: false }],
  ["an action after a word", WORD, chip("task"), { payload: { itemKey: "A" }, leadingSpace: true }],
  [
    "an action with words before it",
    WORD,
    chip("task", { leadingText: "and " }),
    { payload: { itemKey: "A" }, leadingSpace: false, leadingText: " and " },
  ],
  ["an action after these words", SPACE, chip("task", { leadingText: "then " }), { leadingText: "" }],
  [
    "an unknown action",
    WORD,
    chip("task", { match: { name: "Notify", provider: "neon" } }),
    { type: "append-text", text: " notify Slack" },
  ],
] satisfies [string, typeof EMPTY, ComposerInsertRequest, object][])("adds %s", (_, state, request, action) =>
  expect(resolveComposerInsert(state, request, items)).toMatchObject(action),
);
