/*
 * Sends a file to the agent chat service as form data, with a client of its own, and wraps the
 * call in a mutation hook for components.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { authService } from "@/services/auth/auth.instance";
import { AGENT_CHAT_PREFIX } from "./agent-chat-api.constants";
import { AgentChatApiError } from "./agent-chat-api.error";

export interface FileUpload {
  file: File;
  onProgress?: (progress: ProgressEvent) => void;
}

const uploadClient = singleton(() =>
  createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: `${AGENT_CHAT_PREFIX}/`,
    // Passed as a function, so the shared client isn't tied to the token of the moment it was
    // built.
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: AgentChatApiError,
  }),
);

/** Stores a file for a chat and gives its address. */
export function uploadFile({ file, onProgress }: FileUpload): Promise<{ url: string }> {
  const body = new FormData();
  body.append("file", file);
  // Unwrapping lets callers receive the plain result with the url instead of the client's
  // response.
  return unwrap(uploadClient().post<{ url: string }>("upload_file", { body, onProgress }));
}

export const useUploadFile = createMutationHook({ mutationFn: uploadFile });
