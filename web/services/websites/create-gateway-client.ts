import { getConfig } from "@/foundation/config/config.instance";
import type { DescribedApiError } from "@/foundation/http/described-api-error";
import { createServiceClient } from "../auth/create-service-client";
import { tokenStorage } from "../auth/token-storage.instance";

/** A client of one platform behind the external-platform gateway. */
export const createGatewayClient = (platform: string, ErrorClass: typeof DescribedApiError) =>
  createServiceClient({
    baseURL: getConfig().api.externalPlatformGateway,
    prefix: platform,
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass,
    // A refusal here is about the platform's account, not about the agent's session.
    suppressAuthEvents: true,
  });
