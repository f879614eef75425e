/*
 * Serves the widget's requests. Most routes are declared through one helper, which finds the
 * visitor, runs the change and answers with their whole new session, so the widget needs no second
 * request to see the effect. Typing, history, uploads and the live stream are declared directly
 * because they answer differently. The stream sends the same kind of session whenever it differs
 * from the last one sent, and both take their versions from one counter, which lets the widget
 * order what reaches it by either way.
 */
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { CorePropertyName } from "@/services/configuration/properties/property-names";
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import type { SentPush } from "../../core/pushes";
import { dateTime, httpUrl, nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import { toWire } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import { reopenGreeting } from "../campaigns/show-greeting";
import { pressButton } from "../chats/customer-side";
import { markSeen, postEvent, showSneakPeek, showTyping } from "../chats/events";
import { mergeProperties } from "../chats/properties";
import { findChatOfCustomer, getThreads } from "../chats/stored-chat";
import { closeChat } from "../chats/threads";
import { sendTranscript } from "../chats/transcripts";
import { setCartQuantity } from "../customers/cart";
import { changeCustomer } from "../customers/change-customer";
import { findVisitor } from "../customers/visitors";
import { sendEmail } from "../emails/emails";
import { describeFile, storeLimitedUpload } from "../files/files";
import { receiveEmail } from "../help-desk/email/incoming-emails";
import { createMessageEvent, isMessage, updateTicket } from "../help-desk/tickets/tickets";
import { notifyChatsOfTicket } from "../help-desk/tickets/tickets-of-customers";
import { Team } from "../team/sample";
import { asCustomer, pageApi } from "./page-api";
import { keepPresent } from "./presence";
import { customerEvent, rateChat, rating, requireChat, sendAsCustomer } from "./widget-chat";
import { getWidgetLook } from "./widget-look";
import { describeSession, listEvents, toUpdate } from "./widget-session";
import type { EventsPage, SessionUpdate } from "./widget-session.types";
import { getTeamProperties, routeVisitor } from "./widget-settings";

/** No push reports a change of the forms or texts, or that the no-response form has become due. */
const RECHECK_INTERVAL = 2000;

/** Declares what a visitor does in the widget. The response is their session after it. */
const action = <Body>(
  path: string,
  body: z.ZodType<Body>,
  act: (backend: Backend, visitor: Customer, body: Body) => void,
) =>
  pageApi.post(path, {
    query: asCustomer,
    body,
    response: wire<SessionUpdate>(),
    // The shop's pages are safe from injected faults, but what a visitor does in the widget is not.
    handle: ({ backend, query, body: given }) =>
      backend.faults.disturb({ name: `/customer${path}` }, () => {
        // The steps run synchronously in this order, so the session already contains what `act`
        // has changed. If `act` throws, no session is built and no version is used up.
        const visitor = findVisitor(backend, query.as);
        act(backend, visitor, given);
        return toUpdate(describeSession(backend, visitor));
      }),
  });

/** Returns whether a teammate is typing to the customer, or undefined for any other push. */
function readTyping({ action: name, payload }: SentPush, { agents }: Workspace): boolean | undefined {
  // Undefined and false differ for the caller: undefined leads to a check for session changes,
  // false tells the widget that typing has stopped.
  if (name !== "incoming_typing_indicator") return undefined;
  const { typing_indicator: typing } = payload as {
    typing_indicator: { author_id: string; visibility: string; is_typing: boolean };
  };
  // Typing on an internal note, or by an author who is not among the agents, must not show up as a
  // teammate's typing.
  return typing.visibility === "all" && agents.some(({ id }) => id === typing.author_id) ? typing.is_typing : undefined;
}

const ticket = z.object({
  email: z.email(),
  name: z.string().optional(),
  subject: z.string(),
  text: nonBlank,
  files: z.array(httpUrl).default([]),
  custom_id: z.string().optional(),
});

/** Another attempt of the same form makes no second ticket. What the visitor has corrected since is added to the first. */
function leaveTicket(
  backend: Backend,
  visitor: Customer,
  { email, name, subject, text, files, custom_id }: z.output<typeof ticket>,
): void {
  const { workspace } = backend;
  // Only a form with a `custom_id` is remembered further down, which is what lets a later attempt
  // find its ticket here.
  const known = workspace.helpDesk.tickets.get(workspace.leftTicketIds.get(custom_id ?? "") ?? "");
  // Stands before the first change, so a plain repeat touches neither the customer nor the ticket.
  if (known?.events.some((event) => isMessage(event) && event.message.text === text)) return;
  changeCustomer(backend, visitor, { email, ...(name && { name }) });
  const attachments = files.map((url) => {
    const { name: fileName, content_type = "", size = 0 } = describeFile(workspace, url);
    return { ID: newId(), url, name: fileName, type: content_type, size };
  });
  // The ticket exists but lacks this text, so the text joins it as another message from the
  // client. Returning here also avoids a second notification and a second copy by email.
  if (known) {
    const author = { ID: email, name: name ?? email, type: "client" } as const;
    updateTicket(backend, known, { message: createMessageEvent(author, { text, attachments }), author });
    return;
  }
  const isContactWidget = ["contact", "bot"].includes(getWidgetLook(workspace).mode);
  const source = {
    detailedSource: isContactWidget ? TicketSource.ContactWidget : TicketSource.WidgetTicketForm,
    referenceURL: visitor.visit?.last_pages?.at(-1)?.url,
  };
  const left = receiveEmail(backend, { from: email, name, subject, text, attachments, source });
  // Remembered only once the ticket exists, so an attempt that failed earlier can be made again in
  // full.
  if (custom_id) workspace.leftTicketIds.set(custom_id, left.ID);
  notifyChatsOfTicket(backend, left);
  const teamId = routeVisitor(workspace, visitor) ?? Team.General;
  // The copy goes out under the team that the visitor's page is routed to, and only if that team
  // has a non-empty address set.
  const copyTo = getTeamProperties(workspace, teamId, "core")[CorePropertyName.LEFT_MSG_MAILS];
  if (typeof copyTo === "string" && copyTo) sendEmail(workspace, { to: copyTo, subject, text });
}

export const endpoints = [
  action("/events", z.object({ events: z.array(customerEvent) }), (backend, visitor, { events }) =>
    sendAsCustomer(backend, visitor, events),
  ),

  action(
    "/notices",
    z.object({ text: nonBlank, visibility: z.enum(["all", "agents"]) }),
    (backend, visitor, notice) => {
      // The fixed fields come after the spread, so the request decides only the text and the
      // visibility.
      postEvent(backend, requireChat(backend, visitor), {
        ...notice,
        type: "system_message",
        system_message_type: "custom",
      });
    },
  ),

  action(
    "/buttons",
    z.object({ event_id: z.string(), id: z.string(), is_silent: z.boolean().optional() }),
    (backend, visitor, { event_id, id, is_silent }) =>
      pressButton(backend, requireChat(backend, visitor), event_id, id, is_silent),
  ),

  action(
    "/reactions",
    z.object({ event_id: z.string(), emoji: z.string() }),
    (backend, visitor, { event_id, emoji }) => {
      // Searches every thread, since the widget may also show events from earlier ones.
      const chat = requireChat(backend, visitor);
      const thread = found(
        getThreads(chat).find(({ events }) => events.some(({ id }) => id === event_id)),
        "Event",
      );
      // An internal note is reported just like a missing event, which keeps its existence from the
      // customer.
      const event = found(
        thread.events.find(({ id, visibility }) => id === event_id && visibility !== "agents"),
        "Event",
      );
      const properties = { chats: { message_reaction: emoji } };
      // The event keeps its other properties, while the push below carries only the reaction.
      event.properties = mergeProperties(event.properties ?? {}, properties);
      const ids = { chat_id: chat.id, thread_id: thread.id, event_id };
      backend.pushes.send("event_properties_updated", { ...ids, properties }, { chatId: chat.id });
    },
  ),

  action("/reopen-greeting", z.object({}), reopenGreeting),

  action("/rating", rating, rateChat),

  action("/transcript", z.object({ email: z.email() }), (backend, visitor, { email }) => {
    // Sends the current thread alone, even if the chat has earlier ones.
    const chat = requireChat(backend, visitor);
    sendTranscript(backend.workspace, chat, chat.thread, { recipient: email });
  }),

  action(
    "/details",
    z.object({ name: nonBlank, email: z.email(), phone_number: z.string().regex(/^\+?[\d ()-]{6,20}$/) }).partial(),
    changeCustomer,
  ),

  action(
    "/attributes",
    z.object({ attributes: z.record(z.string(), z.coerce.string()) }),
    (backend, visitor, { attributes }) => {
      // Each field is a small object of its own. Setting `plan` to "pro" on `[{ plan: "free" }, {
      // lang: "en" }]` drops the first entry and gives `[{ lang: "en" }, { plan: "pro" }]`, so a
      // name that is set again appears once.
      const others = (visitor.session_fields ?? []).filter(
        (field) => !Object.keys(field).some((name) => name in attributes),
      );
      const added = Object.entries(attributes).map(([name, value]) => ({ [name]: value }));
      changeCustomer(backend, visitor, { session_fields: [...others, ...added] });
    },
  ),

  action("/cart", z.object({ variant_id: z.string(), quantity: z.int().min(0).max(99) }), (backend, visitor, line) =>
    setCartQuantity(backend, visitor, line.variant_id, line.quantity),
  ),

  action("/tickets", ticket, leaveTicket),

  action("/seen", z.object({ seen_up_to: dateTime }), (backend, visitor, { seen_up_to }) =>
    markSeen(backend, requireChat(backend, visitor), visitor.id, seen_up_to),
  ),

  action("/close", z.object({}), (backend, visitor) => closeChat(backend, requireChat(backend, visitor), visitor.id)),

  pageApi.post("/typing", {
    query: asCustomer,
    body: z.object({ is_typing: z.boolean(), text: z.string() }),
    handle({ backend, query, body }) {
      const chat = requireChat(backend, findVisitor(backend, query.as));
      // Typing in a closed chat is ignored without an error, because the customer may be about to
      // begin a new thread.
      if (!chat.thread.active) return;
      showTyping(backend, chat, query.as, body.is_typing);
      showSneakPeek(backend, chat, query.as, body.text);
    },
  }),

  pageApi.post("/history", {
    query: asCustomer,
    body: z.object({ before: z.string() }),
    response: wire<EventsPage>(),
    handle: ({ backend, query, body }) =>
      listEvents(backend.workspace, requireChat(backend, findVisitor(backend, query.as)), body.before),
  }),

  pageApi.post("/files", {
    query: asCustomer,
    acceptsForm: true,
    body: z.object({ file: z.file() }),
    response: wire<{ url: string }>(),
    handle: ({ backend, workspace, query, body }) =>
      backend.faults.disturb({ name: "/customer/files" }, async () => {
        // The result is not used. The call comes before the upload so that, if it throws, no file
        // is stored.
        findVisitor(backend, query.as);
        return { url: await storeLimitedUpload(workspace, body.file) };
      }),
  }),

  // Streams the session: once now, and again after every change.
  pageApi.get("/updates", {
    query: asCustomer,
    handle({ backend, workspace, pushes, query, c }) {
      // Looked up before streaming begins, so a failure here ends the request instead of breaking
      // off an open stream.
      const visitor = findVisitor(backend, query.as);
      const { origin } = new URL(c.req.url);
      return streamSSE(c, async (stream) => {
        let lastSent = "";
        function sendChanges(): void {
          const session = describeSession(backend, visitor);
          const text = JSON.stringify(session);
          // Compares the session without its version. With the version included, every recheck
          // would look like a change and be sent.
          if (text !== lastSent) void stream.writeSSE({ data: toWire(toUpdate(session), origin) });
          lastSent = text;
        }
        const unsubscribe = pushes.subscribe((push) => {
          // The chat is looked up for every push, as it may have been started after the stream was
          // opened.
          if (!push.chatId || push.chatId !== findChatOfCustomer(workspace, visitor.id)?.id) return;
          const isTyping = readTyping(push, workspace);
          // The change that a push reports may not be complete yet.
          if (isTyping === undefined) queueMicrotask(sendChanges);
          else void stream.writeSSE({ event: "typing", data: String(isTyping) });
        });
        // From here on the subscription and the presence are both held until the loop below ends.
        const release = keepPresent(backend, visitor);
        // A reset ends the stream, and the widget finds out that its visitor is gone.
        while (!stream.aborted && backend.workspace === workspace) {
          // The first pass always sends, because `lastSent` is still empty. Later passes catch the
          // changes that no push reports.
          sendChanges();
          await stream.sleep(RECHECK_INTERVAL);
        }
        // Reached at the latest about one `RECHECK_INTERVAL` after the widget disconnects, since
        // the loop checks only between sleeps. Without this, pushes would go on being handled for
        // a stream that has ended.
        unsubscribe();
        release();
      });
    },
  }),
];
