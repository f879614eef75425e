import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { toBasicAuthValue } from "../accounts/personal-tokens/basic-auth-value";

/** What the sample requests send: all records, unfiltered. */
export const SAMPLE_BODY = {};

interface SampleRequestVariables {
  /** Below the address of the public API. */
  path: string;
  userName: string;
  token: string;
}

export interface SampleResponse {
  status: number;
  body: unknown;
}

/** The user's own credentials are tried out, so a refusal is a response to show and not the end of the session. */
const publicApi = singleton(() =>
  createApiClient({ baseURL: getConfig().api.quintaro, suppressAuthEvents: true, suppressConnectivityEvents: true }),
);

/** Fails only when there is no response at all. */
export const useSendSampleRequest = createMutationHook({
  hasSecret: true,
  async mutationFn({ path, userName, token }: SampleRequestVariables): Promise<SampleResponse> {
    const { response, result, error } = await publicApi().post(path, {
      json: SAMPLE_BODY,
      headers: { Authorization: `Basic ${toBasicAuthValue(userName, token)}` },
      dontRetry: true,
    });
    if (!error) return { status: response.status, body: result };
    if (error.type === "internal") throw error;
    return { status: error.status, body: error.data };
  },
});
