import { useEffect } from "react";
import { findUnusedAttachments } from "@/composer/ticket/attachments/inline-attachments";
import { getImages, getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { showToast } from "@/design-system/toast/toasts";
import { sleep } from "@/foundation/async/promise-utils";
import { runInOrder } from "@/foundation/async/run-in-order";
import { runAfterOthers } from "@/foundation/async/tab-locks";
import { isFinal, isNotFound, isRefusal } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import { ensureTicket, ticketQueryOptions } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { transactionQuery } from "@/services/fernholt/transactions/transactions.get";
import { deleteAttachment, getAttachmentId } from "@/services/fernholt/transactions/transactions.update";
import type { SentReply } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { joinDrafts, readReplyDraft, withReplyDraft } from "./join-drafts";
import { isDraftShown } from "./use-ticket-draft";

/** A message that isn't in the thread this many milliseconds after it was sent has been lost on its way. */
const DELIVERY_TIME = 5000;
const READ_INTERVAL = 500;

const getStore = () => useInboxTicketsStore.getState();
/** The tab that sends a reply holds its lock. */
const getLock = (ticketID: string, { startedAt }: SentReply) => `ticket-reply-${ticketID}-${startedAt}`;
const isOnItsWay = (ticketID: string, { startedAt }: SentReply): boolean =>
  getStore().sentReplies[ticketID]?.some((reply) => reply.startedAt === startedAt) ?? false;
const getComparableText = (document: RichTextDocument) => getPlainText(document).replace(/\s/g, "");

function isInThread({ events = [] }: Ticket, { message, isPrivate, lastEventID }: SentReply): boolean {
  const ownID = fernholtAgentQuery.read(ME)?.ID;
  const newer = events.slice(events.findIndex(({ ID }) => ID === lastEventID) + 1);
  return newer.some(
    (event) =>
      event.type === "message" &&
      event.author.ID === ownID &&
      event.message.isPrivate === isPrivate &&
      // The service may have added the signature.
      getComparableText(event.message.richTextObj ?? [{ text: event.message.text ?? "" }]).startsWith(
        getComparableText(message),
      ),
  );
}

/** Reads the ticket until it has the message, or is certain to lack it. */
async function hasArrived(ticketID: string, reply: SentReply): Promise<boolean> {
  for (;;) {
    const isOverdue = Date.now() > reply.startedAt + DELIVERY_TIME;
    try {
      const ticket = await queryClient().fetchQuery({ ...ticketQueryOptions(ticketID), staleTime: 0 });
      if (isInThread(ticket, reply)) return true;
      if (isOverdue) return false;
    } catch (error) {
      if (isFinal(error)) return false;
    }
    await sleep(READ_INTERVAL);
  }
}

/** Names the customer if another ticket is open by then. */
export function showSendFailure(ticketID: string): void {
  const ticket = isDraftShown(ticketID) ? undefined : getCachedTicket(ticketID);
  const content = ticket
    ? `Message to ${getRequesterName(ticket.requester)} could not be sent.`
    : "Message could not be sent.";
  showToast({ kind: "error", content });
}

/** Puts replies that the ticket hasn't got back into the message box, in front of what has been written since. */
function returnReplies(ticketID: string, replies: SentReply[]): void {
  for (const reply of replies.toReversed()) {
    if (!isOnItsWay(ticketID, reply)) continue;
    getStore().settleReply(ticketID, reply);
    useInboxTicketsStore.setState((state) =>
      withReplyDraft(state, ticketID, joinDrafts(reply, readReplyDraft(state, ticketID))),
    );
  }
}

/** Leaves only the reply's own files in its transaction. Resolves to undefined if it needs none. */
async function cleanUpFiles({ transactionID, message, attachments = [] }: SentReply): Promise<string | undefined> {
  if (!transactionID) return;
  try {
    const { attachments: stored } = await transactionQuery.fetch(transactionID);
    const unused = findUnusedAttachments(stored, message, attachments.map(getAttachmentId));
    await Promise.all(unused.map((file) => deleteAttachment(transactionID, getAttachmentId(file))));
    return transactionID;
  } catch (error) {
    if (!isNotFound(error)) throw error;
    if (attachments.length === 0 && !getImages(message).some(({ url }) => url)) return;
    showToast({ kind: "error", content: "The files in this draft have expired. Add them again." });
    throw error;
  }
}

/** What this tab is sending, oldest first. */
const running: { ticketID: string; reply: SentReply }[] = [];

/**
 * Takes the reply out of the message box and sends it, after the earlier ones. Rejects only if the ticket hasn't got it,
 * not if just the response was lost. It is in the box again then, and so are those that were to follow it.
 */
export async function deliverReply(
  ticketID: string,
  reply: SentReply,
  send: (transactionID: string | undefined) => Promise<unknown>,
): Promise<boolean> {
  const entry = { ticketID, reply };
  running.push(entry);
  getStore().sendDraft(ticketID, reply);
  let isSent = false;
  async function deliver(): Promise<void> {
    if (!isOnItsWay(ticketID, reply)) return;
    try {
      await ensureTicket(ticketID);
      reply.lastEventID = getCachedTicket(ticketID)?.events?.at(-1)?.ID;
      const transactionID = await cleanUpFiles(reply).catch((error) => {
        if (isNotFound(error)) Object.assign(reply, { attachments: undefined, transactionID: undefined });
        throw error;
      });
      await send(transactionID).catch(async (error: unknown) => {
        if (isRefusal(error) || !(await hasArrived(ticketID, reply))) throw error;
      });
    } catch (error) {
      returnReplies(
        ticketID,
        running.filter((other) => other.ticketID === ticketID).map((other) => other.reply),
      );
      throw error;
    }
    getStore().settleReply(ticketID, reply);
    isSent = true;
  }
  try {
    await runAfterOthers(getLock(ticketID, reply), () => runInOrder([`reply ${ticketID}`], deliver));
  } finally {
    running.splice(running.indexOf(entry), 1);
  }
  return isSent;
}

/** Finds out what became of a reply whose tab was closed or reloaded before the response. */
async function settleAbandonedReply(ticketID: string, reply: SentReply): Promise<void> {
  if (!isOnItsWay(ticketID, reply)) return;
  if (await hasArrived(ticketID, reply)) return getStore().settleReply(ticketID, reply);
  returnReplies(ticketID, [reply]);
  showSendFailure(ticketID);
}

export function useAbandonedReplies(ticketID: string): void {
  const replies = useInboxTicketsStore((state) => state.sentReplies[ticketID]);
  useEffect(() => {
    const own = running.map(({ reply }) => reply.startedAt);
    for (const reply of replies?.filter(({ startedAt }) => !own.includes(startedAt)) ?? [])
      void runAfterOthers(getLock(ticketID, reply), () => settleAbandonedReply(ticketID, reply));
  }, [ticketID, replies]);
}
