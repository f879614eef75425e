import type { EventVisibility } from "@/services/agent-chat/chat.types";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import type { UploadedFile } from "../attachments/uploaded-file";

interface FilesToSend {
  chatId: string;
  visibility: EventVisibility;
  files: readonly UploadedFile[];
  removeFile: (id: string) => void;
}

/**
 * Sends every uploaded file as an event of its own. Those that went out leave the composer, also when another one
 * fails: the next try must not repeat them.
 */
export async function sendFileMessages({ chatId, visibility, files, removeFile }: FilesToSend): Promise<void> {
  const results = await Promise.allSettled(
    files.map(async ({ id, bucketUrl }) => {
      if (!bucketUrl) return;
      await agentChatRtm().send("send_event", { chat_id: chatId, event: { type: "file", url: bucketUrl, visibility } });
      removeFile(id);
    }),
  );
  const failure = results.find((result) => result.status === "rejected");
  if (failure) throw failure.reason;
}
