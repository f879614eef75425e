/*
 * Posts one file to the agent-chat API as form data and resolves to the URL in the response,
 * passing the progress callback on to the HTTP client.
 */
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createAgentChatClient } from "../create-agent-chat-client";

export interface FileUpload {
  file: File;
  onProgress?: (progress: ProgressEvent) => void;
}

const uploadClient = singleton(createAgentChatClient);

/** Uploads a file for a chat and returns its URL. */
export function uploadFile({ file, onProgress }: FileUpload): Promise<{ url: string }> {
  const body = new FormData();
  body.append("file", file);
  return unwrap(uploadClient().post<{ url: string }>("upload_file", { body, onProgress }));
}
