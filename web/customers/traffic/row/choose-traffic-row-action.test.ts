/*
 * Checks chooseTrafficRowAction with a table of states, each paired with the type of action
 * expected for it. The helpers build an active or a closed relation, and each case is then laid
 * over a default row that has both ids, no queue and a browsing customer.
 */
import { expect, test } from "vitest";
import { chooseTrafficRowAction, type TrafficRowActionState } from "./choose-traffic-row-action";

const FLAGS = { isMyChat: false, isSupervisedByMe: false, isQueued: false, isUnassigned: false, isAiAgentChat: false };
const active = (flags: Partial<typeof FLAGS>) =>
  ({ relation: { active: true, flags: { ...FLAGS, ...flags } } }) as const;
const closed = (isUnassigned: boolean) => ({ relation: { active: false, flags: { isUnassigned } } }) as const;

// A case names only what differs from the default row. An explicit undefined counts too: spreading
// it last removes the default chatId or threadId.
test.each<[string | undefined, Pick<TrafficRowActionState, "relation"> & Partial<TrafficRowActionState>]>([
  ["start-chat", { ...closed(false), chatId: undefined }],
  ["start-chat", { ...closed(false), customerState: "chat closed" }],
  [undefined, { ...closed(false), customerState: "left" }],
  ["assign-to-me", closed(true)],
  ["go-to-chat", active({ isMyChat: true })],
  [undefined, { ...active({ isMyChat: true }), threadId: undefined }],
  ["stop-supervising", active({ isSupervisedByMe: true })],
  ["pick-from-queue", { ...active({ isQueued: true }), hasQueue: true }],
  ["supervise", active({ isQueued: true })],
  ["assign-to-me", active({ isUnassigned: true })],
  ["view-chat", active({ isAiAgentChat: true })],
  ["supervise", active({})],
])("%s is offered for %j", (expected, state) => {
  const row = {
    customerId: "c",
    chatId: "chat",
    threadId: "thread",
    hasQueue: false,
    customerState: "browsing",
  } as const;
  // The optional chaining lets a case expect undefined when no action is offered.
  expect(chooseTrafficRowAction({ ...row, ...state })?.type).toBe(expected);
});
