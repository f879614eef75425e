/*
 * Fetches the internal agents through their client and caches them under one fixed key, since the
 * query takes no parameter that could tell entries apart.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { InternalAgent } from "../ai-agents.types";
import { internalAgentsClient } from "./internal-agents.instance";
import { internalAgentsKeys } from "./internal-agents.keys";

/** The product's own agents, such as the copilot. */
export const internalAgentsQuery = createEntityQuery<InternalAgent[], void>({
  getKey: () => internalAgentsKeys.list,
  fetch: () => unwrap(internalAgentsClient().list()),
  freshness: "minute",
});
