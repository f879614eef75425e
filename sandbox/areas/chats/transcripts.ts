/*
 * Builds the plain-text transcript of one thread and hands it to sendEmail. An event becomes one
 * line or none, in the thread's order, and the customer's session fields follow as name and value
 * lines if the options ask for them.
 */
import type { ChatEvent, SendTranscriptRequest } from "@/services/agent-chat/chat.types";
import type { Workspace } from "../../core/workspace";
import { sendEmail } from "../emails/emails";
import { findCustomer, type StoredChat, type StoredThread } from "./stored-chat";

type TranscriptOptions = Pick<SendTranscriptRequest, "recipient"> & Partial<SendTranscriptRequest>;

export function sendTranscript(
  workspace: Workspace,
  chat: StoredChat,
  thread: StoredThread,
  options: TranscriptOptions,
): void {
  const customer = findCustomer(chat);

  function toLines(event: ChatEvent): string[] {
    // Settled before the visibility check, so include_system_messages alone decides about these,
    // even when just agents can see them.
    if (event.type === "system_message") return options.include_system_messages && event.text ? [event.text] : [];
    if (event.visibility === "agents" && !options.include_supervisors_and_private_notes) return [];
    // An author who isn't among the chat's users is called Visitor, so a line doesn't begin with a
    // bare id.
    const author = chat.users.find(({ id }) => id === event.author_id)?.name ?? "Visitor";
    if (event.type === "file") return [`${author}: ${event.url}`];
    return event.type === "message" ? [`${author}: ${event.text}`] : [];
  }

  const fields = options.include_session_fields
    ? (workspace.customers.get(customer?.id ?? "")?.session_fields ?? [])
    : [];
  sendEmail(workspace, {
    to: options.recipient,
    subject: `Transcript of the chat with ${customer?.name ?? "a visitor"}`,
    text: [
      ...thread.events.flatMap(toLines),
      ...fields.flatMap((field) => Object.entries(field).map(([name, value]) => `${name}: ${value}`)),
    ].join("\n"),
  });
}
