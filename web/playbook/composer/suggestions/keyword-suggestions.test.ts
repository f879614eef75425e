/*
 * Tests the detection on a real Lexical editor without a DOM element, and the selection of
 * suggestions on plain items. `detect` builds the paragraphs from short strings, places the caret
 * and reads the point, all within one update.
 */
import { $createParagraphNode, $createTextNode, $getRoot, createEditor } from "lexical";
import { expect, test } from "vitest";
import { $createCommandChip, CommandChipNode } from "../CommandChipNode";
import { toSkillChip } from "../skill-chip";
import { $detectKeywordSuggestion } from "./detect-keyword-suggestion";
import { selectSuggestions } from "./suggested-items";

const item = (key: string, kind: "trigger" | "task" = "task", provider: "slack" | "ruxo" = "ruxo") => ({
  key,
  name: key,
  kind,
  customization: { displayName: key, provider },
});

/** `T` and `A` are chips for a trigger and an action; `|` is the caret, at the end without one. */
function detect(lines: string[], allowTrigger = true) {
  const editor = createEditor({
    nodes: [CommandChipNode],
    // Lexical hands errors in an update to this handler, so without the throw a failure could pass
    // unnoticed.
    onError(error) {
      throw error;
    },
  });
  let found: ReturnType<typeof $detectKeywordSuggestion> = null;
  editor.update(
    () => {
      for (const line of lines) {
        const paragraph = $createParagraphNode();
        $getRoot().append(paragraph);
        // The capturing group keeps the chips in the result: "when T then" becomes "when ", "T"
        // and " then". The filter drops the empty strings that a chip at either end leaves.
        for (const part of line.split(/([TA])/).filter(Boolean)) {
          const kind = part === "T" ? "trigger" : "task";
          const isChip = part === "T" || part === "A";
          const node = isChip
            ? $createCommandChip(toSkillChip(part, item(part, kind)))
            : $createTextNode(part.replace("|", ""));
          paragraph.append(node);
        }
      }
      $getRoot().selectEnd();
      const caret = lines.at(-1)?.indexOf("|") ?? -1;
      // The marker's position isn't used: the caret goes to the start of the last node, so "|"
      // only makes sense in front of its text.
      if (caret >= 0) $getRoot().getLastDescendant()?.selectStart();
      // `discrete` commits the update synchronously, so this is set before `detect` returns.
      found = $detectKeywordSuggestion(allowTrigger);
    },
    { discrete: true },
  );
  return found as ReturnType<typeof $detectKeywordSuggestion>;
}

// A row with only its lines expects no point, as stage and prefix are then undefined on both
// sides.
test.each([
  [["when"], "trigger", " "],
  [[" When "], "trigger", ""],
  [["then"], "first-action", " "],
  [["whenever"]],
  [["a", "when"]],
  [["|when"]],
  [["when T"], "first-action", " then "],
  [["when T "], "first-action", "then "],
  [["when T then"], "first-action", " "],
  [["when T and"]],
  [["a", "A"], "next-action", " and "],
  [["A and "], "next-action", ""],
  [["A then"]],
  [["tag it"]],
])("%j goes on with: %s", (lines, stage?: string, prefix?: string) => {
  const point = detect(lines);
  expect([point?.stage, point?.prefix]).toEqual([stage, prefix]);
});

test("an AI agent's skill has no trigger to offer", () => {
  // "when" can only lead to a trigger, while "then" leads to an action and so still works.
  expect(detect(["when"], false)).toBeNull();
  expect(detect(["then"], false)?.stage).toBe("first-action");
});

test("offers the next items with each turn, and triggers of other applications only without built-in ones", () => {
  // Four built-in items and one of Slack. The built-in ones come first, three to a turn: "abc",
  // then "dsa", which wraps round to the start.
  const catalogue = ["a", "b", "c", "d"].map((key) => item(key)).concat(item("s", "task", "slack"));
  const select = (keys: string, stage: "trigger" | "first-action", turn = 0) =>
    selectSuggestions(catalogue, [...keys], stage, turn)
      .map(({ key }) => key)
      .join("");
  expect(select("sabcd", "first-action")).toBe("abc");
  expect(select("sabcd", "first-action", 1)).toBe("dsa");
  // "x" isn't in the catalogue and is passed over. The Slack item gives way to the built-in "a",
  // but is offered when it is the only one, whatever the turn.
  expect(select("sxa", "trigger")).toBe("a");
  expect(select("s", "trigger", 7)).toBe("s");
  expect(select("x", "trigger")).toBe("");
});
