import { useEffect } from "react";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { showToast } from "@/design-system/toast/toasts";
import { sleep } from "@/foundation/async/promise-utils";
import { runAfterOthers, runUnlessRunning } from "@/foundation/async/tab-locks";
import { isFinal, isRefusal } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { getRequesterName } from "@/services/fernholt/tickets/ticket-labels";
import { ticketQueryOptions } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket, TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { RunningSend } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { shownDrafts } from "./reply-activity";

/** A message that isn't in the thread this many milliseconds after it was sent has been lost on its way. */
const DELIVERY_TIME = 5000;
const READ_INTERVAL = 500;

const getStore = () => useInboxTicketsStore.getState();
const getLock = (ticketID: string) => `ticket-reply-${ticketID}`;
const getComparableText = (document: RichTextDocument) => getPlainText(document).replace(/\s/g, "");

function isInThread({ events = [] }: Ticket, { text, isPrivate, lastEventID }: RunningSend): boolean {
  const ownID = fernholtAgentQuery.read(ME)?.ID;
  const newer = events.slice(events.findIndex(({ ID }) => ID === lastEventID) + 1);
  return newer.some(
    (event) =>
      event.type === "message" &&
      event.author.ID === ownID &&
      event.message.isPrivate === isPrivate &&
      // The service may have added the signature.
      getComparableText(event.message.richTextObj ?? [{ text: event.message.text ?? "" }]).startsWith(text),
  );
}

/** Reads the ticket until it has the message, or is certain to lack it. */
async function hasArrived(ticketID: string, running: RunningSend): Promise<boolean> {
  for (;;) {
    const isOverdue = Date.now() > running.startedAt + DELIVERY_TIME;
    try {
      const ticket = await queryClient().fetchQuery({ ...ticketQueryOptions(ticketID), staleTime: 0 });
      if (isInThread(ticket, running)) return true;
      if (isOverdue) return false;
    } catch (error) {
      if (isFinal(error)) return false;
    }
    await sleep(READ_INTERVAL);
  }
}

/** Names the customer if another ticket is open by then. */
export function showSendFailure(ticketID: string): void {
  const ticket = shownDrafts.has(ticketID) ? undefined : getCachedTicket(ticketID);
  const content = ticket
    ? `Message to ${getRequesterName(ticket.requester)} could not be sent.`
    : "Message could not be sent.";
  showToast({ kind: "error", content });
}

interface Message {
  richTextObj: RichTextDocument;
  isPrivate: boolean;
}

interface Delivery {
  /** Runs first, and sends nothing to the ticket. */
  cleanUp: (() => Promise<TicketAttachment[]>) | null;
  /** Gets what `cleanUp` has returned. */
  send: (files: TicketAttachment[]) => Promise<unknown>;
  /** Runs before the agent can write again. */
  clearEditor: () => void;
}

/**
 * Sends the draft and clears it. Returns false if another tab is doing that. Rejects only if the ticket hasn't got the
 * message, not if just the response was lost.
 */
export const deliverReply = (ticketID: string, message: Message, delivery: Delivery): Promise<boolean> =>
  runUnlessRunning(getLock(ticketID), () => deliver(ticketID, message, delivery));

async function deliver(ticketID: string, message: Message, delivery: Delivery): Promise<void> {
  const running: RunningSend = {
    text: getComparableText(message.richTextObj),
    isPrivate: message.isPrivate,
    lastEventID: getCachedTicket(ticketID)?.events?.at(-1)?.ID,
    startedAt: Date.now(),
  };
  getStore().setRunningSend(ticketID, running);
  try {
    const files = (await delivery.cleanUp?.()) ?? [];
    await delivery.send(files).catch(async (error: unknown) => {
      if (isRefusal(error) || !(await hasArrived(ticketID, running))) throw error;
    });
  } catch (error) {
    getStore().setRunningSend(ticketID, undefined);
    throw error;
  }
  delivery.clearEditor();
  getStore().clearDraft(ticketID);
}

/** Finds out what became of a message whose tab was closed or reloaded before the response. */
async function settleAbandonedSend(ticketID: string): Promise<void> {
  const running = getStore().runningSends[ticketID];
  if (!running) return;
  const isSent = await hasArrived(ticketID, running);
  if (getStore().runningSends[ticketID]?.startedAt !== running.startedAt) return;
  if (isSent) return getStore().clearDraft(ticketID);
  getStore().setRunningSend(ticketID, undefined);
  showSendFailure(ticketID);
}

/** Whether a tab is sending the ticket's draft, or was when it was closed. Then it goes on from there. */
export function useIsSending(ticketID: string): boolean {
  const isSending = useInboxTicketsStore((state) => ticketID in state.runningSends);
  useEffect(() => {
    if (isSending) void runAfterOthers(getLock(ticketID), () => settleAbandonedSend(ticketID));
  }, [ticketID, isSending]);
  return isSending;
}
