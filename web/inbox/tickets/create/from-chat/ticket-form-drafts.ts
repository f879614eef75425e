import { omit } from "es-toolkit";
import { newRequestId } from "@/foundation/async/request-id";
import { withEntry } from "@/stores/inbox-tickets/with-entry";
import { createPersistedStore } from "@/stores/persist-store";
import type { TicketFromChatValues } from "./ticket-from-chat";

interface TicketFormDrafts {
  /** By thread. */
  drafts: Record<string, TicketFromChatValues>;
  /** The threads whose ticket is being created, so that a form that is opened again can't create a second one. */
  creating: Record<string, true>;
  /** The write keys of the tickets that a thread has asked for without getting one yet. */
  keys: Record<string, string>;
}

export const useTicketFormDrafts = createPersistedStore<TicketFormDrafts>({
  name: "InboxDrawer",
  create: () => ({ drafts: {}, creating: {}, keys: {} }),
  persisted: ["drafts", "keys"],
  personal: ["drafts", "keys"],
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

/**
 * Runs the creation with a key that stays the same until it succeeds, even after a reload: if only the response was
 * lost, the next attempt gets the ticket that exists.
 */
export async function whileCreating(threadId: string, create: (key: string) => Promise<void>): Promise<void> {
  const set = (isCreating: true | undefined, key: string | undefined) =>
    useTicketFormDrafts.setState(({ creating, keys }) => ({
      creating: withEntry(creating, threadId, isCreating),
      keys: withEntry(keys, threadId, key),
    }));
  const key = useTicketFormDrafts.getState().keys[threadId] ?? newRequestId();
  set(true, key);
  try {
    await create(key);
    set(undefined, undefined);
  } catch (error) {
    set(undefined, key);
    throw error;
  }
}
