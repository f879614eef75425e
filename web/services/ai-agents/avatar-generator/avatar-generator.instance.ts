import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../../auth/create-service-client";
import { AiAgentsApiError } from "../ai-agents-api.error";

/** How many avatars an account may generate per period. */
export interface AvatarAllowance {
  limit: number;
  left: number;
  /** When the next avatar can be generated, once the allowance is used up. */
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
