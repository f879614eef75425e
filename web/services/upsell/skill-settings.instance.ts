import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { ServiceError } from "@/foundation/http/service-error";
import { createServiceClient } from "../auth/create-service-client";

export class UpsellApiError extends ServiceError {
  override name = "UpsellApiError";
}

export interface SalesDiscount {
  id: string;
  /** Whether the store still has the discount, and grants it. */
  validity: "valid" | "discount_deleted" | "discount_ineligible";
}

/** What an AI agent sells, and whether it does. */
export interface SalesSkillSettings {
  status: "active" | "inactive";
  /** The store, with the discount that the agent may offer. */
  goal: { website_uuid: string; discount: SalesDiscount | null } | null;
}

/** As `SalesSkillSettings`, but with the discount's id alone. */
export interface SalesSkillSettingsUpdate {
  status: SalesSkillSettings["status"];
  goal: { website_uuid: string; discount_id: string | null } | null;
}

export const salesSkillSettingsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "upsell/v1/upsell/skill-settings",
    ErrorClass: UpsellApiError,
  });
  return {
    get: (agentId: string) => client.get<SalesSkillSettings>(pathSegment(agentId)),
    save: (agentId: string, json: SalesSkillSettingsUpdate) =>
      client.patch<SalesSkillSettings>(pathSegment(agentId), { json }),
  };
});
