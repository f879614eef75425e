import { useEffect, useEffectEvent, useRef, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { ApplicationFrame } from "@/routing/frames/ApplicationFrame";
import { type AppWidgetMessage, AppWidgetMessageTitle } from "@/routing/frames/app-widget-message";
import { createOutboxEvent, OutboxEventTitle, sendCardsResponseEvent, sendOutboxEvent } from "@/routing/frames/outbox";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { type ThreadRef, threadQuery } from "@/services/agent-chat/threads/threads";
import type { PlacedAppWidget } from "@/services/applications/installed-apps";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { useWidgetsStore } from "@/stores/widgets";
import { updateCustomSection } from "./custom-sections";
import {
  buildCustomerProfileMessageData,
  buildTicketInfo,
  isRichMessageCard,
  type ProfileSource,
} from "./widget-payloads";

interface PluginWidgetProps {
  widget: PlacedAppWidget;
  eventTitle: OutboxEventTitle;
  /** The customer's profile or the ticket; null until it has loaded. */
  subject: { id: string } | null;
  /** Gets messages only once the widget knows the subject that is on screen. */
  onMessage?: (message: AppWidgetMessage) => void;
}

/** One frame serves all conversations: it is sent the subject when it connects, and again whenever that changes. */
function PluginWidget({ widget: { id, url, parent }, eventTitle, subject, onMessage }: PluginWidgetProps) {
  // A count, since a frame that reloads connects again.
  const [connections, setConnections] = useState(0);
  const sentId = useRef<string>(undefined);
  const send = useEffectEvent(() => {
    sentId.current = subject?.id;
    if (subject) sendOutboxEvent(createOutboxEvent(eventTitle, id, subject));
  });
  const json = JSON.stringify(subject);
  useEffect(() => {
    if (connections > 0 && json) send();
  }, [connections, json]);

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
      onConnectionEstablished={() => setConnections((count) => count + 1)}
      onMessage={handleMessage}
    />
  );
}

function handleChatMessage({ title, data, pluginId }: AppWidgetMessage): void {
  if (title === AppWidgetMessageTitle.PutMessage && typeof data === "string") {
    useWidgetsStore.getState().setMessageBoxMessage(data);
  } else if (title === AppWidgetMessageTitle.SendCards && isRichMessageCard(data)) {
    sendOutboxEvent(sendCardsResponseEvent(pluginId, { message: "sent", status: "success" }));
  } else if (title === AppWidgetMessageTitle.SendCards) {
    const message = "Invalid rich message card";
    sendOutboxEvent(sendCardsResponseEvent(pluginId, { message, status: "error" }));
    showToast({ kind: "error", content: message });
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
      onMessage={handleChatMessage}
    />
  );
}

export function TicketPluginWidget({ widget, ticketId = "" }: { widget: PlacedAppWidget; ticketId?: string }) {
  const { data: ticket } = useTicket(ticketId, { enabled: false });
  return (
    <PluginWidget
      widget={widget}
      subject={ticket ? buildTicketInfo(ticket) : null}
      eventTitle={OutboxEventTitle.TicketInfo}
    />
  );
}
