/*
 * Creates the client for starting a sign-in: its one method posts to `flow-tokens` under the
 * configured base URL and passes on the caller's abort signal, so cancelling the sign-in early
 * also aborts the request for its token.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { FlowToken } from "./integration-flows.types";

class IntegrationFlowsApiError extends ApiError {
  override name = "IntegrationFlowsApiError";
}

/** The service that leads the user through the sign-in at another provider. */
export const integrationFlowsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.integrationFlows,
    ErrorClass: IntegrationFlowsApiError,
  });
  return { createFlowToken: (signal: AbortSignal) => client.post<FlowToken>("flow-tokens", { signal }) };
});
