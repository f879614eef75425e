import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chat-summaries";
import { chatTypeFor } from "@/services/agent-chat/chat-type";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import { isAgent } from "@/services/agent-chat/chat-users";
