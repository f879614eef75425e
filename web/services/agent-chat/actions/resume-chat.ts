import { unwrap } from "@/foundation/http/api-client";
import { accountQuery } from "../../accounts/accounts.get";
import { ME } from "../../accounts/accounts.instance";
import { SystemMessageType } from "../chat.types";
import { chatsClient } from "../chats/chats.instance";
import type { ResumableChat } from "./chat-action";

/** Resumes a closed chat in a new thread assigned to the signed-in agent. */
export async function resumeChat({ id, access }: ResumableChat): Promise<{ thread_id: string }> {
  const name = accountQuery.read(ME)?.name;
  const event = {
    type: "system_message",
    system_message_type: SystemMessageType.NewConversationOldChat,
    visibility: "agents",
    text: name ? `Reopened by ${name}` : "Reopened",
  } as const;
  return unwrap(
    chatsClient().resumeChat({
      chat: { id, access: { group_ids: access?.group_ids ?? [] }, properties: {}, thread: { events: [event] } },
      continuous: true,
    }),
  );
}
