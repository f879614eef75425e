/*
 * Offers the chat actions of the service as typed methods that post their argument as JSON. They
 * share one underlying client and use two versions of the service: some actions go through
 * `newer`, the rest pass a bare name. Callers unwrap the result or read its `error`.
 */
import { singleton } from "@/foundation/config/singleton";
import { joinUrl } from "@/foundation/http/join-url";
import type {
  Chat,
  ListArchivesRequest,
  ListArchivesResponse,
  ListChatsRequest,
  ListChatsResponse,
  ListThreadsRequest,
  ListThreadsResponse,
  ResumeChatRequest,
  SendTranscriptRequest,
  StartChatRequest,
  TransferCandidate,
} from "../chat.types";
import { createAgentChatClient } from "../create-agent-chat-client";

export const chatsClient = singleton(() => {
  const client = createAgentChatClient();
  // Gives a full address, so the client's own prefix doesn't apply: get_chat ends in
  // v3.6/agent/action/get_chat. A bare name such as start_chat gets the prefix and ends in
  // v3.5/agent/action/start_chat.
  const newer = (action: string) => joinUrl(`v3.6/agent/action/${action}`, client.baseURL);
  return {
    /** The chat with one thread: the one asked for, else its newest. */
    getChat: (json: { chat_id: string; thread_id?: string }) => client.post<Chat>(newer("get_chat"), { json }),
    listThreads: (json: ListThreadsRequest) => client.post<ListThreadsResponse>(newer("list_threads"), { json }),
    listChats: (json: ListChatsRequest) => client.post<ListChatsResponse>(newer("list_chats"), { json }),
    // Results come in pages. customerChatIdsQuery sends filters and a limit for the first page,
    // then just the page_id from next_page_id, until none is returned.
    listArchives: (json: ListArchivesRequest) => client.post<ListArchivesResponse>(newer("list_archives"), { json }),
    /** Requests a summary; the result arrives as a push. */
    requestThreadSummary: (json: { chat_id: string; thread_id: string }) =>
      client.post<Record<string, never>>(newer("request_thread_summary"), { json }),
    // From here on the actions use bare names; wrapping one in `newer` would change the version it
    // is sent to.
    listAgentsForTransfer: (json: { chat_id: string }) =>
      client.post<TransferCandidate[]>("list_agents_for_transfer", { json }),
    sendTranscript: (json: SendTranscriptRequest) => client.post<Record<string, never>>("send_transcript", { json }),
    startChat: (json: StartChatRequest) => client.post<{ chat_id: string; thread_id: string }>("start_chat", { json }),
    resumeChat: (json: ResumeChatRequest) => client.post<{ thread_id: string }>("resume_chat", { json }),
    deactivateChat: (json: { id: string; ignore_requester_presence?: boolean }) =>
      client.post<Record<string, never>>("deactivate_chat", { json }),
  };
});
