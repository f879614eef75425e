/*
 * Checks that item tokens in a prompt are replaced by names with fitting capitals, and that a
 * prompt splits into texts and items.
 */
import { expect, test } from "vitest";
import { renderPromptTokens, splitPrompt, toPromptToken } from "./prompt-tokens";

const NAMES: Record<string, string> = { ended: "Chat ended", lead: "HubSpot contact", reply: "AI reply" };
/**
 * Has the shape of a token but a kind that the pattern doesn't accept, so it must remain plain
 * text.
 */
const OTHER = "$".concat("{other:x}");
const ended = toPromptToken("trigger", "ended");

// "HubSpot" and "AI" keep their capitals within a sentence, and "gone" has no name, so its token
// stays.
test.each([
  [`When ${ended}`, "When chat ended"],
  [ended, "Chat ended"],
  [`Tag it. ${ended}!  ${ended}`, "Tag it. Chat ended!  Chat ended"],
  [`Tag it\n ${ended}`, "Tag it\n Chat ended"],
  [`create ${toPromptToken("task", "lead")}, ${toPromptToken("task", "reply")}`, "create HubSpot contact, AI reply"],
  [`do ${toPromptToken("task", "gone")}`, `do ${toPromptToken("task", "gone")}`],
])("renders %j", (prompt, text) => expect(renderPromptTokens(prompt, (key) => NAMES[key])).toBe(text));

test("splits a prompt at the items that it names", () =>
  expect(splitPrompt(`When ${ended}${toPromptToken("task", "a b")} ${OTHER}`)).toEqual([
    "When ",
    { kind: "trigger", itemKey: "ended" },
    { kind: "task", itemKey: "a b" },
    ` ${OTHER}`,
  ]));
