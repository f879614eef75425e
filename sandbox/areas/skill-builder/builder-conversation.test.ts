/*
 * Talks to the skill builder in plain sentences and checks which trigger, steps and questions come
 * of it. `build` holds a conversation on a backend of its own, then gathers the plan, the replies
 * and the last event, while `choose` and `goOn` carry the same session on. The plan's fields are a
 * snapshot taken after the given texts, so later turns show only in what those two return and in
 * the live `session` and `records`.
 */
import { expect, test } from "vitest";
import {
  type InteractionRequest,
  SkillBuilderActionKind,
  SkillModeKind,
} from "@/services/skill-builder/skill-builder.types";
import { ChatActionKey as ChatAction, WorkflowTriggerKey as Trigger } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { createBackend } from "../../core/backend";
import { AREA_STATES } from "../all-areas";
import { isComplete, respond, toWorkflowPlan } from "./builder-conversation";
import type { BuilderSession } from "./skill-builder.state";

/** Says these texts to the builder one after another. */
function build(
  texts: string[],
  { isNew = false, mode = { kind: SkillModeKind.Workspace } as BuilderSession["mode"] } = {},
) {
  const backend = createBackend(AREA_STATES);
  if (isNew) backend.reset({ isNew });
  const session: BuilderSession = { id: "s", ownerId: "o", mode, name: "", description: "", steps: [] };
  const say = (text: string) =>
    respond(backend.workspace, session, { kind: SkillBuilderActionKind.MessageSend, payload: { text } });
  const said = texts.flatMap(say);
  const { trigger, definition } = toWorkflowPlan(session);
  return {
    session,
    replies: said.map(([, data]) => ("text" in data ? data.text : "")).join("\n"),
    trigger: trigger.item_key,
    tasks: definition.tasks.map(({ name }) => name),
    params: definition.tasks.map(({ inputParameters }) => inputParameters?.params),
    isComplete: isComplete(session),
    lastEvent: said.at(-1)?.[0],
    records: backend.workspace.helpDesk.records,
    /** Says one more thing. Returns whether the skill is complete then. */
    goOn: (text: string) => say(text).length > 0 && isComplete(session),
    /** Presses this option of the last question. */
    choose(label: string) {
      // The events of each press are pushed onto `said`, so the next press answers the question
      // that this one led to.
      const [, question] = said.at(-1) ?? [];
      const { interaction_id = "", options = [] } = question as Partial<InteractionRequest>;
      const value = options.find((option) => option.label === label)?.value;
      const payload = { interaction_id, value };
      said.push(...respond(backend.workspace, session, { kind: SkillBuilderActionKind.InteractionResolve, payload }));
      return toWorkflowPlan(session).definition.tasks.map(({ name, inputParameters }) => [
        name,
        inputParameters?.params,
      ]);
    },
  };
}

// The last text names solving first, yet it comes last in the tasks: `toWorkflowPlan` moves steps
// that end a chat or ticket behind the others. Its trigger is undefined because it states no
// condition.
test.each([
  ["When a customer writes about a broken pot, tag the ticket", Trigger.TicketCreated, [Action.AddTags]],
  ["When a chat has ended, create a ticket", Trigger.ChatEnded, [Action.CreateTicket]],
  ["When a customer is upset, transfer the chat to a teammate", Trigger.ChatStarted, [ChatAction.TransferChat]],
  ["When a customer has placed an order, thank them", Trigger.OrderPlaced, [Action.SendMessage]],
  ["When a customer hasn't answered for three days, write to them", Trigger.Schedule, [Action.SendMessage]],
  ["Solve the ticket and tell them about it", undefined, [Action.SendMessage, Action.SetTicketStatus]],
])('"%s" starts by %s', (text, trigger, tasks) => {
  expect(build([text])).toMatchObject({ trigger, tasks });
});

// A time that isn't said is filled in: "evening" becomes 18:00, and a month or a wait of a week
// gets 9:00.
test.each([
  ["Every hour, create a ticket", "every hour"],
  ["Every Friday evening, create a ticket", "every Friday at 18:00"],
  ["Each month, create a ticket", "on the first day of each month at 9:00"],
  ["When a customer hasn't answered for a week, write to them", "every day at 9:00"],
])('"%s" runs %s', (text, times) => {
  expect(build([text]).replies).toContain(`It runs ${times}.`);
});

test("what has been said isn't asked for", () => {
  const text = "When somebody asks for a refund, reply that we're looking into it and hand it over to the Returns team";
  const { params, ...skill } = build([text]);
  expect(skill).toMatchObject({ isComplete: true });
  // `team: {}` matches any team object, so this checks that a team was found, not which one.
  expect(params).toMatchObject([{ message: "We're looking into it." }, { assignment: { team: {} } }]);
});

// Each text goes on after the message, and the rest could belong to it or be an instruction to the
// builder. The message is then left open and asked for.
test.each([
  "Reply that we're looking into it and assign the ticket to the Returns team. And thank them warmly",
  "Reply that we're sorry, then offer them a voucher",
  "Reply that we're looking into it. Ask for the order number.",
])('what may be meant for the skill isn\'t sent to the customer: "%s"', (text) => {
  expect(build([text]).replies).toContain("What should the message say?");
});

