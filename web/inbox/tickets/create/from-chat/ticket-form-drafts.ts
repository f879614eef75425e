import { omit } from "es-toolkit";
import type { Attempt } from "@/foundation/http/create-once";
import { withEntry } from "@/foundation/records/with-entry";
import { createPersistedStore } from "@/stores/persist-store";
import type { TicketFromChatValues } from "./ticket-from-chat";

interface TicketFormDrafts {
  /** By thread. */
  drafts: Record<string, TicketFromChatValues>;
  /** The threads whose ticket is being created, so that a form that is opened again can't create a second one. */
  creating: Record<string, true>;
  /** The threads' unanswered attempts, which outlive a reload like the drafts. */
  attempts: Record<string, unknown>;
}

export const useTicketFormDrafts = createPersistedStore<TicketFormDrafts>({
  name: "InboxDrawer",
  create: () => ({ drafts: {}, creating: {}, attempts: {} }),
  persisted: ["drafts", "attempts"],
  personal: ["drafts", "attempts"],
});

type Records = readonly { ID: string }[];

/** Leaves out the tags, the team and the teammate that have been deleted since the draft was written. */
export function readTicketFormDraft(
  threadId: string,
  { tags, teams, agents }: Record<"tags" | "teams" | "agents", Records>,
): Partial<TicketFromChatValues> {
  const draft = useTicketFormDrafts.getState().drafts[threadId];
  if (!draft) return {};
  const isIn = (records: Records, id: string | null) => records.some(({ ID }) => ID === id);
  if (!isIn(teams, draft.teamID)) return omit(draft, ["teamID", "agentID", "tagIDs"]);
  return {
    ...draft,
    agentID: isIn(agents, draft.agentID) ? draft.agentID : null,
    tagIDs: draft.tagIDs.filter((id) => isIn(tags, id)),
  };
}

/** `undefined` clears the draft. */
export const setTicketFormDraft = (threadId: string, values: TicketFromChatValues | undefined): void =>
  useTicketFormDrafts.setState(({ drafts }) => ({ drafts: withEntry(drafts, threadId, values) }));

export const getTicketAttempt = (threadId: string): Attempt => ({
  get current() {
    return useTicketFormDrafts.getState().attempts[threadId];
  },
  set current(unanswered) {
    useTicketFormDrafts.setState(({ attempts }) => ({ attempts: withEntry(attempts, threadId, unanswered) }));
  },
});

export async function whileCreating(threadId: string, action: () => Promise<void>): Promise<void> {
  const set = (value: true | undefined) =>
    useTicketFormDrafts.setState(({ creating }) => ({ creating: withEntry(creating, threadId, value) }));
  set(true);
  await action().finally(() => set(undefined));
}
