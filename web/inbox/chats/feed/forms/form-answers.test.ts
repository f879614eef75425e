/*
 * Checks that a field's answer is found whether it is a plain value, one chosen option or several,
 * and that blank text counts as unanswered.
 */
import { expect, test } from "vitest";
import type { FormField } from "@/services/agent-chat/chat.types";
import { getAnswer } from "./form-answers";

test.each<[Partial<FormField>, string | undefined]>([
  [{ value: "Ann" }, "Ann"],
  [{ answer: { id: "1", label: "An order" } }, "An order"],
  [{ answers: [{ label: "Pots" }, { label: "Plants" }] }, "Pots, Plants"],
  [{ value: " " }, undefined],
  [{}, undefined],
])("the answer in %j is %s", (field, answer) => {
  expect(getAnswer({ type: "question", ...field })).toBe(answer);
});