test.each([
  ["Tag the invoice as refund and damaged, and assign it to Tom", { tag_ids: ["damaged", "refund"] }, "Tom Becker"],
  ["Assign the ticket to the Wholesale team and tag it plant care", { tag_ids: ["plant care"] }, "Wholesale"],
  ["Add the complaint tag, then hand it over to Grace Okafor", { tag_ids: ["complaint"] }, "Grace Okafor"],
])('"%s" names everything', (text, { tag_ids }, assignee) => {
  const { isComplete, params, records } = build([text]);
  const getName = (id: string) =>
    [...records.tags, ...records.teams, ...records.agents].find(({ ID }) => ID === id)?.name;
  // Takes every quoted text in the parameters, keys like `"tag_ids"` included. Those are no
  // record's id, so they drop out when the names are looked up.
  const ids = JSON.stringify(params).match(/"[^"]+"/g) ?? [];
  const names = ids.flatMap((id) => getName(JSON.parse(id)) ?? []);
  expect(isComplete).toBe(true);
  // Both sides are sorted, so the order of steps and tags doesn't matter.
  expect(names.toSorted()).toEqual([...tag_ids, assignee].toSorted());
});

test("a skill that teammates run starts by itself once its author says when", () => {
  const texts = ["Set the ticket to urgent", "When a customer complains"];
  // Without a condition, teammates run the skill by hand, and the reply invites them to name one.
  // The second text can still set the trigger, because the skill stays about tickets.
  expect(build(texts.slice(0, 1))).toMatchObject({
    trigger: undefined,
    replies: expect.stringContaining("tell me when"),
  });
  expect(build(texts)).toMatchObject({ trigger: Trigger.TicketCreated, isComplete: true });
});

// The reply is tried on the open step first. It leaves no question there, so it completes that
// step and isn't read as a request for new ones.
test.each(["The Returns team, as I said", "Tom"])('a question is answered by naming a choice: "%s"', (reply) => {
  expect(build(["Assign it to a team", reply])).toMatchObject({ isComplete: true });
});

// None of these texts adds a step that the skill lacks, so `extendSkill` treats them as unclear
// and asks instead of guessing.
test.each([
  "Actually, hand it over to the Wholesale team instead",
  "Remove the step that assigns the ticket",
  "Don't assign it to anybody",
  "dragons",
])('what may take something back leads to the question what to change: "%s"', (text) => {
  const texts = ["Solve the ticket and assign it to Tom", text];
  expect(build(texts).choose("Remove “Assign ticket”")).toEqual([[Action.SetTicketStatus, { status: "solved" }]]);
  // Holds the conversation anew, since the first one has already lost the step.
  const { choose } = build(texts);
  // "Change" plans the step again without any text, which opens its question. The next press
  // answers that.
  choose("Change “Assign ticket”");
  expect(choose("Wholesale")).toContainEqual([
    Action.SetAssignment,
    { assignment: { team: { ID: expect.any(String) } } },
  ]);
});

test.each(["Remove the refund tag", "Don't close the ticket", "Make it nice"])(
  'a text that asks for no step leads to the question for the first: "%s"',
  (text) => {
    const { tasks, choose } = build([text]);
    expect(tasks).toEqual([]);
    // The chosen label is read like a typed message and so adds the step. Its parameters stay
    // empty, as nothing says yet what to write.
    expect(choose("Reply to the customer")).toEqual([[Action.SendMessage, {}]]);
  },
);

// "No" skips the open question. That finishes the turn but leaves the skill incomplete, since
// `isComplete` counts skipped questions as well. "Yes" settles nothing, so the same question comes
// again.
test.each([
  ["No", "workflow.finished"],
  ["Yes", "interaction.requested"],
])('a plain "%s" to a question leads to %s', (answer, lastEvent) => {
  expect(build(["Tag the ticket", answer])).toMatchObject({ lastEvent, isComplete: false });
});

// The condition is said second but moves to the front, because a skill runs under the condition
// that its description begins with. "When they wait" finds a trigger already set, so it's only
// appended.
test("a skill has one condition, the first that was said", () => {
  const { description } = build(["Make it urgent", "When a customer complains", "When they wait, tag it"]).session;
  expect(description.split("\n")).toEqual(["When a customer complains", "Make it urgent", "When they wait, tag it"]);
});

// Removing the only step cuts the description down to "When a customer complains". The next step
// then counts as a first one, so the name is made again from the description, up to its first line
// break.
test("a skill without its only step begins anew, and keeps what starts it", () => {
  const texts = [
    "When a customer complains, close the ticket",
    "Don't close it",
    "Remove “Set status”",
    "Make it urgent",
  ];
  const { name, description } = build(texts).session;
  expect({ name, description }).toEqual({
    name: "When a customer complains",
    description: "When a customer complains\nMake it urgent",
  });
});

test.each(["Tag the ticket", "Tag it by its topic"])(
  'without tags, the builder says where to add some: "%s"',
  (text) => {
    const { replies, records, goOn } = build([text], { isNew: true });
    expect(replies).toContain("Settings, Tags");
    // Goes into the live records of the same backend, so the step that is still open finds the tag
    // when the next text is read.
    records.tags.push({ ID: "vip", name: "vip" } as (typeof records.tags)[number]);
    expect(goOn("I've added vip")).toBe(true);
  },
);
