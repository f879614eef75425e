/*
 * Runs short threads of forms through computeFormStatuses and checks the status that each form
 * ends with.
 */
import { expect, test } from "vitest";
import type { FormEvent } from "@/services/agent-chat/chat.types";
import { computeFormStatuses } from "./form-statuses";

/**
 * Has one header and two questions. Only a filled form has an answer, and only to "order", so it
 * counts as 1 of 2.
 */
const createForm = (id: string, formId: string, type: FormEvent["type"] = "form"): FormEvent => ({
  id,
  type,
  form_id: formId,
  created_at: "2026-03-01T10:00:00Z",
  fields: [
    { id: "intro", type: "header", label: "Hello" },
    { id: "order", type: "question", answer: type === "filled_form" ? "48213" : undefined },
    { id: "reason", type: "textarea" },
  ],
});

test("a second form cancels the first, and only the open form can be answered", () => {
  // e2 replaces e1 before e3 answers form "a", so e3 is ignored; e4 matches the open form "b".
  const events = [
    createForm("e1", "a"),
    createForm("e2", "b"),
    createForm("e3", "a", "filled_form"),
    createForm("e4", "b", "filled_form"),
  ];
  expect(Object.fromEntries(computeFormStatuses(events, true))).toEqual({
    e1: { status: "cancelled" },
    e2: {
      status: "answered",
      filledFormEventId: "e4",
      answeredCount: 1,
      totalCount: 2,
      unansweredFieldIds: ["reason"],
    },
  });
});

test.each([
  [true, "pending"],
  [false, "cancelled"],
])("a form left open, with the thread active: %s", (isThreadActive, status) => {
  // With no later event, only the thread's state decides.
  expect(computeFormStatuses([createForm("e1", "a")], isThreadActive).get("e1")).toEqual({ status });
});
