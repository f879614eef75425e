import { uniq } from "es-toolkit";
import { useEffect, useEffectEvent, useRef } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { ApplicationFrame } from "@/routing/frames/ApplicationFrame";
import { type AppWidgetMessage, AppWidgetMessageTitle } from "@/routing/frames/app-widget-message";
import {
  createOutboxEvent,
  OutboxEventTitle,
  type SendCardsOutcome,
  sendCardsResponseEvent,
  sendOutboxEvent,
} from "@/routing/frames/outbox";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { runInChatOrder } from "@/services/agent-chat/sending/run-in-chat-order";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { type ThreadRef, threadQuery } from "@/services/agent-chat/threads/threads";
import type { PlacedAppWidget } from "@/services/applications/installed-apps";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { useWidgetsStore } from "@/stores/widgets";
import { updateCustomSection } from "./custom-sections";
import {
  buildCustomerProfileMessageData,
  buildTicketInfo,
  isRichMessageCard,
  type ProfileSource,
} from "./widget-payloads";

/** A frame that hasn't connected yet is later sent what it missed of so many subjects: it may never connect. */
const KEPT_SUBJECTS = 20;

interface Subject {
  id: string;
}

/** Leaves out all but the latest subjects. Each may be there more than once, as it has changed. */
function keepLatest(subjects: Subject[]): Subject[] {
  const latestIds = uniq(subjects.map(({ id }) => id).reverse()).slice(0, KEPT_SUBJECTS);
  return subjects.filter(({ id }) => latestIds.includes(id));
}

interface PluginWidgetProps {
  widget: PlacedAppWidget;
  eventTitle: OutboxEventTitle;
  /** The customer's profile or the ticket; null until it has loaded. */
  subject: Subject | null;
  /** Gets messages only once the widget knows the subject that is on screen. */
  onMessage?: (message: AppWidgetMessage) => void;
}

/** One frame serves all conversations: it is sent each subject, in order, and the last one again when it reloads. */
function PluginWidget({ widget: { id, url, parent }, eventTitle, subject, onMessage }: PluginWidgetProps) {
  const isConnected = useRef(false);
  const waiting = useRef<Subject[]>([]);
  const sentId = useRef<string>(undefined);

  function deliver(): void {
    for (const data of waiting.current.splice(0)) sendOutboxEvent(createOutboxEvent(eventTitle, id, data));
    sentId.current = subject?.id;
  }

  function handleConnection(): void {
    if (isConnected.current && subject) waiting.current.push(subject);
    isConnected.current = true;
    deliver();
  }

  const handleSubject = useEffectEvent(() => {
    if (subject) waiting.current = keepLatest([...waiting.current, subject]);
    if (isConnected.current) deliver();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new object with the same data is the same subject.
  useEffect(() => handleSubject(), [JSON.stringify(subject)]);

  function handleMessage(message: AppWidgetMessage): void {
    if (sentId.current === undefined) return;
    if (message.title === AppWidgetMessageTitle.CustomerDetailsSection)
      updateCustomSection(id, sentId.current, message.data);
    else onMessage?.(message);
  }

  return (
    <ApplicationFrame
      {...{ id, url }}
      clientId={parent.clientId ?? undefined}
      title={`${parent.name} plugin widget`}
      onConnectionEstablished={handleConnection}
      onMessage={handleMessage}
    />
  );
}

async function sendCard(chatId: string, card: unknown): Promise<SendCardsOutcome> {
  if (!isRichMessageCard(card)) return { message: "Invalid rich message card", status: "error" };
  const event = { type: "rich_message" as const, template_id: card.template_id, elements: card.elements };
  try {
    // Each attempt has the same request id, so the customer gets one card.
    const send = () => agentChatRtm().send("send_event", { chat_id: chatId, event }, { enableRetry: true });
    await runInChatOrder(chatId, send);
    return { message: "sent", status: "success" };
  } catch (error) {
    logError("Failed to send an application's card:", error);
    return { message: "Couldn't send the card", status: "error" };
  }
}

async function handleChatMessage(chatId: string, { title, data, pluginId }: AppWidgetMessage): Promise<void> {
  if (title === AppWidgetMessageTitle.PutMessage && typeof data === "string") {
    useWidgetsStore.getState().setMessageBoxMessage(data);
  } else if (title === AppWidgetMessageTitle.SendCards) {
    const outcome = await sendCard(chatId, data);
    sendOutboxEvent(sendCardsResponseEvent(pluginId, outcome));
    if (outcome.status === "error") showToast({ kind: "error", content: outcome.message });
  }
}

export function ChatPluginWidget(props: ThreadRef & { widget: PlacedAppWidget; source: ProfileSource }) {
  const { widget, chatId, threadId, source } = props;
  const customer = useCurrentCustomer(chatId) ?? undefined;
  // The feed's request brings the thread together with its events.
  const { data: thread } = threadQuery.useQuery({ chatId, threadId }, { enabled: false });
  const events = readThreadEvents(chatId, threadId);
  const subject = buildCustomerProfileMessageData({ customer, chatId, thread, events, source });
  return (
    <PluginWidget
      {...{ widget, subject }}
      eventTitle={OutboxEventTitle.CustomerProfile}
      onMessage={(message) => void handleChatMessage(chatId, message)}
    />
  );
}

export function TicketPluginWidget({ widget, ticketID = "" }: { widget: PlacedAppWidget; ticketID?: string }) {
  const { data: ticket } = useTicket(ticketID, { enabled: false });
  return (
    <PluginWidget
      widget={widget}
      subject={ticket ? buildTicketInfo(ticket) : null}
      eventTitle={OutboxEventTitle.TicketInfo}
    />
  );
}
