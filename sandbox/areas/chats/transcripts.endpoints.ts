import { z } from "zod";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { chatAction } from "../../services/quintaro";
import { sendEmail } from "../emails/emails";
import { findChat, findThread } from "./find-chat";
import { findCustomer } from "./stored-chat";

export const endpoints = [
  chatAction("send_transcript", {
    body: z.object({
      chat_id: z.string(),
      thread_id: z.string(),
      recipient: z.email(),
      include_session_fields: z.boolean().optional(),
      include_supervisors_and_private_notes: z.boolean().optional(),
      include_system_messages: z.boolean().optional(),
    }),
    handle({ body, ...request }) {
      const chat = findChat(request, body.chat_id);
      const customer = findCustomer(chat);

      function toLines(event: ChatEvent): string[] {
        if (event.type === "system_message") return body.include_system_messages && event.text ? [event.text] : [];
        if (event.visibility === "agents" && !body.include_supervisors_and_private_notes) return [];
        const author = chat.users.find(({ id }) => id === event.author_id)?.name ?? "Visitor";
        if (event.type === "file") return [`${author}: ${event.url}`];
        return event.type === "message" ? [`${author}: ${event.text}`] : [];
      }

      const fields = body.include_session_fields
        ? (request.workspace.customers.get(customer?.id ?? "")?.session_fields ?? [])
        : [];
      sendEmail(request.workspace, {
        to: body.recipient,
        subject: `Transcript of the chat with ${customer?.name ?? "a visitor"}`,
        text: [
          ...findThread(chat, body.thread_id).events.flatMap(toLines),
          ...fields.flatMap((field) => Object.entries(field).map(([name, value]) => `${name}: ${value}`)),
        ].join("\n"),
      });
    },
  }),
];
