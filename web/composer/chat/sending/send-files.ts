import type { EventVisibility } from "@/services/agent-chat/chat.types";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import type { UploadedFile } from "../../attachments/uploaded-file";

interface FilesToSend {
  chatId: string;
  visibility: EventVisibility;
  files: readonly UploadedFile[];
  removeFile: (id: string) => void;
}

/**
 * Sends each uploaded file as its own event. Sent files are removed from the composer even if another fails, so a retry
 * doesn't repeat them.
 */
export async function sendFileMessages({ chatId, visibility, files, removeFile }: FilesToSend): Promise<void> {
  const results = await Promise.allSettled(
    files.map(async ({ id, bucketUrl }) => {
      if (!bucketUrl) return;
      const event = { type: "file" as const, url: bucketUrl, visibility };
      // The same id for every retry, so that a file whose response was lost arrives once.
      await agentChatRtm().send("send_event", { chat_id: chatId, event }, { requestId: `${id}-${visibility}` });
      removeFile(id);
    }),
  );
  const failure = results.find((result) => result.status === "rejected");
  if (failure) throw failure.reason;
}
