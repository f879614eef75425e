import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { AiAgentsApiError } from "./ai-agents-api.error";

/** How many pictures an account may have drawn in a while. */
export interface AvatarAllowance {
  limit: number;
  left: number;
  /** When the next one is due, once none is left. */
  next_available_at: string | null;
}

export const avatarGeneratorClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/avatars/",
    ErrorClass: AiAgentsApiError,
  });
  return {
    getAllowance: (json: { account_id: string }) => client.post<AvatarAllowance>("get-allowance", { json }),
    generate: (json: { account_id: string }) =>
      client.post<{ url: string; allowance: AvatarAllowance }>("generate", { json }),
  };
});
