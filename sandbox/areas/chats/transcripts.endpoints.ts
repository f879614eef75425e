/*
 * Declares the action that sends the transcript of one thread to an e-mail address, with optional
 * switches for what it includes.
 */
import { z } from "zod";
import { chatAction } from "../../services/quintaro";
import { findChat, findThread } from "./find-chat";
import { sendTranscript } from "./transcripts";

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
      // The thread is looked up within the chat found above, and the whole body serves as the
      // options.
      sendTranscript(request.workspace, chat, findThread(chat, body.thread_id), body);
    },
  }),
];
